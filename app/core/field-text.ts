/** The trimmed text of a value that a server sent; empty for "null", for nothing and for what is no text. */
export function fieldText(value: unknown) {
  if (!['string', 'number', 'boolean'].includes(typeof value)) return ''
  const text = String(value).trim()
  return text.toLowerCase() === 'null' ? '' : text
}

/** The first of the values that has a text. */
export const firstText = (values: unknown[]) => values.map(fieldText).find((text) => text) ?? ''
