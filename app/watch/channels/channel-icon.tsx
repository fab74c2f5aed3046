const paths = {
  menu: 'M4 6.5h16M4 12h16M4 17.5h16',
  back: 'M15 4.5L7.5 12l7.5 7.5',
  playable: 'M12 3a9 9 0 1 0 .01 0M10 8.5v7l5.5-3.5z',
  offline:
    'M2.5 9a13.5 13.5 0 0 1 19 0M6 12.8a8.6 8.6 0 0 1 12 0M9.2 16.2a4 4 0 0 1 5.6 0M12 19.5v.1M5 3.5l14 17',
  down: 'M6 9.5l6 6 6-6',
  up: 'M6 14.5l6-6 6 6',
  schedule: 'M12 3a9 9 0 1 0 .01 0M12 7v5.3l3.6 2.2',
  equaliser: 'M6 19v-7M12 19V5M18 19V9',
  radio:
    'M5 8h14a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2zM6 8l11-4.5M8.5 12a2 2 0 1 0 .01 0M14.5 12.3h3M14.5 15.7h3',
  more: 'M12 5a.6.6 0 1 0 .01 0M12 11.4a.6.6 0 1 0 .01 0M12 17.8a.6.6 0 1 0 .01 0',
}

/** A line drawing in the colour of the text around it; the size is a design length. */
export function ChannelIcon({ name, size }: { name: keyof typeof paths; size: number }) {
  return (
    <svg viewBox="0 0 24 24" style={{ flex: 'none', width: `calc(${size} * var(--px))` }} aria-hidden="true">
      <path
        d={paths[name]}
        fill="none"
        stroke="currentColor"
        strokeWidth={name === 'equaliser' ? 3.4 : 2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </svg>
  )
}
