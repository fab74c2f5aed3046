/** Each is drawn in a square of 24: what is filled, and what is a line. */
const icons = {
  back: { line: 'M15.5 4 7.5 12l8 8' },
  more: { solid: [3, 10, 17].map((top) => `M12 ${top}a2 2 0 0 0 0 4 2 2 0 0 0 0-4Z`).join('') },
  like: {
    solid:
      'M12 21.5C6 17.6 2 13.7 2 8.9a5.4 5.4 0 0 1 5.4-5.5c1.9 0 3.6 1 4.6 2.5 1-1.5 2.7-2.5 4.6-2.5A5.4 5.4 0 0 1 22 8.9c0 4.8-4 8.7-10 12.6Z',
  },
  comment: {
    solid:
      'M12 2.8c5.5 0 10 3.7 10 8.4 0 5-5 8.7-9.6 10.7a.5.5 0 0 1-.7-.5v-1.8C6.3 19.5 2 15.8 2 11.2c0-4.7 4.5-8.4 10-8.4ZM7.5 10a1.3 1.3 0 1 0 .01 0ZM12 10a1.3 1.3 0 1 0 .01 0Zm4.5 0a1.3 1.3 0 1 0 .01 0Z',
  },
  favorite: {
    solid:
      'M11.1 2.7a1 1 0 0 1 1.8 0l2.5 5.2 5.7.8a1 1 0 0 1 .6 1.7l-4.2 4 1 5.7a1 1 0 0 1-1.4 1.1L12 18.5l-5.1 2.7a1 1 0 0 1-1.4-1.1l1-5.7-4.2-4a1 1 0 0 1 .6-1.7l5.7-.8Z',
  },
  share: {
    solid:
      'M13 4.2c0-.7.8-1 1.3-.6l7.8 7.2a1 1 0 0 1 0 1.4l-7.8 7.2c-.5.4-1.3.1-1.3-.6v-3.5c-4.2-.1-7.4 1.3-10 4.5-.4.5-1.1.2-1-.4C2.7 13 6.4 8.5 13 7.7Z',
  },
}

/**
 * Taken from the keys of the table, so a drawing added there is a valid name here, and a misspelt
 * name doesn't compile.
 */
export type WatchIconName = keyof typeof icons

/** The signs of the watch page, in the size and colour of the text. */
export function WatchIcon({ name }: { name: WatchIconName }) {
  // The entries have either solid or line, and a union of them allows neither to be read. The
  // wider type makes the missing one undefined, which skips its path below.
  const { solid, line }: { solid?: string; line?: string } = icons[name]
  // Drawn at 1em and in currentColor, so font-size and color style it. The evenodd rule leaves the
  // dots inside the comment bubble open. Screen readers skip it, so the control around it needs a
  // name of its own.
  return (
    <svg width="1em" height="1em" viewBox="0 0 24 24" aria-hidden="true">
      {solid && <path d={solid} fill="currentColor" fillRule="evenodd" />}
      {line && (
        <path
          d={line}
          fill="none"
          stroke="currentColor"
          strokeWidth={2.4}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </svg>
  )
}
