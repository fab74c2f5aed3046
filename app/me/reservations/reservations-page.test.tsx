import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { WatchEntryRequest, watchTab } from '../../content/watch-entry-request.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvStorage } from '../../core/storage.ts'
import { MineAppointmentRepository as Store } from '../../personal/reservations/appointment-repository.ts'
import { MineAppointment } from '../../personal/reservations/mine-appointment.ts'
import { sampleAppointment } from '../../personal/reservations/sample-appointment.ts'
import { StoredAppointments } from '../../personal/reservations/stored-appointments.ts'
import { MineAppointmentsPage } from './reservations-page.tsx'

/**
 * The minutes serve as the id as well as the start, so programmes in one test need different
 * minutes. The one at 60 is asked for as '60' and cancelled in the store as 'tv_60'.
 */
const programme = (title: string, minutes: number) => sampleAppointment(`${minutes}`, minutes, { title })
/** A dialog may still be closing beneath the next one. */
const tap = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click()
const choose = (name: string) => page.getByRole('tab', { name }).click()
const sees = (words: string) => expect.element(page.getByText(words, { exact: true }).last()).toBeVisible()
/**
 * Reads the cards in document order, so comparing the result also checks the sorting.
 */
const titles = () => [...document.querySelectorAll('article')].map((card) => card.ariaLabel)

async function open(...reserved: MineAppointment[]) {
  // Stored before the app is shown, so that the page's first load already finds them.
  StoredAppointments.change(() => reserved)
  await showApp([
    { name: '/', page: () => null },
    { name: '/live-program', page: () => '节目页' },
    { name: '/mine-appointments', page: MineAppointmentsPage },
  ])
  // Not awaited, so the test goes on while the page stands open.
  void QvNavigator.push('/mine-appointments')
}

beforeEach(async () => {
  await QvStorage.init()
  Store.debugFailKeys.clear()
  vi.useRealTimers()
})

test('each status has its tab and its answer to a tap', async () => {
  const replay = new MineAppointment({ ...programme('午间', -200), replayUrl: '/replay.mp4' })
  // Without a channel this live programme is not sent to the television tab, and as it has no
  // address either, a tap ends in the toast.
  const earlierVersions = new MineAppointment({ ...programme('晚间', -5), channelId: undefined })
  await open(programme('早间', -400), replay, programme('夜间', 60), earlierVersions)
  // The live one comes first, then the one still to come, then the ended ones with the latest
  // first: -200 minutes before -400.
  await expect.poll(titles).toEqual(['晚间', '夜间', '午间', '早间'])
  await tap('进入直播')
  await sees('暂无直播地址')
  await choose('待开始')
  await expect.poll(titles).toEqual(['夜间'])
  await choose('已结束')
  // A pattern, because the name of the large button holds the badge, channel and time besides the
  // title.
  await tap(/早间/)
  // Two matches: the line on the card and the toast that the tap brought up.
  await expect.poll(() => page.getByText('暂无回放').elements()).toHaveLength(2)
  await tap('观看回放')
  await sees('节目页')
})

// One programme is running and one has yet to begin; both lead to the channel.
test.each([-5, 4])(
  'a television programme is watched on its channel, %s minutes from now',
  async (minutes) => {
    await open(programme('晚间', minutes))
    await tap(/晚间/)
    expect([QvNavigator.mainTabIndex, WatchEntryRequest.pendingTvChannelId]).toEqual([watchTab, '1'])
  },
)

test.each([-5, 5])(
  'a 4K live that starts in %s minutes opens the room that the server knows',
  async (minutes) => {
    // The item says upcoming in both runs while its start lies five minutes before or after now.
    // The room opens either way.
    const startTime = new Date(Date.now() + minutes * 60_000)
    const item = {
      id: '4',
      title: '音乐会',
      coverUrl: '',
      source: '海风',
      status: 'upcoming' as const,
      startTime,
    }
    await open(MineAppointment.fromFourK(item))
    await page.getByText('音乐会').click()
    await sees('节目页')
    expect(QvNavigator.top!.arguments).toMatchObject({ program: { id: '4', category: 'live' } })
  },
)

test('cancelling asks first, keeps the card when it fails, and leads on from the empty page', async () => {
  await open(programme('夜间', 60))
  await tap('取消预约')
  // Declining closes the dialog and leaves the reservation as it was, so the same button can be
  // tapped again below.
  await tap('暂不取消')
  Store.debugFailKeys.add('cancel')
  await tap('取消预约')
  await tap('确认取消')
  await sees('取消失败，请重试')
  expect(Store.isReserved('60')).toBe(true)

  Store.debugFailKeys.clear()
  await tap('取消预约')
  await tap('确认取消')
  // The only reservation is gone, so the empty page under the first tab offers this button, which
  // leads back to the root and its watch tab.
  await tap('去看直播')
  expect([Store.isReserved('60'), QvNavigator.currentRoute, QvNavigator.mainTabIndex]).toEqual([
    false,
    '/',
    1,
  ])
})

test('a failed first load can be tried again, and a later failure leaves the list', async () => {
  // The 'load' key makes the first load fail and the 'refresh' key a later one, matching the two
  // ways in which Reservations fetches.
  Store.debugFailKeys.add('load')
  await open(programme('夜间', 60), programme('深夜', 90))
  await sees('加载失败，请重试')
  Store.debugFailKeys.delete('load')
  await tap('重试')
  await expect.poll(titles).toHaveLength(2)
  Store.debugFailKeys.add('refresh')
  // Cancelled in the store and not on the page, so only the page's own reaction can notice. Its
  // refresh fails, and both cards stay although one reservation is gone.
  await Store.cancel('tv_90')
  await sees('加载失败，请重试')
  expect(titles()).toHaveLength(2)
})

test('the list keeps its place through another tab and through a change made elsewhere', async () => {
  // The starts run from 60 to 71 minutes, so 'tv_71' below is the last of the twelve, and removing
  // it moves nothing above it.
  await open(...Array.from({ length: 12 }, (_, i) => programme(`节目${i}`, 60 + i)))
  await expect.poll(titles).toHaveLength(12)
  const scroller = () => document.querySelector('article')!.closest('[class*=scroll]')!
  scroller().scrollTop = 500
  await choose('已结束')
  await sees('暂无已结束的预约')
  await choose('全部')
  // Waits for cards before reading the position, because the scroller is found through the first
  // card.
  await expect.poll(() => titles().length && scroller().scrollTop).toBe(500)
  await Store.cancel('tv_71')
  await expect.poll(titles).toHaveLength(11)
  expect(scroller().scrollTop).toBe(500)
})

test('a return to the app brings the statuses up to date', async () => {
  await open(programme('夜间', 10))
  await sees('已预约')
  // The programme was ten minutes ahead; fifteen minutes later it has been running for five.
  vi.setSystemTime(Date.now() + 15 * 60_000)
  vi.spyOn(document, 'hasFocus').mockReturnValue(true)
  // Leaving and coming back are imitated with the page's own events.
  for (const type of ['pagehide', 'pageshow']) dispatchEvent(new Event(type))
  await sees('直播中')
})
