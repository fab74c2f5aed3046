/*
 * Runs the whole radio tab in a browser, with real playback, and checks the page, the shared
 * session and the system's media notification against each other. Each test opens the tab through
 * openRadio and then acts as a user would: taps, changes of tab, a hidden app. Where hours or
 * minutes must pass, a fake clock is moved forward. The session is one instance for all tests, so
 * the hooks reset it before and end it after each.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { nextFrame, show } from '../../../tests/show.tsx'
import { tapTwice } from '../../../tests/touch.ts'
import { WatchEntryRequest, watchTab } from '../../content/watch-entry-request.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { LiveTab } from '../live-tab.tsx'
import { RadioMediaArtwork } from './session/radio-media-artwork.ts'
import { RadioPlaybackSession } from './session/radio-playback-session.ts'

const [news, music, late, silent] = ['101', '102', '106', '108']

const session = RadioPlaybackSession.instance
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const sheet = page.getByRole('dialog')
const sees = (words: string) =>
  expect.element(page.getByText(words, { exact: true }).first(), { timeout: 20_000 }).toBeVisible()
/**
 * Id and phase are compared as a pair, so a station that plays under the wrong id doesn't pass,
 * and a failure shows both.
 */
const plays = (id: string) =>
  vi.waitFor(() => expect([session.stationId, session.phase]).toEqual([id, 'playing']), 20_000)
const notified = () => navigator.mediaSession.metadata
/**
 * Counts endless animations only, so short transitions don't disturb it. The wave alone gives
 * seven; a count above eight needs others to run too.
 */
const moving = () =>
  document
    .getAnimations()
    .filter((each) => each.playState === 'running' && each.effect?.getTiming().iterations === Infinity)

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  QvNavigator.mainTabIndex = watchTab
  // The session outlives each test, so both marks are cleared; left set, they could keep the next
  // test's station from starting by itself.
  session.autoStartConsumed = session.listeningEnded = false
  // Browsers sound only after a touch.
  await userEvent.click(document.body, { force: true })
})
afterEach(async () => {
  // Real timers and functions return first, so the session is ended under ordinary conditions.
  vi.useRealTimers()
  vi.restoreAllMocks()
  await session.endListening()
})

/**
 * The request is made before the tab is shown, so it decides what opens. An empty id names no
 * station, which leaves the choice to the page. The heading waited for appears only once a station
 * is selected.
 */
async function openRadio(id = '') {
  WatchEntryRequest.openRadio(id)
  await show(<LiveTab />)
  await sees('今日节目单')
}

/**
 * Fake time also runs along with real time, so waits inside the page still end. Only the date and
 * timeouts are replaced; animations and sound keep their own clocks.
 */
const fakeClock = () =>
  vi.useFakeTimers({ shouldAdvanceTime: true, toFake: ['Date', 'setTimeout', 'clearTimeout'] })

test('the first station starts by itself, rests while its page is left, and resumes unless the user paused it', async () => {
  await openRadio()
  await plays(news)
  await vi.waitFor(() => expect(document.querySelector('[data-spinning=true]')).not.toBeNull())
  expect(moving().length).toBeGreaterThan(8)
  QvNavigator.mainTabIndex = 0
  await vi.waitFor(() => expect([session.phase, moving().length]).toEqual(['paused', 0]))
  QvNavigator.mainTabIndex = watchTab
  await plays(news)

  // A pause by hand must outlast a visit to another tab, unlike the pause above, which came from
  // leaving and ended on return.
  await button('暂停').click()
  await page.getByRole('tab', { name: '全景VR' }).click()
  await page.getByRole('tab', { name: '听广播' }).click()
  await sees('已暂停')

  await button('结束收听').click()
  await expect.element(button('播放')).toBeVisible()
  expect(notified()).toBeNull()
  await button('播放').click()
  await plays(news)
})

test('in the background it plays on, while record, bars and tickers rest', async () => {
  await openRadio()
  await plays(news)
  await vi.waitFor(() => expect(moving().length).toBeGreaterThan(8))
  // The test can't hide its own page, so the property is faked, and the event has to be sent by
  // hand because the spy raises none.
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect([session.phase, moving().length]).toEqual(['playing', 0]))
})

test('a request opens its station, also one that was paused, and is dropped for an unknown one', async () => {
  await openRadio(music)
  await plays(music)
  await button('暂停').click()
  // The first request must start the station again although the user paused it; the unknown one
  // must leave it playing and not stay pending.
  for (const id of [music, 'unknown']) WatchEntryRequest.openRadio(id)
  await plays(music)
  expect(WatchEntryRequest.pendingRadioStationId).toBeUndefined()

  WatchEntryRequest.openRadio(silent)
  await sees('暂无法播放该音源')
  await sees('暂无节目单')
  expect(session.phase).toBe('idle')
})

test('the notification gets a round logo, and its state is the present one when the cover comes', async () => {
  const coverUrl = `${location.origin}/api/pictures/beach/wide/300x200.jpg`
  await openRadio('104')
  // Not awaited, so the pause comes while the cover is still being prepared. The artwork then
  // arrives for a paused session and must not report it as playing.
  void session.play({ ...session.listening!, coverUrl })
  await session.pauseByUser()
  // The comparison below holds only because the same cover yields the same address each time.
  const logo = (await RadioMediaArtwork.compose(coverUrl))!
  await vi.waitFor(() => expect(notified()?.artwork[0]?.src).toBe(logo))
  expect(navigator.mediaSession.playbackState).toBe('paused')
  expect(notified()?.artist).toBe('旅游广播 · FM 103.8 把海风装进耳朵 跟着声音去旅行')

  const context = new OffscreenCanvas(512, 512).getContext('2d')!
  context.drawImage(await createImageBitmap(await (await fetch(logo)).blob()), 0, 0)
  const alpha = (x: number, y: number) => context.getImageData(x, y, 1, 1).data[3]
  // The centre is at 256. The point (60, 60) lies about 277 away, outside any circle that fits;
  // (4, 256) is 252 away and still clear, (12, 256) is 244 away and opaque. The radius is
  // therefore between the last two.
  expect([alpha(60, 60), alpha(4, 256), alpha(12, 256)]).toEqual([0, 0, 255])
})

test('a replay keeps its title while the programme on air changes; after a pause the station plays live', async () => {
  fakeClock()
  await openRadio()
  await plays(news)
  await button('完整节目单').click()
  await button('昨天').click()
  await expect.element(button(/夜航船.*已结束/).last()).toBeDisabled()
  await sheet.getByRole('button', { name: /晨光序曲.*回听/ }).click()
  await expect
    .element(sheet.getByRole('button', { name: /晨光序曲.*收听中/ }), { timeout: 20_000 })
    .toBeVisible()
  // Three hours on, the station is sending something else, but the notification must still name
  // the recording.
  await vi.advanceTimersByTimeAsync(3 * 3600_000)
  expect(notified()?.title).toBe('晨光序曲')

  // Closes the sheet, which brings the card's own buttons back within reach.
  QvNavigator.pop()
  await button('暂停').click()
  await button('播放').click()
  await plays(news)
  expect(session.listening?.url).toMatch(/live\.mp3$/)
})

test('the title and the rows follow the clock, the title also while the app is hidden', async () => {
  // The isLive flags stay as they were in the first programme, so the later titles can come only
  // from comparing the times with the clock.
  const rows = [
    { menu_id: 1, menu_name: '早间', start_hhmi: '08:00', end_hhmi: '09:00', isLive: 1 },
    { menu_id: 2, menu_name: '午间', start_hhmi: '09:00', end_hhmi: '09:05', isLive: 2 },
    { menu_id: 3, menu_name: '戏曲', start_hhmi: '09:05', end_hhmi: '12:00', isLive: 2 },
  ]
  const station = {
    channel_id: 1,
    channel_name: '台',
    channel_media_url: `${location.origin}/api/sounds/radio/stage/live.mp3`,
  }
  vi.spyOn(QvHttp, 'get').mockResolvedValue({ data: { list: [{ ...station, menu_list: rows }] } })
  fakeClock()
  // Seconds keep their present value, so the start is somewhere in 08:58. Three minutes later it
  // is 09:01 or just after, within 午间; five more lead past 09:05 into 戏曲.
  vi.setSystemTime(new Date().setHours(8, 58))
  await openRadio()
  await plays('1')
  expect(notified()?.title).toBe('早间')
  await vi.advanceTimersByTimeAsync(3 * 60_000)
  await expect.element(button(/午间.*收听中/)).toBeVisible()
  await expect.element(button(/早间.*已结束/)).toBeVisible()
  expect(notified()?.title).toBe('午间')
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.advanceTimersByTimeAsync(5 * 60_000)
  expect(notified()?.title).toBe('戏曲')
})

test('a guest reserves and cancels; a second tap on the day changes nothing', async () => {
  await openRadio(music)
  // Two quick taps must open one sheet, which the count of dialogs confirms below.
  await tapTwice(button('完整节目单'))
  await button('明天').click()
  expect(sheet.elements()).toHaveLength(1)
  await sheet.getByText('预约', { exact: true }).first().click()
  await vi.waitFor(() => expect(QvStorage.get('live_radio_reserved', 'texts')).toHaveLength(1))
  // The day is already chosen; tapping it again must keep both the list and the reservation just
  // made.
  await button('明天').click()
  expect(sheet.getByText('已预约').query()).not.toBeNull()
  await sheet.getByText('已预约').click()
  await vi.waitFor(() => expect(QvStorage.get('live_radio_reserved', 'texts')).toEqual([]))
})

test('the silence is told once for each start, and only to those who look', async () => {
  const hint = page.getByText('暂未听到声音，请检查网络后重试')
  // Moves to a tab, lets eight seconds pass and waits for a frame, so the page has been drawn
  // before anyone looks.
  const waitOn = (tab: number) => {
    QvNavigator.mainTabIndex = tab
    return vi.advanceTimersByTimeAsync(8000).then(nextFrame)
  }
  fakeClock()
  await openRadio(late)
  // The time runs out while the user is elsewhere, so nothing may be shown yet.
  await waitOn(0)
  expect(hint.query()).toBeNull()
  await waitOn(watchTab)
  await expect.element(hint).toBeInTheDocument()
  await waitOn(0)
  await expect.element(hint).not.toBeInTheDocument()
  // The same wait on this tab brought the hint before; now it has been told and must not return.
  await waitOn(watchTab)
  expect(hint.query()).toBeNull()
})
