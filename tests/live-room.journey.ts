/*
 * Plays through a live room that is entered from a banner on the home page. The studio's settings
 * are changed while a test runs, to fail one request, hurry the chat or put off the start, and the
 * effect is read from the page. What the room holds is counted from outside, by its sockets, video
 * elements and requests, so that leaving it can be shown to end them.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { onlyLiveBanner } from './live-banner.ts'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

async function phoneWithBanner(id: string) {
  const { page, studio } = await openApp({ troubles: [onlyLiveBanner(id)] })
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  // Neither a missing video nor a time of 0 is truthy, so this waits until playback has moved on.
  const plays = () => page.waitForFunction(() => document.querySelector('video')?.currentTime)
  return { page, studio, button, plays, enter: () => page.getByText('进入直播间').first().click() }
}

test('a guest signs in to send, retries a failed line, reads back while others talk, and leaves nothing running', async () => {
  const { page, studio, button, plays, enter } = await phoneWithBanner('7002')
  const sockets = new Set()
  // `on` returns the socket itself, so one line adds it and arranges its removal; the set holds
  // those open now.
  page.on('websocket', (socket) => sockets.add(socket.on('close', () => sockets.delete(socket))))
  const chat = page.getByRole('log')
  // Pixels hidden below the view: a list 2000 high in a window of 600, scrolled to 1400, gives 0.
  const fromEnd = () => chat.evaluate((list) => list.scrollHeight - list.clientHeight - list.scrollTop)
  studio.settings.troubles.push({ path: '/vrk-web/live/sendChatMessage', cut: true, times: 1 })
  await enter()
  await plays()

  await page.getByPlaceholder('说点什么…').fill('<b>加油</b>')
  await button('发送').tap()
  await signInAsSample(page)
  await page.getByText('发送失败，点击重试').click()
  await chat.getByText(/发送/).waitFor({ state: 'detached' })

  studio.settings.chatInterval = 50
  await chat.getByText('Hello from').first().waitFor()
  // Leaves enough above for the wheel's 600 pixels, so that scrolling up really gets away from the
  // end.
  await page.waitForFunction(() => document.querySelector('[role=log]')!.scrollTop > 1000)
  await chat.hover()
  await expect.poll(() => page.mouse.wheel(0, -600).then(() => button('有新消息').isVisible())).toBe(true)
  studio.settings.chatInterval = 0
  expect(await fromEnd()).toBeGreaterThan(48)
  await button('有新消息').click()
  await expect.poll(fromEnd).toBeLessThan(2)
  // Shows two things: the markup was taken as plain text, and the retry didn't leave a second copy
  // of the line.
  expect(await chat.getByText('<b>加油</b>').count()).toBe(1)

  await button('全屏').click()
  await page.waitForFunction(() => document.fullscreenElement)
  await systemBack(page)
  await page.waitForFunction(() => !document.fullscreenElement)
  // The back key left full screen but not the room, whose socket is still open.
  expect(sockets.size).toBe(1)
  await button('返回').click()
  await expect
    .poll(async () => [sockets.size, await page.locator('video').count()], { timeout: 8000 })
    .toEqual([0, 0])
})

test('a room that failed to load is tried again, counts down, plays, and hears of its audience until it is left', async () => {
  const { page, studio, button, plays, enter } = await phoneWithBanner('7003')
  let beats = 0
  page.on('request', (request) => (beats += Number(request.url().includes('watching-live'))))
  studio.settings.liveStartsIn = 3000
  studio.settings.troubles.push({ path: '/vrk-web/live/get-live-detail', body: '<html>', times: 1 })
  // Installed before the room is entered, so that the room's timers are set on the clock that the
  // test moves.
  await page.clock.install()
  await enter()
  await page.getByText('加载失败，请重试').waitFor()
  await button('重试').click()
  await page.getByRole('timer').waitFor()
  await plays()

  await page.getByRole('tab', { name: '直播简介' }).click()
  await page.clock.fastForward(15_000)
  await page.getByText(/^32\d\d 累计观看 · 1\d\d 在线$/).waitFor()
  await button('返回').click()
  await page.locator('video').waitFor({ state: 'detached' })
  const before = beats
  // Twice the 15 seconds that brought the new figures, so a timer left behind would have fired.
  // The tap afterwards gives its request time to be counted.
  await page.clock.fastForward(30_000)
  await button('我的').click()
  expect(beats).toBe(before)
})

test('on a grey day the room stays grey in full screen', async () => {
  const { page } = await openApp({
    troubles: [onlyLiveBanner('7002')],
    before: (page) =>
      page.route('**/apiConfig*', async (route) => {
        // Takes the real answer and turns just this switch on; the lazy match stops at the first
        // "false" or "0" after the key.
        const config = await (await route.fetch()).text()
        await route.fulfill({
          json: JSON.parse(config.replace(/("enable_grayscale".*?)"(false|0)"/, '$1"true"')),
        })
      }),
  })
  await page.getByText('进入直播间').first().click()
  await page.waitForFunction(() => document.querySelector('video')?.currentTime)
  await page.getByRole('button', { name: '全屏', exact: true }).press('Enter')
  await page.waitForFunction(() => document.fullscreenElement)
  const middle = async () => {
    const shot = await page.screenshot({ clip: { x: 0, y: 330, width: 375, height: 40 } })
    return (await sharp(shot).stats()).channels.map(({ mean }) => mean)
  }
  // The picture has come when the sky is bright.
  await expect.poll(async () => (await middle())[2], { timeout: 20_000 }).toBeGreaterThan(100)
  const [red, , blue] = await middle()
  // A blue sky in colour has far more blue than red. Precision 0 allows a difference of less than
  // 0.5.
  expect(red).toBeCloseTo(blue, 0)
})
