/*
 * Listens to the radio in the built app, once with the native engine and once with the browser's
 * own sound, and checks that failed lists can be loaded again. asTheSystem has to run before the
 * app does, as it replaces what the app will use for sounds and for the notification's buttons.
 * After that a test can press those buttons and ask with sounds what the page itself is playing.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

/**
 * Exists in the page alone, so only functions that are evaluated there may use it.
 */
declare const system: { audios: HTMLAudioElement[]; buttons: Record<string, () => void> }

/** Gives the test what the phone's system has: the page's sounds, and the buttons of its notification. */
const asTheSystem = (page: Page) =>
  page.addInitScript(() => {
    const system = { audios: [] as HTMLAudioElement[], buttons: {} as Record<string, unknown> }
    const Audio = new Proxy(window.Audio, {
      // The app gets a real sound, and the list remembers it. push returns the new length, so the
      // first sound makes it 1 and is read back from place 0.
      construct: (Real, [source]) => system.audios[system.audios.push(new Real(source)) - 1]!,
    })
    Object.assign(window, { system, Audio })
    // Keeps the latest handler of every button, so that the test can call it as the notification
    // would.
    navigator.mediaSession.setActionHandler = (action, handler) => void (system.buttons[action] = handler)
  })

async function openRadio(page: Page) {
  await page.getByRole('button', { name: '打开看电视' }).click()
  await page.getByRole('tab', { name: '听广播' }).click()
}

async function closeSheet(page: Page) {
  await page.goBack()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
}

/**
 * A sound that loops counts as silence. With the native engine the page itself plays nothing else;
 * in the browser it plays the radio.
 */
const sounds = (page: Page) =>
  page.evaluate(() =>
    system.audios.filter(({ paused }) => !paused).map(({ loop }) => (loop ? 'silence' : 'radio')),
  )

test.each([
  ['the native engine', 'silence'],
  ['the browser', 'radio'],
])('%s plays streams and replays, commanded by the notification', async (_, ownSound) => {
  const engines = new Set<unknown>()
  const { page } = await openApp({
    // An engine that takes three seconds to start is passed over.
    slowClock: ownSound === 'silence',
    async before(page) {
      await asTheSystem(page)
      // Cuts the connection to the engine before the app can use it, which leaves the browser to
      // play.
      if (ownSound === 'radio') await page.routeWebSocket('**/engine', (socket) => socket.close())
      page.on('websocket', (socket) => {
        // `on` returns the socket, so the set holds the engine connections that are open, and a
        // closing one removes itself.
        if (socket.url().endsWith('/engine')) engines.add(socket.on('close', () => engines.delete(socket)))
      })
    },
  })
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const says = (status: string) => page.getByRole('status').getByText(status).waitFor()
  await openRadio(page)
  await says('正在收听')
  expect(await sounds(page)).toEqual([ownSound])

  await page.evaluate(() => system.buttons.pause!())
  await says('已暂停')
  expect(await sounds(page)).toEqual([])
  await page.evaluate(() => system.buttons.play!())
  await says('正在收听')

  await button('交通广播').click()
  await says('正在收听')
  await button('完整节目单').click()
  await button('昨天').click()
  await page.getByRole('dialog').getByText('夜行人').click()
  await page.getByRole('dialog').getByText('收听中').waitFor()
  await closeSheet(page)

  await button('结束收听').click()
  // Ending must also let go of the engine, not just fall silent.
  await expect.poll(() => engines.size).toBe(0)
  expect(await sounds(page)).toEqual([])
})

test('stations and schedules that fail can be tried again, and saving a station signs in on the way', async () => {
  const failing = { path: '/vrk-web/tv/get_chanel_list', body: '<html>' }
  const { page, studio } = await openApp({ troubles: [failing] })
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await openRadio(page)
  await button('全省广播频率').waitFor()
  // The new list also ends the first failure. `times` limits this one to a single answer, so
  // trying again succeeds without another change here.
  studio.settings.troubles = [{ path: '/vrk-web/tv/get_menu_list_by_date', status: 500, times: 1 }]
  await button('全省广播频率').click()
  await button('完整节目单').click()
  await button('明天').click()
  await page.getByRole('dialog').getByText('加载失败，点击重试').click()
  await page.getByRole('dialog').getByText('夜航船').waitFor()
  await closeSheet(page)

  await button('收藏').click()
  await page.locator('[data-route="/login"]').waitFor()
  // The radio plays on under the login page. After signing in, the station is saved without a
  // second tap.
  expect(await page.evaluate(() => navigator.mediaSession.playbackState)).toBe('playing')
  await signInAsSample(page)
  await button('已收藏').waitFor()
})
