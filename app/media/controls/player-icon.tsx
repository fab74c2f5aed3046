const speaker = 'M3.5 9.5v5H7l4.5 4v-13l-4.5 4Z'

/** Each is drawn in a square of 24: what is filled, and what is a line. */
const icons = {
  play: { solid: 'M7.5 5.5v13L18.5 12Z' },
  pause: { solid: 'M7 5.5h2v13H7Zm8 0h2v13h-2Z' },
  sound: { solid: speaker, line: 'M15.3 9a4.3 4.3 0 0 1 0 6M18 6a8.5 8.5 0 0 1 0 12' },
  muted: { solid: speaker, line: 'm16 9.5 5 5m0-5-5 5' },
  fullscreen: { line: 'M4.5 9V4.5H9m6 0h4.5V9m0 6v4.5H15m-6 0H4.5V15' },
  exitFullscreen: { line: 'M9 4.5V9H4.5m15 0H15V4.5m0 15V15h4.5m-15 0H9v4.5' },
  pictureInPicture: {
    solid: 'M14 14.5h6.5V19H14Z',
    line: 'M9.5 18.5h-4a2 2 0 0 1-2-2v-9.5a2 2 0 0 1 2-2h13a2 2 0 0 1 2 2v3.5',
  },
  returnToPage: {
    line: 'm4 4 5.5 5.5M5 9.5h4.5V5M20 4l-5.5 5.5M19 9.5h-4.5V5M4 20l5.5-5.5M5 14.5h4.5V19M20 20l-5.5-5.5M19 14.5h-4.5V19',
  },
  back: { line: 'M19.5 12h-15M11 5.5 4.5 12l6.5 6.5' },
  close: { line: 'm6 6 12 12m0-12L6 18' },
  check: { line: 'm5 12.5 4.5 4.5L19 7.5' },
  replay: { line: 'M4.5 12A7.5 7.5 0 1 0 7 6.4L4.5 8.8M4.5 4.5v4.3h4.3' },
  forward: { solid: 'M4 7.5v9l6.5-4.5Zm10 0v9l6.5-4.5Z' },
  brightness: {
    solid: 'M12 8.5a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7Z',
    line: 'M12 2.5v2m0 15v2M2.5 12h2m15 0h2M5.3 5.3l1.4 1.4m10.6 10.6 1.4 1.4m-13.4 0 1.4-1.4M17.3 6.7l1.4-1.4',
  },
  motion: {
    line: 'm10 4.5 9.5 9.5-5.5 5.5L4.5 10ZM13.5 1.6a10.5 10.5 0 0 1 8.9 8.4M10.5 22.4A10.5 10.5 0 0 1 1.6 14',
  },
  error: { line: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18Zm0 4.5V13m0 3.4v.1' },
}

export type PlayerIconName = keyof typeof icons

/** The signs of all players, in the colour of the text. */
export function PlayerIcon({ name, size = 22 }: { name: PlayerIconName; size?: number }) {
  const { solid, line }: { solid?: string; line?: string } = icons[name]
  return (
    <svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      stroke="currentColor"
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
    >
      {solid && <path d={solid} fill="currentColor" />}
      {line && <path d={line} fill="none" />}
    </svg>
  )
}
