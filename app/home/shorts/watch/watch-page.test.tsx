/*
 * Runs the watch page in a real browser with real films, touches and navigation, and judges it by
 * its video elements: which exist, which play and which can be heard. The helpers find the screen
 * that isn't inert and wait for it to settle, since swipes, loading and playback all finish later.
 * Some tests open clips directly, others go through a list over a faked channel, to see what the
 * two pages hand each other.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { films, makeFilms, reaches } from '../../../../tests/films.ts'
import { nextFrame, showApp } from '../../../../tests/show.tsx'
import { tapTwice, touch } from '../../../../tests/touch.ts'
import { ArticleService } from '../../../content/article-service.ts'
import { openClip } from '../../../content/open-clip.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvStorage } from '../../../core/storage.ts'
import { AppVideoEngine } from '../../../media/engine/video-engine.ts'
import { ArticleEngagementRepository } from '../../../personal/likes/engagement-repository.ts'
import { QvTabsController } from '../../../ui/tabs/tabs-controller.ts'
import { QvTabsView } from '../../../ui/tabs/tabs-view.tsx'
import { formatChannel } from '../../channels/channel-map.ts'
import { homeVideoClip } from '../home-video-clip.ts'
import { HomeVideoPage } from '../video-page.tsx'
import { HomeVideoPlayTracker } from './play-tracker.ts'
import { HomeVideoWatchPage } from './watch-page.tsx'

const watchRoute = { name: '/home-video-watch', page: HomeVideoWatchPage }
/**
 * The neighbouring clips are mounted too, but inert. Nothing matches before the page is open, so
 * callers that poll must allow for null.
 */
const screen = () => document.querySelector<HTMLElement>('div:not([inert]) > article')!
const onScreen = () => page.elementLocator(screen())
const button = (name: string | RegExp) => onScreen().getByRole('button', { name })
const video = () => screen()?.querySelector('video')
const videos = () => [...document.querySelectorAll('video')]
const heard = () => videos().filter(({ paused, muted }) => !paused && !muted)
/**
 * Strict on purpose: one audible video in the whole document, it belongs to the clip on screen,
 * and its clock has moved.
 */
const plays = () => reaches(() => heard().length === 1 && heard()[0] === video() && video()!.currentTime > 0)
const arrived = () => reaches(() => QvNavigator.top?.arrived)

async function swipe(way: 1 | -1) {
  const before = screen()
  // A way of 1 flicks 300 pixels up, to the next clip; -1 flicks down, to the one before.
  await (await touch(150, 400)).flick(0, -way * 300)
  // A new screen alone isn't enough: its top must be at 0, or the next touch would land in the
  // middle of the swing.
  await reaches(() => screen() && screen() !== before && screen().getBoundingClientRect().top === 0)
}

async function watch(playUrls: string[], title = '灯塔') {
  await showApp([{ name: '/', page: () => null }, watchRoute])
  void openClip({ id: '2104001', playUrls, title })
  await arrived()
}

let channels = 5000

/** A channel of three pages of eight clips, named by page and place. */
async function showChannel() {
  // Kept from before the spy, so that requests other than the channel's list still go through.
  const { get } = QvHttp
  vi.spyOn(QvHttp, 'get').mockImplementation(async (path, options) => {
    if (!path.endsWith('get_articles')) return get(path, options)
    const currPage = Number(options!.data!.page)
    const list = Array.from({ length: 8 }, (_, i) => ({
      miId: currPage * 100 + i,
      miLtitle: `片${currPage}${i}`,
      showType: 'video',
      coverRatio: 0.6,
      videos: [films.clip],
    }))
    return { code: 200, page: { list, currPage, totalPage: 3 } }
  })
  const channel = formatChannel({ subId: ++channels, subNm: '视频' }, 0)
  const tabs = new QvTabsController()
  const List = () => (
    <div style={{ height: '100%' }}>
      <QvTabsView
        controller={tabs}
        itemCount={1}
        itemBuilder={() => <HomeVideoPage key="videos" channel={channel} />}
      />
    </div>
  )
  await showApp([{ name: '/', page: List }, watchRoute])
  return channel.catid
}

// Making the films can outlast the usual limit for a hook, hence a minute.
beforeAll(makeFilms, 60_000)
// Sound needs a touch.
beforeAll(() => userEvent.click(document.body))
beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})
// Timers and spies are undone even when a test fails halfway, or the next would run on a faked
// clock.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test("a tap plays the list's own player, which goes back to the list and ends with it", async () => {
  const open = vi.spyOn(AppVideoEngine.prototype, 'open')
  await showChannel()
  await reaches(() => open.mock.calls.length)
  // The context of the first call is the engine that the list opened before any tap; its element
  // is followed through the whole test.
  const { element } = open.mock.contexts[0] as AppVideoEngine
  expect([element.paused, element.muted, element.isConnected]).toEqual([true, true, false])

  await tapTwice(page.getByText('片10'))
  await plays()
  expect(video()).toBe(element)
  // The second open is for a neighbouring clip. Coming back must not add a third, as the count at
  // the end shows.
  await reaches(() => open.mock.calls.length === 2)
  QvNavigator.back()
  await reaches(() => !screen())
  await expect.element(page.getByText('00:16').first()).toBeVisible()
  await nextFrame()
  expect([videos(), element.paused, element.muted, open.mock.calls.length]).toEqual([
    [element],
    true,
    true,
    2,
  ])

  // Covering the list with an overlay must remove its player as well.
  void QvNavigator.overlay(() => null)
  await reaches(() => !videos().length)
})

test('the list takes over the pages that the watch page has loaded', async () => {
  await showChannel()
  await page.getByText('片12').click()
  await arrived()
  await swipe(1)
  // 片12 has index 2 of 8, and the swipe leads to index 3. Five clips are then left, which brings
  // page 2: 16 clips and the screen that waits for page 3 make 17.
  await reaches(() => screen().parentElement!.parentElement!.childElementCount === 17)
  QvNavigator.back()
  await reaches(() => document.querySelectorAll('[data-cover]').length === 16)
})

test('pages that come in front leave the clip on screen, and it plays on', async () => {
  const subId = await showChannel()
  const clip = homeVideoClip({ id: '301', title: '片31', playUrl: films.clip })
  const start = { id: clip.id, subId, page: 3, clip }
  void openClip(start)
  await arrived()
  // Index 1 is near the front, so page 2 is put before page 3, giving 16 screens. Page 3 is the
  // last, so there is no waiting screen.
  await reaches(() => screen().parentElement!.parentElement!.childElementCount === 16)
  await nextFrame()
  expect([screen().ariaLabel, screen().getBoundingClientRect().top]).toEqual(['片31', 0])
  await swipe(-1)
  expect(screen().ariaLabel).toBe('片30')
  await plays()
})

test('the next clip runs silently under the finger, stops when the swipe is taken back, and is heard after one', async () => {
  await watch([films.clip, films.upright, films.clip])
  await plays()
  // Ready state 4 means that enough is buffered to play, so the touch below tests the swipe and
  // not the loading.
  await reaches(() => videos()[1]?.readyState === 4)
  const next = videos()[1]!
  const finger = await touch(150, 500)
  await finger.move(0, -200)
  await reaches(() => !next.paused && next.muted)
  // Brings the finger back to within 5 pixels of its start before the touch is cancelled.
  await finger.move(0, 195, 30)
  await finger.cancel()
  await reaches(() => next.paused && screen().getBoundingClientRect().top === 0)

  await swipe(1)
  await plays()
  // The element that ran under the finger is the one now heard, so the film wasn't opened afresh
  // for the swipe.
  expect([video(), videos().length]).toEqual([next, 2])
})

test('a slow drag of a quarter of the screen is enough for the next clip', async () => {
  await watch([films.clip, films.upright])
  const first = screen()
  const finger = await touch(150, 500)
  await finger.move(0, -200)
  // A last move of one pixel leaves next to no speed at the lift, so the distance has to decide.
  await finger.move(0, -1)
  await finger.lift()
  await reaches(() => screen() !== first && screen().getBoundingClientRect().top === 0)
})

test('a tap pauses, also through a seek and a sheet; every round is a play of its own', async () => {
  const [started, ended] = (['tryStart', 'end'] as const).map((name) =>
    vi.spyOn(HomeVideoPlayTracker.prototype, name),
  )
  await watch([films.clip])
  await plays()
  await button('暂停').click()
  const { left, top, width } = screen().querySelector('[role=slider]')!.getBoundingClientRect()
  const finger = await touch(left + 10, top + 8)
  // Ends at 95% of the slider, a little past 15 seconds of a film of 16. The finger also strays 60
  // pixels up, which must not turn the seek into a swipe.
  await finger.move(width * 0.95 - 10, -60)
  await finger.lift()
  await reaches(() => video()!.currentTime > 15)
  await button('分享').click()
  await arrived()
  QvNavigator.back()
  // The button still offers to play, so closing the sheet didn't undo the user's pause.
  await button('播放').click()
  // Clears the starts so far, but not the ends: the single end counted below shows that pause,
  // seek and sheet didn't end the play.
  started!.mockClear()
  await reaches(() => video()!.currentTime < 5)
  await plays()
  expect([ended!.mock.calls.length, started!.mock.calls.length]).toEqual([1, 1])

  await button('分享').click()
  await reaches(() => video()!.paused)
})

test('a film that opens in the background waits for the return', async () => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  // Mocking the property tells nobody, so the event has to be sent by hand, here and on the
  // return.
  document.dispatchEvent(new Event('visibilitychange'))
  await watch([films.clip])
  // The film must have data before the check, or it would be paused merely because it hadn't
  // loaded.
  await reaches(() => video()!.readyState >= 2)
  expect(video()!.paused).toBe(true)
  hidden.mockRestore()
  document.dispatchEvent(new Event('visibilitychange'))
  await plays()
})

test.for(['broken', 'slow', 'stalled'])('a %s film says so, and plays after a retry', async (kind) => {
  // Only timeouts are faked, and they still run along with real time, so the page keeps working
  // between the jumps.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const { open } = AppVideoEngine.prototype
  // Spoils the first open only; the retry reaches the real one. A slow film never settles, and a
  // stalled one has a clock fixed at 1.
  vi.spyOn(AppVideoEngine.prototype, 'open').mockImplementationOnce(function (this: AppVideoEngine, url) {
    if (kind === 'stalled')
      Object.defineProperties(this.element, { readyState: { value: 2 }, currentTime: { value: 1 } })
    return kind === 'slow'
      ? new Promise(() => {})
      : open.call(this, kind === 'broken' ? films.brokenFilm : url, false)
  })
  await watch([films.clip])
  await vi.waitFor(() => {
    // Each poll jumps 5 seconds, until the page gives up waiting. A broken film reports its own
    // error and needs no jump.
    if (kind !== 'broken') vi.advanceTimersByTime(5000)
    expect(screen().textContent).toContain('视频加载失败，请重试')
  })
  await button('重试').click()
  await plays()
  expect(screen().querySelector('[role=alert]')).toBeNull()
})

test('a clip opened by its id waits visibly, counts one view, and has film and counts after a retry', async () => {
  const outage = Promise.withResolvers<never>()
  const detail = vi.spyOn(ArticleService, 'detail').mockReturnValue(outage.promise)
  const counts = vi.spyOn(ArticleEngagementRepository, 'load').mockReturnValue(outage.promise)
  await showApp([{ name: '/', page: () => null }, watchRoute])
  void openClip({ id: '2104020' })
  await arrived()
  await expect.element(onScreen().getByRole('status')).toBeVisible()
  // The film and the view count both need the article, yet one request must serve them.
  expect(detail).toHaveBeenCalledOnce()

  // Fails both pending requests at once. The answers set next are what the retry gets.
  outage.reject(new Error('down'))
  detail.mockResolvedValue({ miLtitle: '灯塔', videos: [films.clip] })
  counts.mockRestore()
  await button('重试').click()
  await plays()
  expect(screen().ariaLabel).toBe('灯塔')
  await expect.element(button(/点赞 [1-9]/)).toBeVisible()
})

test('a long title is cut to two lines between whole characters, and unfolds', async () => {
  const title = '👨‍👩‍👧灯塔'.repeat(20)
  await watch([films.clip], title)
  // Measured once the page has been painted.
  await expect.element(button(/展开/)).toBeVisible()
  const folded = button(/展开/).element()
  // The family is several characters joined into one sign, so a cut by length could split it. The
  // text may end after a family or after 灯, but not inside the sign.
  expect(folded.textContent).toMatch(/^(👨‍👩‍👧灯塔)+(👨‍👩‍👧灯?)?\.\.\. 展开$/u)
  // Two lines of 19 pixels make 38; rounding allows for fractions.
  expect(Math.round(folded.clientHeight / 19)).toBe(2)
  await button(/展开/).click()
  await expect.element(button(/收起/)).toHaveTextContent(`${title} 收起`)
})
