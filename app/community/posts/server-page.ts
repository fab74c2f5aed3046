import { fieldNumber, isFields, type Fields } from '../../core/server/fields.ts'

export interface PagedResult<Item> {
  items: Item[]
  /** From 1. */
  page: number
  hasMore: boolean
}

interface Asked {
  /** What the list is called when its answer can't be read. */
  name: string
  page: number
  /** Where the envelope holds it. */
  key?: 'result' | 'page'
}

/** One page of the community's lists, which all count with `current` and `pages`. Unreadable rows are skipped. */
export function readServerPage<Item>(
  envelope: unknown,
  { name, page: asked, key = 'result' }: Asked,
  read: (record: Fields, place: number) => Item | undefined,
): PagedResult<Item> & { total: number } {
  if (!isFields(envelope)) throw new Error(`${name}响应格式异常`)
  const found = envelope[key]
  if (!isFields(found)) throw new Error(`${name}缺少 ${key}`)
  const records: unknown[] = Array.isArray(found.records) ? found.records : []
  const items = records.flatMap((record, place) => (isFields(record) && read(record, place)) || [])
  const page = fieldNumber(found.current) ?? asked
  const hasMore = page < (fieldNumber(found.pages) ?? page)
  return { items, page, hasMore, total: fieldNumber(found.total) ?? items.length }
}

/** The same of a list that lies in memory. */
export function pageOfList<Item>(list: Item[], page: number, size: number) {
  const items = page < 1 ? [] : list.slice((page - 1) * size, page * size)
  return { items, page, hasMore: page >= 1 && page * size < list.length, total: list.length }
}
