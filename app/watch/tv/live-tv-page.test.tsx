import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { WatchEntryRequest, watchTab } from '../../content/watch-entry-request.ts'
import { QvDate } from '../../core/formats/date.ts'
import { dayOf } from '../../core/formats/days.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry } from '../../core/registry.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { AudibleSource } from '../../media/audible-source.ts'
import { LiveTab } from '../live-tab.tsx'
import { LiveTvRepository } from './live-tv-repository.ts'
import { TvPlaybackSession } from './session/tv-playback-session.ts'

const [sports, documentaries, silent] = ['8', '10', '12']

const session = () => Registry.ensure(TvPlaybackSession)
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const sheet = page.getByRole('dialog')
const dayChip = (day: Date) => button(new RegExp(` ${day.getMonth() + 1}/${day.getDate()}$`))
const sees = (words: string) =>
  expect.element(page.getByText(words, { exact: true }).first(), { timeout: 8000 }).toBeVisible()
const isTitled = (name: string) =>
  expect.element(page.getByRole('heading', { name, exact: true })).toBeVisible()
const plays = (channelId: string, mediaKind = 'live') =>
  vi.waitFor(() => {
    const { phase, source, mediaKind: kind } = session().player
    expect([phase, source?.channelId, kind]).toEqual(['playing', channelId, mediaKind])
  }, 20_000)

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  QvNavigator.mainTabIndex = watchTab
})
afterEach(() => {
  session().stop()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

async function openTv(channelId = '') {
  WatchEntryRequest.openTv(channelId)
  await show(<LiveTab />)
  await sees('节目单')
}

/** The clock goes on from this time of today. */
function setClock(hours: number, minutes: number, seconds = 0) {
  const now = new Date().setHours(hours, minutes, seconds)
  vi.useFakeTimers({ now, shouldAdvanceTime: true, toFake: ['Date', 'setTimeout', 'clearTimeout'] })
}

/** Leaves the card on a day on which all is past, or all to come. */
async function browse(later: number) {
  await button('节目单').click()
  await dayChip(dayOf(new Date(), later)).click()
  await expect.element(sheet.getByRole('listitem').first(), { timeout: 8000 }).toBeInTheDocument()
  await sheet.getByRole('button', { name: '关闭' }).click()
  await expect.element(sheet).not.toBeInTheDocument()
}

test('a swipe, a logo and a request change the channel; one without a stream stops the picture', async () => {
  await openTv('unknown')
  await plays('1')
  expect(WatchEntryRequest.pendingTvChannelId).toBeUndefined()
  const finger = await touch(300, 180)
  await finger.move(-240, 0)
  await finger.lift()
  await plays('2')

  WatchEntryRequest.openTv(silent)
  await sees('暂无直播信号')
  expect(session().displayMode).toBe('stopped')
  await button('Selvora卫视').click()
  await plays('1')
  await expect.poll(() => page.getByTestId('tv-live-carousel').element().scrollLeft).toBe(0)
})

test('a channel that is chosen while a swipe still settles wins, and its card comes to the middle', async () => {
  await openTv()
  const carousel = page.getByTestId('tv-live-carousel').element()
  const chosen = new Promise<void>((done) => {
    carousel.addEventListener('scroll', function choose() {
      if (carousel.scrollLeft < 0.6 * carousel.clientWidth) return
      carousel.removeEventListener('scroll', choose)
      setTimeout(() => done(WatchEntryRequest.openTv('1')))
    })
  })
  await (await touch(300, 180)).flick(-120, 0)
  await chosen
  await new Promise((done) => setTimeout(done, 600))
  expect([carousel.scrollLeft, session().player.source?.channelId]).toEqual([0, '1'])
})

test('another page or video stops the television; coming back or its play button starts it again', async () => {
  await openTv()
  await plays('1')
  await page.getByRole('tab', { name: '全景VR' }).click()
  expect(session().displayMode).toBe('stopped')
  await page.getByRole('tab', { name: '看电视' }).click()
  await plays('1')
  await AudibleSource.claim()
  await button('播放').click()
  await plays('1')
})

test('a blackout begins and ends by the clock, and nothing plays through it', async () => {
  setClock(10, 2)
  await openTv(sports)
  await plays(sports)
  await isTitled('体坛快讯')
  vi.setSystemTime(new Date().setHours(10, 4, 1))
  vi.advanceTimersByTime(120_000)
  await isTitled('国际联赛集锦')
  await expect.element(page.getByAltText(/版权/)).toBeVisible()
  session().player.engine.play()
  session().player.retry()
  expect(session().player.engine.wantsToPlay).toBe(false)

  vi.advanceTimersByTime(62_000)
  await plays(sports)
  await isTitled('浪尖上的人')
})

test('after midnight the new day’s schedules are fetched, and take the place of what tomorrow showed', async () => {
  setClock(23, 59)
  await openTv(silent)
  await browse(1)
  const fetched = vi.spyOn(LiveTvRepository, 'fetchChannels')
  vi.advanceTimersByTime(91_000)
  await vi.waitFor(() => expect(fetched).toHaveResolvedTimes(1))
  await isTitled('教育频道 · 编排节目单')
  await button('全天时段 >').click()
  await sees(QvDate.formatDateTime(new Date(), 'yyyy-MM-dd'))
  expect(fetched).toHaveBeenCalledTimes(1)
})

test('a replay is kept on return, and one that can’t be played only pauses live', async () => {
  setClock(0, 30)
  await openTv(documentaries)
  await plays(documentaries)
  await browse(-1)
  await expect.element(button(/^03:30/)).toBeDisabled()
  await button(/^01:00/).click()
  await sees('回看加载失败')
  expect(session().player.phase).toBe('paused')
  await button('返回直播').click()
  await plays(documentaries)

  await button(/^00:00/).click()
  await plays(documentaries, 'replay')
  QvNavigator.mainTabIndex = 0
  expect(session().player.wantsToPlay).toBe(false)
  QvNavigator.mainTabIndex = watchTab
  await sees('回放中')
  await plays(documentaries, 'replay')
  WatchEntryRequest.openTv(documentaries)
  await expect.element(page.getByText('回放中')).not.toBeInTheDocument()
})

test('a sheet that is closed while it loads leaves the card on the day that was picked', async () => {
  await openTv(silent)
  const tomorrow = dayOf(new Date(), 1)
  await button('节目单').click()
  await expect.element(sheet.getByRole('listitem').first(), { timeout: 8000 }).toBeInTheDocument()
  await expect.element(dayChip(tomorrow)).toBeInTheDocument()
  const chip = dayChip(tomorrow).element() as HTMLElement
  chip.click()
  QvNavigator.maybePop()
  await expect.element(sheet).not.toBeInTheDocument()

  await button(/^00:00.*预约$/).click()
  await sees('已预约')
  expect(QvStorage.get('live_tv_reserved', 'texts')).toEqual([
    `12${QvDate.formatDateTime(tomorrow, 'yyyyMMdd')}000`,
  ])
})

test('a long day opens at the programme on air, and back closes a programme’s details first', async () => {
  await openTv(sports)
  await button('节目单').click()
  await vi.waitFor(() => expect(sheet.element().querySelectorAll('li')).toHaveLength(384))
  const onAir = page.elementLocator(sheet.element().querySelector('li[aria-current=true]')!)
  await expect.element(onAir).toBeInViewport()
  await onAir.getByRole('button', { name: '更多' }).click()
  await page.getByText('节目详情').click()
  const details = page.getByRole('heading', { name: '节目详情' })
  await expect.element(details).toBeVisible()
  QvNavigator.maybePop()
  await expect.element(details).not.toBeInTheDocument()
  await expect.element(onAir).toBeVisible()
})
