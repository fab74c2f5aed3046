import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { PagedList } from '../../core/paged-list.ts'
import { HttpError } from '../../core/server/failures.ts'
import { PagedListView } from './paged-list-view.tsx'

async function showList(idsOf: (page: number) => number[]) {
  const fetch = vi.fn(async (page: number) => ({ items: idsOf(page).map((id) => ({ id })), hasMore: true }))
  const list = new PagedList({ fetch })
  await show(
    <div style={{ height: 450 }}>
      <PagedListView list={list}>{({ id }) => <div style={{ height: 100 }}>row {id}</div>}</PagedListView>
    </div>,
  )
  await list.ensureLoaded()
  return { list, fetch }
}

test('after a retry, short pages load on until the view is full, and no further', async () => {
  let down = true
  const { list } = await showList((page) => {
    if (down) throw new HttpError('connection')
    return [page]
  })
  await expect.element(page.getByText('网络连接异常')).toBeVisible()
  down = false
  await userEvent.click(page.getByText('重试', { exact: true }))
  await expect.element(page.getByText('row 4')).toBeVisible()
  await new Promise((later) => setTimeout(later, 400))
  expect(list.page).toBeLessThanOrEqual(5)
})

test('a server that repeats itself is not asked without end', async () => {
  const { fetch } = await showList(() => [1])
  await expect.element(page.getByText('加载更多')).toBeVisible()
  expect(fetch.mock.calls.length).toBeLessThan(12)
})

test('a list at whose end some rows were removed goes on', async () => {
  const { list, fetch } = await showList((page) => Array.from({ length: 12 }, (_, i) => page * 100 + i))
  await expect.element(page.getByText('row 100')).toBeVisible()
  page.getByText('row 108').element().scrollIntoView({ block: 'end' })
  await new Promise((later) => setTimeout(later, 400))
  expect(fetch).toHaveBeenCalledOnce()
  list.remove(...list.items!.slice(-3))
  await expect.poll(() => list.page).toBe(2)
})

test('a list whose shown rows were all removed is not called empty while the server has more', async () => {
  let rows = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
  const { list, fetch } = await showList(() => rows)
  await expect.element(page.getByText('row 2')).toBeVisible()
  fetch.mockRejectedValueOnce(new HttpError('connection'))
  list.remove(...list.items!)
  rows = [11]
  const retry = page.getByText(/加载失败/)
  await expect.element(retry).toBeVisible()
  expect(page.getByText(/暂无/).query()).toBeNull()
  await userEvent.click(retry)
  await expect.element(page.getByText('row 11')).toBeVisible()
})

test('on a slow phone, rows in place of an empty list bring no second page and no button for one', async () => {
  const Slow = () => {
    const end = performance.now() + 8
    while (performance.now() < end);
    return <div style={{ height: 50 }}>row</div>
  }
  const fetch = vi.fn(async (_page: number, filled: boolean) => ({
    items: Array.from({ length: filled ? 20 : 0 }, (_, id) => ({ id })),
    hasMore: filled,
  }))
  const list = new PagedList({ fetch, filter: false })
  const box = await show(
    <div style={{ height: 450 }}>
      <PagedListView list={list}>{() => <Slow />}</PagedListView>
    </div>,
  )
  await list.ensureLoaded()
  await expect.element(page.getByText(/暂无/)).toBeVisible()
  const footers = new Set<string>()
  const watcher = new MutationObserver(() => {
    for (const { textContent } of box.querySelectorAll('button')) footers.add(textContent)
  })
  watcher.observe(box, { childList: true, subtree: true })
  await list.setFilter(true)
  await new Promise((later) => setTimeout(later, 600))
  expect([...footers]).toEqual([])
  expect(fetch).toHaveBeenCalledTimes(2)
})
