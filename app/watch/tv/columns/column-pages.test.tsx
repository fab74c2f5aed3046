/*
 * Runs the column catalogue and the episode page in a real browser, partly against the usual test
 * data and partly with a replaced `QvHttp.get`. Answers queued for one call are used up in order,
 * after which the spy falls back on its lasting answer or on the real method. That lets a test
 * fail or delay one chosen request and let the next ones through.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { films, reaches } from '../../../../tests/films.ts'
import { show } from '../../../../tests/show.tsx'
import { HttpError } from '../../../core/server/failures.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvStorage } from '../../../core/storage.ts'
import { TvColumnAssets } from './column-assets.ts'
import { TvColumnListPage } from './column-list-page.tsx'
import { TvColumnVideoListPage } from './column-videos-page.tsx'
import { ColumnVideos } from './column-videos.ts'

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const tab = (name: string) => page.getByRole('tab', { name })
const sees = (words: string) => expect.element(page.getByText(words, { exact: true }).first()).toBeVisible()
/**
 * Finds playing and idle episodes alike, as React writes `aria-current="false"` out instead of
 * leaving the attribute off.
 */
const episodes = () => [...document.querySelectorAll('button[aria-current]')]
const down = new HttpError('connection')

/**
 * Episode 1 has no film. The others share one clip and differ in the query, which shows which of
 * them plays.
 */
const listed = (...ids: number[]) => ({
  code: 200,
  list: ids.map((miId) => ({
    miId,
    miLtitle: `第${miId}期`,
    videos: miId > 1 ? [`${films.clip}?${miId}`] : [],
  })),
})

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})
// Gives `QvHttp.get` back its real method, so that no queued answer reaches the next test.
afterEach(() => vi.restoreAllMocks())

test('the catalogue begins at a channel with columns, drops late answers and tries failed loads again', async () => {
  const get = vi.spyOn(QvHttp, 'get').mockRejectedValueOnce(down)
  await show(<TvColumnListPage initialChannelId="12" initialMiSubId="" />)
  await button('重试').click()
  await expect.element(tab('Selvora卫视')).toHaveAttribute('aria-selected', 'true')
  // An image has no natural width until it has loaded, so this proves that the cover's file
  // exists.
  await reaches(() => button('直通海岛').query()?.querySelector('img')?.naturalWidth)

  const late = Promise.withResolvers<Awaited<ReturnType<typeof QvHttp.get>>>()
  // The first tap gets the answer that hangs, the second one the failure; the retry then goes
  // through to the real method.
  get.mockReturnValueOnce(late.promise).mockRejectedValueOnce(down)
  await tab('新闻频道').click()
  await tab('文旅频道').click()
  await button('重试').click()
  await sees('老街巷')
  // The empty list belongs to the channel that was left, and must not replace the columns on
  // screen.
  late.resolve({ code: 200, list: [] })
  // From here on calls are counted afresh: neither the selected channel nor the one without
  // columns may send a request.
  get.mockClear()
  await tab('文旅频道').click()
  await sees('老街巷')
  await tab('教育频道').click()
  await sees('暂无栏目')
  expect(get).not.toHaveBeenCalled()
})

test('only the main channel’s columns fall back on the app’s own covers', () => {
  expect(TvColumnAssets.resolveCover(' /a.jpg ', 'Selvora卫视', '少年说')).toBe('/a.jpg')
  // '少年说' is ninth in the list, hence '09'. The channel's name need only contain the main one, and
  // the column's name is trimmed.
  expect(TvColumnAssets.resolveCover('', 'Selvora卫视高清', ' 少年说')).toMatch(/covers\/09_少年说\.png$/)
  expect(TvColumnAssets.resolveCover('', '少儿频道', '少年说')).toBe('')
})

test('a column opens from the catalogue, unfolds its introduction and pages through its episodes', async () => {
  await show(<TvColumnListPage initialChannelId="1" initialMiSubId="801" />)
  await button('海岛新闻联播').click()
  await button('展开').click()
  await sees('收起')
  await vi.waitFor(() => {
    // Bringing the last episode into view asks for the next page; this repeats until more than 20
    // are listed.
    episodes().at(-1)!.scrollIntoView()
    expect(episodes().length).toBeGreaterThan(20)
  })
})

test('the first episode with a film plays, and one without says so when tapped', async () => {
  vi.spyOn(QvHttp, 'get')
    .mockRejectedValueOnce(down)
    .mockResolvedValue(listed(1, 2, 3))
  await show(
    <TvColumnVideoListPage column={{ subId: '1', subNm: '栏目', subIntro: '一行简介', subCover: '' }} />,
  )
  await button('重试').click()
  const plays = (id: number) => reaches(() => document.querySelector('video')?.src.endsWith(`?${id}`))
  // Episode 1 comes first in the list but has no film, so 2 is the one that starts.
  await plays(2)
  await button('第1期').click()
  await sees('栏目详情即将接入')
  await button('第3期').click()
  await plays(3)
  // An introduction of one line has nothing to unfold.
  await expect.element(button('展开')).not.toBeInTheDocument()
})

test('a refresh keeps the episode that plays for as long as it is listed', async () => {
  const get = vi.spyOn(QvHttp, 'get').mockResolvedValue(listed(2, 3))
  const videos = new ColumnVideos('1')
  videos.onInit()
  await reaches(() => videos.current)
  // Episode 2 goes on although 4 now stands before it. Once 2 is gone, 1 is passed over for want
  // of a film and 5 is taken.
  for (const [ids, playing] of [
    [[4, 2], '2'],
    [[1, 5, 4], '5'],
  ] as const) {
    get.mockResolvedValue(listed(...ids))
    await videos.list.refresh()
    expect(videos.current?.miId).toBe(playing)
  }
})

test('on a phone that lies on its side, the player leaves room for the episodes', async () => {
  // Registered before the change, so that the upright size returns even if the test fails.
  onTestFinished(() => page.viewport(375, 812))
  await page.viewport(812, 375)
  vi.spyOn(QvHttp, 'get').mockResolvedValue(listed(2))
  await show(<TvColumnVideoListPage column={{ subId: '1', subNm: '栏目', subIntro: '', subCover: '' }} />)
  await expect.element(page.getByRole('heading', { name: '栏目' })).toBeInViewport()
})
