import { fieldNumber, isFields, readRows, type Fields } from './fields.ts'

/** How many records the user's own lists ask for at once. */
export const listPageSize = 10

/** One page of a list that the server keeps for the user. */
export interface ListPage<Item> {
  items: Item[]
  /** The number that the answer claims, from 1. */
  page: number
  total: number
  hasMore: boolean
}

export const emptyListPage = <Item>(page = 1): ListPage<Item> => ({
  items: [],
  page,
  total: 0,
  hasMore: false,
})

/**
 * Reads a page in whichever shape the server wrapped it; rows that give no record are skipped.
 * Where the server counts neither pages nor rows the list ends here, unless `fullPageGoesOn`
 * and the page is full of records.
 */
export function readListPage<Item>(
  answer: Fields,
  asked: number,
  read: (row: Fields) => Item | undefined,
  { fullPageGoesOn = false } = {},
): ListPage<Item> {
  const found = pageObjectOf(answer)
  if (!found) return emptyListPage(asked)
  const rows = found.list ?? found.records
  const items = readRows(rows, read)
  const page = fieldNumber(found.currPage) ?? fieldNumber(found.current) ?? asked
  const pages = fieldNumber(found.totalPage) ?? fieldNumber(found.pages)
  const counted = fieldNumber(found.totalCount) ?? fieldNumber(found.total)
  const total = counted ?? items.length
  if (pages !== undefined) return { items, page, total, hasMore: page < pages }
  const guesses = fullPageGoesOn && counted === undefined
  return { items, page, total, hasMore: guesses ? items.length >= listPageSize : page * listPageSize < total }
}

const holdsRows = (value: unknown): value is Fields =>
  isFields(value) && (Array.isArray(value.list) || Array.isArray(value.records))

function pageObjectOf(answer: Fields): Fields | undefined {
  const { page, result, data } = answer
  if (isFields(page)) return page
  if (isFields(result) && (result.totalCount ?? result.total ?? undefined) !== undefined) return result
  if (holdsRows(result)) return result
  if (isFields(data) && isFields(data.page)) return data.page
  return [isFields(data) && data.result, data, answer].find(holdsRows)
}
