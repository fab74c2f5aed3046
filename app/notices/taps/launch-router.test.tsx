import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { nextFrame, showApp } from '../../../tests/show.tsx'
import { SelvoraApplySubmitRepository } from '../../account/application/submit-repository.ts'
import { rememberLoginUid } from '../../account/local-session.ts'
import type { LiveProgramPageArgs } from '../../content/open-live-program.ts'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { HomeEditionController } from '../../core/home-edition.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry } from '../../core/registry.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import type { MessageNotice } from '../../personal/notifications/message-notice.ts'
import { NotificationPayload } from '../../personal/notifications/notification-payload.ts'
import { MineAppointment } from '../../personal/reservations/mine-appointment.ts'
import { sampleAppointment } from '../../personal/reservations/sample-appointment.ts'
import { StoredAppointments } from '../../personal/reservations/stored-appointments.ts'
import { MessageInbox } from '../inbox/message-inbox.ts'
import { sampleNotices } from '../inbox/sample-notices.ts'
import { NotificationLaunchRouter } from './launch-router.ts'

const key = 'notification_launch_pending'
let router: NotificationLaunchRouter

const reminder = (changes: Partial<MessageNotice> = {}) =>
  NotificationPayload.encode({
    notice: { ...sampleNotices()[1]!, kind: 'appointment', target: 'live', businessId: '1', ...changes },
    actionId: 'body',
  })

const programmes = () =>
  QvNavigator.pages.flatMap(({ name, arguments: given }) =>
    name === '/live-program' ? [(given as LiveProgramPageArgs).program.title] : [],
  )

async function launch() {
  router.markLaunchReady()
  await nextFrame()
}

function focus(has: boolean) {
  vi.spyOn(document, 'hasFocus').mockReturnValue(has)
  dispatchEvent(new Event(has ? 'focus' : 'blur'))
}

beforeEach(async () => {
  await QvStorage.init()
  await QvToken.setToken(crypto.randomUUID())
  // Without a channel, as earlier versions stored it, it opens a page of its own.
  StoredAppointments.change(() => [
    new MineAppointment({ ...sampleAppointment('1', 4), channelId: undefined }),
  ])
  await showApp(
    ['/', '/login', '/live-program', '/selvora-hao-studio'].map((name) => ({ name, page: () => name })),
  )
  router = NotificationLaunchRouter.instance
  focus(true)
})
afterEach(() => {
  Registry.remove(NotificationLaunchRouter)
  vi.restoreAllMocks()
})

test('a tap waits for the launch, also through a restart, and marks its notice', async () => {
  await router.remember(reminder())
  expect(programmes()).toEqual([])
  Registry.remove(NotificationLaunchRouter)
  router = NotificationLaunchRouter.instance
  await launch()
  await expect.poll(programmes).toEqual(['晚间新闻'])
  expect(QvStorage.get(key, 'text')).toBeUndefined()
  expect(MessageInbox.ensure().unreadCount).toBe(2)
})

test('a tap that is delivered twice opens once and is not kept; its button is another tap', async () => {
  await launch()
  await router.remember(reminder())
  await router.remember(reminder())
  expect([programmes(), QvStorage.get(key, 'text')]).toEqual([['晚间新闻'], undefined])
  await router.remember(reminder(), 'open')
  expect(programmes()).toHaveLength(2)
})

test('a tap on an app behind opens when it comes forward, by its own words without a reservation', async () => {
  await launch()
  focus(false)
  await router.remember(reminder({ businessId: 'cancelled', bodyZh: '你预约的「夜航」' }))
  expect(programmes()).toEqual([])
  focus(true)
  await expect.poll(programmes).toEqual(['你预约的「夜航」'])
})

test.each([
  ['by now', -4],
  ['soon', 4],
])(
  'what is on television %s opens its channel, also beneath something unsent, which asks its question',
  async (_, minutes) => {
    StoredAppointments.change(() => [sampleAppointment('1', minutes)])
    const opened = () => {
      expect([QvNavigator.mainTabIndex, WatchEntryRequest.pendingTvChannelId]).toEqual([1, '1'])
      QvNavigator.home()
      WatchEntryRequest.pendingTvChannelId = undefined
    }
    HomeEditionController.showEnglish()
    await launch()
    await router.remember(reminder())
    expect([HomeEditionController.edition, QvNavigator.pages.length]).toEqual(['zh', 1])
    opened()

    void QvNavigator.pushPage('half a tip')
    const writing = QvNavigator.top!
    const ask = vi.fn(() => true)
    writing.watchWriting(() => true)
    writing.guard(ask)
    await router.remember(reminder(), 'open')
    opened()
    expect([ask.mock.calls.length, QvNavigator.top]).toEqual([1, writing])
  },
)

test('a declined sign-in drops its tap, and one that came meanwhile is next', async () => {
  await QvToken.clearToken()
  await launch()
  void router.remember(reminder({ id: 'first', businessId: 'other' }))
  await expect.poll(() => QvNavigator.currentRoute).toBe('/login')
  await router.remember(reminder())
  await QvToken.setToken('signed-in-elsewhere')
  QvNavigator.pop()
  await expect.poll(programmes).toEqual(['晚间新闻'])
})

test('what is no reminder is neither kept nor opened', async () => {
  await QvStorage.set(key, '{broken')
  await launch()
  await expect.poll(() => QvStorage.get(key, 'text')).toBeUndefined()
  await router.remember(reminder({ kind: 'system' }))
  expect([QvNavigator.pages.length, QvStorage.get(key, 'text')]).toEqual([1, undefined])
})

test.each([
  ['reply', true, '您预约的直播即将开始'],
  ['manage', false, '您预约的直播即将开始'],
  ['manage', true, '/selvora-hao-studio'],
  ['none', true, '/live-program'],
] as const)('the target %s (creator: %s) shows %s', async (target, isCreator, shown) => {
  await rememberLoginUid(crypto.randomUUID())
  if (isCreator) await SelvoraApplySubmitRepository.fetchCurrent(true)
  await launch()
  await router.remember(reminder({ target }))
  await expect.element(page.getByText(shown)).toBeVisible()
})
