/*
 * Runs the two list pages and the opening of a pick in a browser. Requests go to the real fetch
 * unless their address contains `broken`, which a test can set and clear midway to make a request
 * fail and then succeed. The app and the fetch spy are set up anew before each test.
 */
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { inlineBanner } from '../../content/inline-banner.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { coversIn } from '../waterfall/waterfall-card.tsx'
import { HomeEditorPicksPage } from './editor-picks-page.tsx'
import { HomeLeaderAlbumPage } from './leader-album-page.tsx'
import { openHomeEditorPickItem, openHomeEditorPicks } from './open-editor-pick.ts'
import { openLeaderAlbum } from './open-leader-album.ts'

/**
 * Kept before the spy goes in; calling `fetch` inside the mock would call the mock again without
 * end.
 */
const realFetch = fetch
let app: HTMLElement
/** Requests whose address holds this fail. */
let broken: string | undefined
/**
 * Counts requests made since this test's spy was set, failed ones included.
 */
const asked = (part: string) => vi.mocked(fetch).mock.calls.filter(([url]) => `${url}`.includes(part)).length

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

beforeEach(async () => {
  broken = undefined
  // `broken` is read at the moment of the call, so clearing it lets the next attempt through.
  const spy = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (url, init) =>
      broken && `${url}`.includes(broken) ? new Response('', { status: 500 }) : realFetch(url, init),
    )
  onTestFinished(() => spy.mockRestore())
  app = await showApp([
    { name: '/', page: () => null },
    { name: '/article-detail', page: () => null },
    { name: '/home-editor-picks', page: HomeEditorPicksPage },
    { name: '/home-leader-album', page: HomeLeaderAlbumPage },
  ])
})

/**
 * The scrolling box is found by its computed style, first match in document order. There may be
 * none before the page is drawn, which is why `rows` below uses `?.`.
 */
const view = () => [...app.querySelectorAll('div')].find((box) => getComputedStyle(box).overflowY === 'auto')!
/**
 * The browser stops the scroll at the end of the content, so any distance longer than the list
 * will do.
 */
const toEnd = () => view().scrollBy(0, 10_000)

test('picks can be tried again after a failure, and then page on to their end', async () => {
  broken = 'app_index_jingxuan'
  openHomeEditorPicks('')
  const retry = page.getByRole('button', { name: '加载失败，点击重试' })
  await expect.element(retry).toBeVisible()
  broken = undefined
  await retry.click()
  await expect.poll(() => coversIn(app).length).toBe(10)
  // Scrolls again at each poll, because a newly loaded page moves the end further down.
  await expect.poll(() => (toEnd(), app.textContent), { interval: 200 }).toContain('— 我是有底线的 —')
  await expect.poll(() => coversIn(app).length).toBeGreaterThan(30)
})

/**
 * Has an article id but no film, so opening it has to ask the article first.
 */
const pick = (id: string) => inlineBanner({ id, articleId: id, image: '', title: '追浪的人' })

test.each([
  ['opens where the user has waited for it', () => {}, '/article-detail'],
  ['opens nothing after the user has gone back', () => QvNavigator.pop(), '/'],
])('a pick whose article must be asked first %s', async (_, meanwhile, route) => {
  // Answers just the next request, with an article that has no videos, so the pick goes on to the
  // article page.
  vi.mocked(fetch).mockResolvedValueOnce(Response.json({ code: 0, data: { miId: 41 } }))
  // Puts a page above '/' so that the second case has something to go back from.
  void QvNavigator.pushPage(null)
  const opening = openHomeEditorPickItem(pick('41'))
  // Runs after the tap and before the answer is awaited, as if the user left during the wait.
  meanwhile()
  await opening
  expect(QvNavigator.currentRoute).toBe(route)
})

test("a pick whose article can't be asked says so", async () => {
  broken = '/vrk-web/'
  await openHomeEditorPickItem(pick('42'))
  await expect.element(page.getByText('加载失败，请重试')).toBeVisible()
  expect(QvNavigator.currentRoute).toBe('/')
})

test("an album's failed page is asked for again by scrolling on", async () => {
  broken = 'page=2'
  // The blanks around the id must not keep the rows from loading.
  openLeaderAlbum({ title: '林望舒', id: ' 3104 ' })
  const rows = () => view()?.querySelectorAll('button').length
  await expect.poll(rows).toBe(10)
  await expect.poll(() => (toEnd(), app.textContent), { interval: 200 }).toContain('加载失败')
  broken = undefined
  // Scrolling while already at the end moves nothing, so the poll goes back to the top and down
  // again until page 2 is asked for once more.
  await expect
    .poll(() => (view().scrollTop > 200 ? view().scrollTo(0, 0) : toEnd(), rows()), { interval: 300 })
    .toBe(17)
  // Page 2 brings 7 rows after the first 10, and a page shorter than 10 ends the list.
  expect(asked('page=3')).toBe(0)
})

test('an album without a column asks for nothing', async () => {
  openLeaderAlbum({ title: '', id: '0' })
  // Retrying runs the same id check, so the button comes back and still nothing is requested.
  await page.getByRole('button', { name: '重试' }).click()
  await expect.element(page.getByRole('button', { name: '重试' })).toBeVisible()
  expect(asked('get_articles')).toBe(0)
})
