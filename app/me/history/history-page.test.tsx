/*
 * Drives the history page in a browser: visits are recorded in the repository, the page is pushed,
 * and its tabs, rows and buttons are worked by their visible names. Before each test another
 * account signs in and the app is shown with blank pages for the other routes, so a test can check
 * where a row leads without what stands there. Failures are made by spying on QvHttp, and
 * afterEach takes the spies away again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { AuthRepository } from '../../account/auth-repository.ts'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { dayOf } from '../../core/formats/days.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { ReplayWatchProgressRepository } from '../../media/live/replay-watch-progress.ts'
import { BrowseHistoryRepository, type Visit } from '../../personal/history/browse-history-repository.ts'
import { HistoryList } from './history-list.ts'
import { MineHistoryPage } from './history-page.tsx'

/**
 * The last match in document order is taken, since a locator that finds several elements fails
 * when it is clicked.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const box = (name: string | RegExp) => page.getByRole('checkbox', { name })
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()
/**
 * Matches come in document order, so the first and last are the ends of the loaded rows; no match
 * gives an empty array instead of null.
 */
const titles = () => document.body.textContent.match(/第\d+篇/g) ?? []

/**
 * Gives each test its own account, so that no visits are left over from the one before. The suffix
 * is one digit for 0 to 9; an eleventh test would make the number longer.
 */
let accounts = 0

async function openWith(visits: Visit[]) {
  // The newest visit stands on top, so recording goes from last to first: visits[0] is recorded
  // last and heads the list.
  for (const visit of visits.toReversed()) await BrowseHistoryRepository.record(visit)
  void QvNavigator.push('/mine-history')
  await sees(visits[0]!.title)
}

const stories = (count: number) =>
  Array.from({ length: count }, (_, i): Visit => {
    const cover = 'assets/mine/history/cover_live.jpg'
    return { kind: 'news', id: `${i + 1}`, title: `第${i + 1}篇`, cover }
  })

beforeEach(async () => {
  await signInAtStudio(`1392610400${accounts++}`)
  const others = ['/', '/home-video-watch', '/live-program', '/tavrin-snapshot-detail', '/tavrin-tip-detail']
  await showApp([
    ...others.map((name) => ({ name, page: () => null })),
    { name: '/mine-history', page: MineHistoryPage },
  ])
})
afterEach(() => vi.restoreAllMocks())

test('rows stand under their days, and a day to come is not today', async () => {
  // Minus one day ago is tomorrow. The five rows fall on four days, as ids 1 and 2 are both of
  // today, so four headings are expected.
  const list = [-1, 0, 0, 1, 3].map((daysAgo, id) => ({
    id,
    createTime: +dayOf(new Date(), -daysAgo),
    accessLog: { id, title: `第${id}篇` },
  }))
  vi.spyOn(QvHttp, 'get').mockResolvedValue({ page: { list } })
  void QvNavigator.push('/mine-history')
  await sees('第4篇')
  const date = expect.stringMatching(/^\d{4}年\d+月\d+日$/)
  expect([...document.querySelectorAll('h2')].map((day) => day.textContent)).toEqual([
    date,
    '今天',
    '昨天',
    date,
  ])
})

test('deleting all that is loaded brings the rows behind it, again and again, and skips none', async () => {
  await openWith(stories(25))
  await button('管理').click()
  // Ten rows load at a time. Of 25, the first round takes 1 to 10 and the second 11 to 20, without
  // pressing 管理 again, as a deletion keeps manage mode. Asking for page 2 after the first ten are
  // gone would begin at row 21, which the check for 11 would catch.
  for (const [first, last] of [
    [11, 20],
    [21, 25],
  ]) {
    await box('全选已加载').click()
    await button('删除').click()
    await sees('确定删除选中的 10 条记录吗？')
    await button('确定').click()
    await expect.poll(() => [titles()[0], titles().at(-1)]).toEqual([`第${first}篇`, `第${last}篇`])
  }
  await button('清空').click()
  await button('确定').click()
  await sees('暂无浏览记录')
  await expect.element(button('管理')).toBeVisible()
  // Asks the repository too, as an empty screen doesn't prove that the rows behind it are gone.
  expect((await BrowseHistoryRepository.fetch('all', 1)).items).toEqual([])
})

test('a failed deletion keeps rows and selection, and back leaves manage mode before the page', async () => {
  await openWith(stories(2))
  await button('管理').click()
  await expect.element(button('删除')).toBeDisabled()
  await box(/第2篇/).click()
  vi.spyOn(QvHttp, 'post').mockRejectedValue(new HttpError('connection'))
  await button('删除').click()
  await button('确定').click()
  await sees('删除失败，请重试')
  await expect.element(box(/第2篇/)).toBeChecked()
  await button('返回').click()
  await expect.element(button('管理')).toBeVisible()
  await button('返回').click()
  expect(QvNavigator.currentRoute).toBe('/')
})

const endSession = () =>
  vi.spyOn(QvHttp, 'get').mockImplementation(async () => {
    // The session ends before the error is thrown, so whoever catches the 401 already finds the
    // user signed out.
    await AuthRepository.expire()
    throw new HttpError('badResponse', { status: 401 })
  })

test('a history that is opened as the session ends is empty, and doesn’t blame the network', async () => {
  endSession()
  void QvNavigator.push('/mine-history')
  await sees('暂无浏览记录')
})

test('a refresh that meets the end of the session leaves no rows, and doesn’t blame the network', async () => {
  await BrowseHistoryRepository.record(stories(1)[0]!)
  const list = new HistoryList()
  await list.refresh()
  expect(list.items).toHaveLength(1)
  endSession()
  await list.refresh()
  await expect.poll(() => list.items, { timeout: 2000 }).toEqual([])
  expect(page.getByText(/^网络异常/).elements()).toEqual([])
})

test('after the session has ended nothing is called deleted, and the next user sees none of it', async () => {
  await openWith(stories(1))
  await button('管理').click()
  await box('全选已加载').click()
  await AuthRepository.expire()
  for (const action of ['删除', '清空']) {
    await button(action).click()
    await button('确定').click()
    await sees(`${action}失败，请重试`)
  }
  // The end of the session alone doesn't take the row off the screen; signing in as another user
  // does.
  expect(titles()).toEqual(['第1篇'])
  await signInAtStudio('13928001200')
  await expect.poll(titles).toEqual([])
})

test('a tab that fails can be tried again, and the tab before is found where it was left', async () => {
  await openWith(stories(10))
  const scroller = () =>
    [...document.querySelectorAll('section div')].find((view) => getComputedStyle(view).overflowY === 'auto')!
  scroller().scrollTo(0, 300)
  // Only one request fails, so the retry goes through.
  vi.spyOn(QvHttp, 'get').mockRejectedValueOnce(new HttpError('connection'))
  await page.getByRole('tab', { name: '视频' }).click()
  await sees('网络异常，请稍后重试')
  await button('重试').click()
  await sees('暂无视频记录')
  await page.getByRole('tab', { name: '全部' }).click()
  await sees('第5篇')
  expect(scroller().scrollTop).toBe(300)
})

test('each kind reopens in its own page', async () => {
  const routes: [Visit['kind'], string][] = [
    ['video', '/home-video-watch'],
    ['live', '/live-program'],
    ['moment', '/tavrin-snapshot-detail'],
    ['tip', '/tavrin-tip-detail'],
  ]
  await openWith(routes.map(([kind]) => ({ kind, id: '77', title: `a ${kind}` })))
  // Rows are found by title, not place, because coming back from a page refreshes the list and may
  // reorder it.
  for (const [kind, route] of routes) {
    await page.getByText(`a ${kind}`).click()
    await expect.poll(() => QvNavigator.currentRoute).toBe(route)
    expect(JSON.stringify(QvNavigator.top!.arguments)).toContain('"77"')
    QvNavigator.pop()
  }
})

test('a replay resumes, what cannot be opened says why, and a station leaves for the Watch tab', async () => {
  await openWith([
    { kind: 'video', id: 'four_k_replay_port', title: '回放一则', positionMs: 65_000, durationMs: 3_723_000 },
    { kind: 'live', id: 'sailing_open', title: '帆船赛' },
    { kind: 'radio', id: '999', title: '停播的电台' },
    { kind: 'radio', id: '102', title: '音乐广播' },
  ])
  // 65,000 ms is 1 min 5 s, and 3,723,000 ms is 3600 + 120 + 3 seconds.
  await sees('观看至 01:05 / 01:02:03')
  await page.getByText('帆船赛').click()
  await page.getByText('停播的电台').click()
  await sees('频道暂不可用')
  expect(QvNavigator.currentRoute).toBe('/mine-history')
  await page.getByText('回放一则').click()
  await expect.poll(() => QvNavigator.pages.length).toBe(3)
  // The duration is the catalogue's 1,125,000 ms and not the recorded 3,723,000, while the
  // position is the record's.
  expect(ReplayWatchProgressRepository.getProgress('four_k_replay_port')).toMatchObject({
    positionMs: 65_000,
    durationMs: 1_125_000,
  })
  QvNavigator.pop()
  await page.getByText('音乐广播').click()
  await expect.poll(() => [QvNavigator.currentRoute, QvNavigator.mainTabIndex]).toEqual(['/', 1])
  expect(WatchEntryRequest.pendingRadioStationId).toBe('102')
})
