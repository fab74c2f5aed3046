/** A record of a server: any field may be missing, or of another kind than expected. */
export type Fields = Record<string, unknown>

export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The records of a list that `read` makes something of; none where it is no list. */
export const readRows = <Row>(list: unknown, read: (row: Fields) => Row | undefined): Row[] =>
  Array.isArray(list) ? list.filter(isFields).flatMap((row) => read(row) ?? []) : []

/** A long whole number after its key; within a text, a backslash stands before every quote. */
const longNumber = /(\w":\s*)(-?\d{16,})(?=\s*[,}])/g

/** What a server's JSON text holds. A long id that comes as a number becomes a text, before it is rounded. */
export const readJson = (text: string): unknown => JSON.parse(text.replace(longNumber, '$1"$2"'))

/** The same; nothing for a text that can't be read. */
export function parseJson(text = ''): unknown {
  try {
    return readJson(text)
  } catch {
    return undefined
  }
}

/** A record that came as an object or as its JSON text; an empty one for anything else. */
export function fieldsFrom(value: unknown): Fields {
  const fields = typeof value === 'string' ? parseJson(value) : value
  return isFields(fields) ? fields : {}
}

/** The trimmed text of a value; empty for "null", for nothing and for what is no text. */
export function fieldText(value: unknown) {
  if (!['string', 'number', 'boolean'].includes(typeof value)) return ''
  const text = String(value).trim()
  return text.toLowerCase() === 'null' ? '' : text
}

/** The first of the values that has a text. */
export const firstText = (values: unknown[]) => values.map(fieldText).find((text) => text) ?? ''

/** The whole number that a value or its text is; nothing for anything else. */
export function fieldNumber(value: unknown): number | undefined {
  const isNumber = typeof value === 'number' || /^[+-]?\d+$/.test(fieldText(value))
  return isNumber && Number.isFinite(Number(value)) ? Math.trunc(Number(value)) : undefined
}

/** The server counts its articles and subjects from 1. */
export const isServerId = (id: string) => /^[1-9]\d*$/.test(id)

/** The name that a value is, if it is one of these. */
export const oneOf = <Name extends string>(names: readonly Name[], value: unknown) =>
  names.find((name) => name === value)
