/*
 * Checks how `readListPage` finds the rows in differently wrapped answers, and how it decides from
 * the counts whether another page follows.
 */
import { expect, test } from 'vitest'
import { fieldText, type Fields } from './fields.ts'
import { readListPage } from './list-page.ts'

/**
 * Only two of the four give a record: the text is no object, and the empty id makes `idOf` return
 * undefined.
 */
const rows = [{ id: 'a' }, 'no row', { id: '' }, { id: 'b' }]
const idOf = (row: Fields) => fieldText(row.id) || undefined

// Where two places hold a list, the other one shows which has precedence: `page` before the outer
// `list`, and `data.result` before `data`.
test.each([
  { page: { list: rows }, list: [{ id: 'outer' }] },
  { result: { records: rows }, data: { list: [] } },
  { result: { message: 'no page' }, data: { page: { list: rows } } },
  { data: { result: { records: rows }, list: [] } },
  { data: { list: rows } },
  { records: rows },
])('the rows are found in %j', (answer) => expect(readListPage(answer, 1, idOf).items).toEqual(['a', 'b']))

// Without a page count, 10 rows a page decide: 2 × 10 < 25 goes on, 3 × 10 does not. A page count
// overrules the total, and `currPage` overrules the page asked for.
test.each([
  [{ total: 25 }, 2, true],
  [{ totalCount: '25', total: 99 }, 3, false],
  [{ total: 25, pages: 2 }, 2, false],
  [{ total: 25, totalPage: 2, currPage: '1' }, 2, true],
  [{ total: 25, totalPage: 0 }, 1, false],
  [{}, 1, false],
])('with %j, more follows page %i: %s', (counts, asked, hasMore) => {
  expect(readListPage({ page: { list: rows, ...counts } }, asked, idOf).hasMore).toBe(hasMore)
})

test('a full page of a server that counts nothing goes on only for those who ask for that', () => {
  const list = Array.from({ length: 10 }, (_, id) => ({ id }))
  expect(readListPage({ list }, 1, idOf).hasMore).toBe(false)
  expect(readListPage({ list }, 1, idOf, { fullPageGoesOn: true }).hasMore).toBe(true)
  // Ten rows but nine records, so the page does not count as full.
  const partlyUnreadable = { list: [...list.slice(1), {}] }
  expect(readListPage(partlyUnreadable, 1, idOf, { fullPageGoesOn: true }).hasMore).toBe(false)
  expect(readListPage({ list, total: 10 }, 1, idOf, { fullPageGoesOn: true }).hasMore).toBe(false)
})

test('an answer without a page is an empty one', () => {
  expect(readListPage({ code: 0, data: null }, 3, idOf)).toEqual({
    items: [],
    page: 3,
    total: 0,
    hasMore: false,
  })
})
