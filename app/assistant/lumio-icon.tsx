export const lumioIcon = (name: string) => `/assets/images/lumio/icons/${name}.png`

/** One of the assistant's icons in the colour of the text around it. */
export const TintedIcon = ({ name, size }: { name: string; size: number | string }) => (
  <i
    style={{
      flex: 'none',
      width: size,
      height: size,
      background: 'currentColor',
      mask: `url(${lumioIcon(name)}) center / contain no-repeat`,
    }}
  />
)
