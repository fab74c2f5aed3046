import { expect, test, vi } from 'vitest'
import { PagedList, type ListPage } from './paged-list.ts'
import { HttpError } from './server/failures.ts'

type Row = { id: number }
type Asked = { page: number; filter: string } & PromiseWithResolvers<ListPage<Row>>

const pageOf = (ids: number[], hasMore = true) => ({ items: ids.map((id) => ({ id })), hasMore })
const ids = ({ items }: { items?: Row[] }) => items?.map(({ id }) => id).join(' ')

/** A list that shows 1 and 2 under the filter "a"; the test answers each further request by hand. */
function shownList() {
  const asked: Asked[] = []
  const onKeptRows = vi.fn()
  const list = new PagedList<Row, string>({
    filter: 'a',
    start: { ...pageOf([1, 2]), page: 1 },
    onKeptRows,
    fetch(page, filter) {
      asked.push({ page, filter, ...Promise.withResolvers() })
      return asked.at(-1)!.promise
    },
  })
  return { list, asked, onKeptRows }
}

test('a change of filter drops the pages that are on their way, and asks for no next one meanwhile', async () => {
  const { list, asked } = shownList()
  const loads = [list.loadMore(), list.refresh(), list.setFilter('b'), list.loadMore()]
  expect(asked.map(({ page, filter }) => page + filter)).toEqual(['2a', '1a', '1b'])
  asked[2]!.resolve(pageOf([7, 7, 8]))
  asked[1]!.resolve(pageOf([5]))
  asked[0]!.reject(new Error('late'))
  await Promise.all(loads)
  expect([ids(list), list.filter, list.page, list.loading, list.failure]).toEqual([
    '7 8',
    'b',
    1,
    false,
    undefined,
  ])
})

test('after a failed change of filter, rows, chip and next page still belong together', async () => {
  const { list, asked, onKeptRows } = shownList()
  void list.setFilter('b')
  const pulled = list.refresh()
  expect(list.filter).toBe('b')
  asked[1]!.reject(new HttpError('connection'))
  expect([await pulled, ids(list), list.filter, list.loading]).toEqual(['failed', '1 2', 'a', false])
  expect(onKeptRows).toHaveBeenCalledOnce()
  void list.loadMore()
  expect(asked[2]).toMatchObject({ page: 2, filter: 'a' })
})

test('a renewal keeps all pages that are there, and goes on after them', async () => {
  const { list, asked } = shownList()
  const more = list.loadMore()
  asked[0]!.resolve(pageOf([3, 4]))
  await more
  const renewed = list.renew()
  expect([asked.slice(1).map(({ page }) => page), ids(list)]).toEqual([[1, 2], '1 2 3 4'])
  asked[2]!.resolve(pageOf([2, 3], false))
  asked[1]!.resolve(pageOf([9, 1]))
  expect([await renewed, ids(list), list.page, list.hasMore]).toEqual(['success', '9 1 2 3', 2, false])
})

test('a restart shows no old rows, also when it fails', async () => {
  const { list, asked } = shownList()
  const restarted = list.restart('b')
  asked[0]!.reject(new HttpError('connection'))
  await restarted
  expect([ids(list), list.filter, list.failure]).toEqual([undefined, 'b', 'network'])
})

test('pages without a new row are passed over, but not for ever', async () => {
  const fetch = vi.fn(async (page: number) => pageOf(page === 4 ? [2, 3] : page === 2 ? [] : [1, 2]))
  const list = new PagedList({ fetch })
  await list.ensureLoaded()
  expect([await list.loadMore(), ids(list), list.page]).toEqual(['success', '1 2 3', 4])
  expect([await list.loadMore(), ids(list), list.hasMore]).toEqual(['success', '1 2 3', true])
  expect(fetch.mock.calls.length).toBeLessThan(12)
})

test.each([[[2]], [[1, 2, 3]], [[1, 2, 4, 6]], [[1, 2, 3, 4, 5, 6]]])(
  'removing %j makes the next pages skip nothing',
  async (removed) => {
    let server = Array.from({ length: 14 }, (_, i) => i + 1)
    const list = new PagedList({
      fetch: async (page) => pageOf(server.slice(page * 3 - 3, page * 3), page * 3 < server.length),
    })
    await list.ensureLoaded()
    await list.loadMore()
    server = server.filter((id) => !removed.includes(id))
    list.remove(...removed.map((id) => ({ id })))
    while (list.hasMore) await list.loadMore()
    expect(ids(list)).toBe(server.join(' '))
  },
)

test('a refresh that was on its way brings no removed row back', async () => {
  const { list, asked } = shownList()
  const refreshed = list.refresh()
  list.remove({ id: 1 })
  asked[0]!.resolve(pageOf([1, 2]))
  await refreshed
  expect(ids(list)).toBe('2')
})
