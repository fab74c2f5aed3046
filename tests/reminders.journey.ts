/*
 * Checks reminders, the permission for them and push, with a real service worker where
 * notifications have to appear. What an earlier run would have left is written into the page's
 * storage before the app starts. The first test moves the page's clock instead of waiting, and
 * acts inside the worker, because the system's notifications lie outside the page. The other two
 * watch that nothing is asked or registered too early.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

const patience = { timeout: 30_000 }

const store = (page: Page, values: Record<string, unknown>) =>
  page.addInitScript((values) => {
    // The script runs in frames as well, but the values belong to the app's own page.
    if (top !== self) return
    for (const [key, value] of Object.entries(values))
      localStorage.setItem(`tidewell.${key}`, JSON.stringify(JSON.stringify(value)))
  }, values)

const shown = (page: Page) =>
  page.evaluate(async () => {
    const notifications = await (await navigator.serviceWorker.ready).getNotifications()
    return notifications.map(({ title, body }) => `${title}：${body}`)
  })

test('a reservation of an earlier run is reminded of, and a tap opens its programme, also once the app was left', async () => {
  const times = { startsAt: '2031-03-07T19:30:00.000', endsAt: '2031-03-07T20:00:00.000' }
  const { page } = await openApp({
    serviceWorkers: 'allow',
    permissions: ['notifications'],
    async before(page) {
      await page.clock.install({ time: '2031-03-07T19:00:00+08:00' })
      await page.addInitScript(`if (top === self) localStorage.setItem('tidewell.token', '"mock-viewer"')`)
      await store(page, { mine_appointments: [{ id: 'tv_1', contentId: '1', title: '晚间新闻', ...times }] })
    },
  })
  await page.getByRole('button', { name: '我的', exact: true }).click()
  expect(await shown(page)).toEqual([])
  // The clock may jump only when the app has settled, since a timer set afterwards would count
  // from the later time.
  await page.waitForLoadState('networkidle')
  // From 19:00 to 19:25. Every look then adds ten seconds, so about 30 looks reach the beginning
  // at 19:30, which takes some 15 of the 30 seconds allowed.
  await page.clock.fastForward('25:00')
  const shownLater = async () => {
    await page.clock.fastForward('00:10')
    return shown(page)
  }
  // A busy machine may set the reminder only now, for the programme's beginning.
  await expect
    .poll(shownLater, { ...patience, interval: 500 })
    .toEqual(['预约提醒：你预约的「晚间新闻」将于 19:30 开始'])

  // Tells the worker of a tap on the first notification. `payload` is left undeclared and so
  // becomes a global of the worker, where the later notification finds it.
  const tap = () =>
    page.context().serviceWorkers()[0]!.evaluate(`registration.getNotifications().then(([notification]) => {
      payload = notification.data
      dispatchEvent(new NotificationEvent('notificationclick', { notification }))
    })`)
  const programme = page.locator('[data-route="/live-program"]').getByText('晚间新闻').first()
  await tap()
  await expect.poll(() => shown(page), patience).toEqual([])
  await programme.waitFor()
  // Once the tap has been followed, no trace of it may stay in the cache.
  expect(await page.evaluate(() => caches.match('/notification-tap'))).toBeUndefined()

  await systemBack(page)
  await page.getByRole('button', { name: '首页', exact: true }).click()
  await systemBack(page)
  await systemBack(page)
  await page.getByText('Tidewell 已关闭').waitFor()
  // The programme's notification went with the first tap, so another one with the same data takes
  // its place, now that the app is closed.
  await page.context().serviceWorkers()[0]!.evaluate(`registration.showNotification('', { data: payload })`)
  await tap()
  await programme.waitFor(patience)
})

test('the permission is asked for at the first tap on the home page, not before', async () => {
  const { page } = await openApp({
    // The permission stays undecided and the question is never answered, so the count shows how
    // often it was asked.
    before: (page) =>
      page.addInitScript(`asked = 0
        Object.defineProperty(Notification, 'permission', { value: 'default' })
        Notification.requestPermission = () => new Promise(() => asked++)`),
  })
  await page.getByRole('tab').first().waitFor()
  // Without this wait, a count of 0 might just mean that the home page isn't ready yet.
  await page.waitForFunction(() => performance.getEntriesByName('home-interactive').length)
  expect(await page.evaluate('asked')).toBe(0)
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await expect.poll(() => page.evaluate('asked'), patience).toBe(1)
})

test('push is registered after the consent, and stays stopped while the notices are off', async () => {
  const { page, studio } = await openApp({
    firstStart: true,
    before: (page) => store(page, { message_notice_categories: {} }),
  })
  // Can still be set after the start, because nothing registers before the consent.
  studio.settings.push = { idAfter: 500 }
  const devices = async () => (await fetch(`${studio.address}/studio/push`)).json()
  const agree = page.getByRole('button', { name: /^同意/ })
  await agree.waitFor()
  expect(await devices()).toEqual([])
  // Listens before the tap, so that the line in the console isn't missed.
  const registered = page.waitForEvent('console', (line) => /Registration ID \w+/.test(line.text()))
  await agree.click()
  await registered
  await expect.poll(devices, patience).toMatchObject([{ channel: 'developer-default', receiving: false }])
})
