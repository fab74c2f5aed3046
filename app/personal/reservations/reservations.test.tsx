/*
 * Runs the reservation store together with its reminders, the notice switch and notification taps
 * in a browser page whose clock, permission, worker registration and downloads are replaced. The
 * time starts at 19:00 on 7 March 2026, and sample programmes start so many minutes from then.
 * Notifications land in `shown` and file names in `downloads`, which the tests read back after
 * moving the clock. The stores belong to their modules and outlive a test, so the hooks have to
 * empty and reset them.
 */
import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { QvToast } from '../../core/screen/toast.ts'
import { QvStorage } from '../../core/storage.ts'
import { waitingTap } from '../../phone/worker/messages.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { LocalNotificationService } from '../notifications/local-notification-service.ts'
import { MessageNoticeController } from '../notifications/message-notice-controller.ts'
import { allCategories, NoticeCategoryPrefs } from '../notifications/notice-categories.ts'
import { NotificationPayload } from '../notifications/notification-payload.ts'
import { AppointmentReminderService } from './appointment-reminders.ts'
import { MineAppointmentRepository as Store } from './appointment-repository.ts'
import { formatMineAppointmentTime, MineAppointment } from './mine-appointment.ts'
import { sampleAppointment as programme } from './sample-appointment.ts'

const key = 'mine_appointments'
/**
 * Takes fractions too: 4.9 is 294 000 ms. The async variant also lets promises settle between the
 * timers that it fires.
 */
const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000)

// The browser's side: its permission, the notifications on its screen and its downloads.
const browser = { permission: 'granted', requestPermission: vi.fn<() => Promise<unknown>>() }
/**
 * Keyed by tag, so a notification with a tag already in use replaces the earlier one, as it does
 * on a real screen.
 */
const shown = new Map<string, NotificationOptions>()
const registration = {
  active: {},
  showNotification: async (_: string, options: NotificationOptions) => void shown.set(options.tag!, options),
  // Answers one entry for whatever tag is asked, shown or not; closing one that isn't there
  // changes nothing.
  getNotifications: async ({ tag }: { tag: string }) => [{ close: () => shown.delete(tag) }],
} as unknown as ServiceWorkerRegistration
const bodies = () => [...shown.values()].map(({ body }) => body)
const downloads: string[] = []
// As beside the broadcaster's own server.
document.querySelector('meta[name="tidewell-studio"]')?.remove()

beforeEach(async () => {
  // Months count from zero, so 2 is March. The date is local, which keeps texts such as 19:10 the
  // same in every time zone. Only the three named functions are faked.
  vi.useFakeTimers({ now: new Date(2026, 2, 7, 19), toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  vi.stubEnv('DEV', false)
  vi.stubGlobal('Notification', Object.assign(browser, { permission: 'granted' }))
  // By default the prompt is never answered. A test that needs an answer sets its own.
  browser.requestPermission.mockReset().mockReturnValue(new Promise(() => {}))
  vi.spyOn(navigator.userActivation, 'isActive', 'get').mockReturnValue(true)
  vi.spyOn(navigator.serviceWorker, 'register').mockResolvedValue(registration)
  vi.spyOn(navigator.serviceWorker, 'getRegistration').mockResolvedValue(registration)
  // A plain function, because an arrow function would not get the clicked link as `this`. The
  // link's `download` holds the file name, and no real download begins.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    downloads.push(this.download)
  })
  await QvStorage.init()
  // Tests below change the categories, so each one starts with all of them on.
  NoticeCategoryPrefs.choose(allCategories(true))
})

afterEach(async () => {
  // The order counts: reminders are cancelled while the cached list still names them, then the
  // stored rows go, and a last minute passes on the fake clock before real time returns.
  await AppointmentReminderService.cancelAll(Store.debugAllCached)
  await QvStorage.remove(key)
  await minutes(1)
  shown.clear()
  downloads.length = 0
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** Lets the store's short waits pass. */
async function done<T>(work: Promise<T>) {
  // The work has begun before this call. Awaiting it straight away could hang, since a wait on the
  // fake clock ends only when that clock is moved.
  await vi.advanceTimersByTimeAsync(200)
  return work
}

test('a reservation is stored, marked, put in a calendar file and reminded of; cancelling takes it all away', async () => {
  const marks = vi.fn()
  Store.registerSource('tv', marks)
  const seen: boolean[] = []
  // MobX runs this once at the start and again when the answer changes: false at first, true after
  // the upsert, false after the cancelling.
  const stop = autorun(() => seen.push(Store.isReserved('a b')))
  await done(Store.upsert(programme('a b', 10)))
  // The space of the content id becomes an underscore in the stored id, and the start is written
  // as local time without a zone.
  expect(JSON.parse(QvStorage.get(key, 'text')!)).toMatchObject([
    { id: 'tv_a_b', startsAt: '2026-03-07T19:10:00.000', source: 'tv', liveUrl: null },
  ])
  expect(downloads).toEqual(['tidewell_tv_a_b.ics'])
  expect(QvToast.current?.text).toBe('已生成日历文件，请打开以加入日历')

  // The reminder is due five minutes before 19:10, at 300 s. `done` has already moved the clock by
  // 0.2 s, so this stops at 294.2 s and the next step reaches 300.2 s.
  await minutes(4.9)
  expect(bodies()).toEqual([])
  await minutes(0.1)
  expect(bodies()).toEqual(['你预约的「晚间新闻」将于 19:10 开始'])
  const payload = NotificationPayload.decode([...shown.values()][0]!.data, 'open')!
  expect(payload.notice).toMatchObject({ kind: 'appointment', businessId: 'a b', quoteZh: 'Selvora卫视' })
  expect(NotificationPayload.tapKey(payload)).toBe('appt_remind_tv_a_b|open')

  // Takes the source's own content id, not the stored `tv_a_b`.
  await done(Store.cancelByContentId('a b'))
  stop()
  expect(bodies()).toEqual([])
  expect(QvStorage.get('appointment_calendar_events', 'text')).toBe('{}')
  expect(marks.mock.calls).toEqual([
    ['a b', true],
    ['a b', false],
  ])
  expect(seen).toEqual([false, true, false])
})

test('a reservation from another source takes over the old one’s id, reminder and place', async () => {
  const [tv, live] = [vi.fn(), vi.fn()]
  Store.registerSource('tv', tv)
  Store.registerSource('live', live)
  await Store.upsert(programme('7', 20))
  // Started at 18:00 and is long over. It stands behind `7` so that the check below shows the
  // replacement keeping the first place.
  await Store.upsert(programme('8', -60))
  await Store.upsert(
    MineAppointment.fromLiveProgram({
      id: '7',
      title: '开港',
      cover: '',
      source: '',
      playStatus: 'upcoming',
    }),
  )
  expect(Store.debugAllCached).toMatchObject([{ id: 'tv_7', source: 'live', title: '开港' }, { id: 'tv_8' }])
  // The former source is told that its programme is no longer reserved, so that its mark goes out.
  expect(tv).toHaveBeenLastCalledWith('7', false)
  // The new reservation is expected to start at 20:00, so its reminder falls at 19:55, 55 minutes
  // from now.
  await minutes(55)
  expect(bodies()).toEqual(['你预约的「开港」将于 20:00 开始'])
  // A set, because the same file may be saved more than once; what matters is that the name stays
  // with the old id.
  expect(new Set(downloads)).toEqual(new Set(['tidewell_tv_7.ics']))
  await done(Store.cancel('tv_7'))
  expect(bodies()).toEqual([])

  await Store.cancelByContentId('unknown')
  // With no reservation to name a source, both are told.
  for (const mark of [tv, live]) expect(mark).toHaveBeenLastCalledWith('unknown', false)
})

test('what another tab stored is kept, what it cancelled reminds nobody, and what is broken goes', async () => {
  await Store.upsert(programme('mine', 10))
  const theirs = programme('theirs', 90).toJson()
  // Overwrites the rows behind the store's back, as another tab would. `mine` is missing from
  // them, one row lacks its end and one is no object; the next upsert has to start from this and
  // not from its cache.
  await QvStorage.set(key, JSON.stringify([theirs, { ...theirs, id: 'broken', endsAt: null }, 5]))
  await Store.upsert(programme('next', 90))
  expect(JSON.parse(QvStorage.get(key, 'text')!)).toMatchObject([{ id: 'tv_theirs' }, { id: 'tv_next' }])
  // `mine` would have been due at 19:05. The other two start at 20:30, so they are silent this
  // early anyway.
  await minutes(10)
  expect(bodies()).toEqual([])
})

test('a reservation that a full storage refuses holds for this run', async () => {
  // Stays in force during the cancelling too, so neither answer below can come from
  // `localStorage`.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  await done(Store.upsert(programme('1', 10)))
  expect(Store.isReserved('1')).toBe(true)
  await done(Store.cancel('tv_1'))
  expect(Store.isReserved('1')).toBe(false)
})

test('the list has what is on air, then what comes, then what ended last', async () => {
  // Minutes from 19:00, deliberately unsorted, each programme lasting 30. So 785 gives 08:05
  // tomorrow, 3000 gives 21:00 on 9 March, and `just_over` ends at 19:00.
  const starts = { long_ago: -300, tomorrow: 785, now: 0, soon: 60, just_over: -30, later: 3000 }
  for (const [id, start] of Object.entries(starts)) await Store.upsert(programme(id, start))
  const all = await done(Store.fetch('all'))
  expect(all.map((each) => `${each.status} ${formatMineAppointmentTime(each)}`)).toEqual([
    'live 今天 19:00 – 19:30',
    'upcoming 今天 20:00',
    'upcoming 明天 08:05',
    'upcoming 3月9日 21:00',
    'ended 今天 18:30',
    'ended 今天 14:00',
  ])
  // The one on air doesn't count as upcoming.
  expect(await done(Store.fetch('upcoming'))).toHaveLength(3)
})

test('a late reservation is reminded at its start, a started one never, and a far one not too early', async () => {
  // Five minutes before 19:03 is already past, so the start itself is the moment.
  await Store.upsert(programme('late', 3, { title: '快' }))
  await Store.upsert(programme('begun', -1))
  // Thirty days are 2 592 000 000 ms, more than the 2 147 483 647 that `setTimeout` can hold; a
  // longer delay would fire at once.
  await Store.upsert(programme('far', 30 * 24 * 60))
  await minutes(2.9)
  expect(bodies()).toEqual([])
  await minutes(0.1)
  expect(bodies()).toEqual(['你预约的「快」将于 19:03 开始'])
})

test('a phone that slept is reminded on waking, but not of what is over', async () => {
  await Store.upsert(programme('over', 10))
  await Store.upsert(programme('next', 122, { title: '夜航' }))
  await minutes(1)
  // Moves the date without firing timers, like a sleeping phone. Both reminders, due at 19:05 and
  // 20:57, were missed; `over` ended at 19:40, while `next` still lies two minutes ahead.
  vi.setSystemTime(new Date(2026, 2, 7, 21))
  dispatchEvent(new Event('pagehide'))
  await vi.advanceTimersByTimeAsync(0)
  expect(bodies()).toEqual(['你预约的「夜航」将于 21:02 开始'])
})

test('an unanswered prompt holds nothing up, and a yes in the settings still brings the reminder', async () => {
  browser.permission = 'default'
  await done(Store.upsert(programme('1', 10)))
  expect(browser.requestPermission).toHaveBeenCalledOnce()
  expect(downloads).toHaveLength(1)
  // The prompt's promise is still open, so the reminder can't depend on its answer.
  browser.permission = 'granted'
  await minutes(5)
  expect(bodies()).toHaveLength(1)
})

test('the switch takes all reminders away, and brings them back', async () => {
  const notices = new MessageNoticeController()
  // Fails the test if the switch asks for a confirmation.
  const never = () => Promise.reject(new Error('no confirmation is due'))
  await Store.upsert(programme('1', 10))
  // The second call comes while the first is under way and is dropped; otherwise the two would
  // cancel each other out.
  expect(await Promise.all([notices.toggle(never), notices.toggle(never)])).toEqual(['success', 'ignored'])
  expect(QvStorage.get('message_notice_categories', 'text')).toBe(
    '{"news":false,"live":false,"interaction":false}',
  )
  await Store.upsert(programme('2', 10))
  // Passes 19:05, when both were due. Switched on again at 19:06, they are late, and four minutes
  // later, at their start, both have been shown.
  await minutes(6)
  expect([notices.showsOn, bodies()]).toEqual([false, []])
  expect(await notices.toggle(never)).toBe('success')
  await minutes(4)
  expect(bodies()).toHaveLength(2)
})

test.each([
  ['granted', 'success'],
  ['default', 'cancelled'],
  ['denied', 'cancelled'],
])('turning on asks for the permission; the answer %s gives %s', async (answer, outcome) => {
  const notices = new MessageNoticeController()
  browser.permission = 'default'
  // Sets the permission along with the answer, as a real prompt does.
  browser.requestPermission.mockImplementation(async () => (browser.permission = answer))
  await notices.refresh()
  expect(await notices.toggle(async () => true)).toBe(outcome)
  expect(notices.showsOn).toBe(answer === 'granted')
})

test('after a refusal for good the switch says where the setting is, and doesn’t stay stuck', async () => {
  await show(null)
  const notices = new MessageNoticeController()
  const confirm = () => QvDialog.confirm('去设置', '需要在系统设置中允许通知后，才能接收消息。')
  browser.permission = 'denied'
  NoticeCategoryPrefs.choose(allCategories(false))
  expect(await notices.toggle(async () => false)).toBe('cancelled')
  for (const afterwards of ['denied', 'granted']) {
    // Not awaited yet: the toggle waits for the dialog that the next line answers.
    const toggled = notices.toggle(confirm)
    await page.getByText('去设置', { exact: true }).click()
    expect(await toggled).toBe('pendingSettings')
    // While the hint about the settings is open, further taps on the switch do nothing.
    expect(await notices.toggle(confirm)).toBe('ignored')
    browser.permission = afterwards
    await page.getByText('知道了').click()
    await expect.poll(() => notices.pendingSettings || notices.busy).toBe(false)
    expect(notices.showsOn).toBe(afterwards === 'granted')
    // A dialog still on its way out would give the next round two matches for the same text.
    await expect.poll(() => page.getByText(/^(知道了|去设置)$/).elements()).toEqual([])
  }
})

test('the home page asks once in a run, and remembers no answer that isn’t final', async () => {
  browser.permission = 'default'
  // The answer of a prompt that was closed without a choice. Since nothing is stored, a later run
  // may ask again.
  browser.requestPermission.mockResolvedValue('default')
  await LocalNotificationService.requestOnFirstHome()
  await LocalNotificationService.requestOnFirstHome()
  expect(browser.requestPermission).toHaveBeenCalledOnce()
  expect(QvStorage.get('notification_permission_asked', 'boolean')).toBeUndefined()
})

test('a tap that started the app is handed over once, and so is each later one', async () => {
  const cache = await caches.open(waitingTap.cache)
  // Written to one path, so a newer tap replaces one that is still waiting.
  const tap = (payload: string) => cache.put(waitingTap.path, Response.json({ payload, actionId: 'open' }))
  const tell = () =>
    navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data: waitingTap.message }))
  const taps: string[] = []
  await tap('first')
  LocalNotificationService.onTap((payload, actionId) => taps.push(`${payload} ${actionId}`))
  // The tap is already waiting when the handler is registered, and this message announces it
  // again.
  tell()
  await expect.poll(() => taps).toEqual(['first open'])
  await tap('second')
  tell()
  // A second delivery of the first tap would show up here too.
  await expect.poll(() => taps).toEqual(['first open', 'second open'])
})
