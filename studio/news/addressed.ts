import { spread } from './spread.ts'

export type Row = Record<string, unknown>

const links = ['externalLink', 'articleWebUrl']

/** Links carry the full address of this studio, and so do the pictures of every eighth row. */
export function addressed(row: Row, origin: string): Row {
  const full = spread(`full ${row.miId}`, 8) === 0
  const address = (key: string, value: unknown) =>
    typeof value === 'string' && value.startsWith('/') && (full || links.includes(key))
      ? origin + value
      : value
  return Object.fromEntries(Object.entries(row).map(([key, value]) => [key, address(key, value)]))
}
