/*
 * Plays panoramas in the built app and judges them by what a viewer would see: the film's time,
 * the controls, and the colour of a small piece of the screen. The tests start from openCatalogue,
 * which leaves the page on the tab 全景VR, and open a film with play; plays then waits until it
 * really moves. The last test puts a film on a host of its own and watches whether the page takes
 * the gateway's detour.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { expect, onTestFinished, test, vi } from 'vitest'
import { panorama, replay } from '../studio/films/addresses.ts'
import { openApp, systemBack } from './running-app.ts'

// The only other hosts that a test can have are on this machine, where the gateway fetches nothing.
vi.mock('../gateway/local-network.ts', () => ({ isLocalAddress: () => false, publicLookup: undefined }))

// Without a graphics chip, each of the film's pictures takes its time.
vi.setConfig({ testTimeout: 120_000 })
const poll = <Value>(read: () => Promise<Value>) => expect.poll(read, { timeout: 20_000 })

async function openCatalogue() {
  const app = await openApp()
  onTestFinished(() => app.page.close())
  // Waits until the studio has delivered the whole film once. Whatever time that takes is spent
  // before the page's own waits begin.
  await (await fetch(app.studio.address + panorama())).blob()
  await app.page.getByRole('button', { name: '打开看电视' }).click()
  await app.page.getByRole('tab', { name: '全景VR' }).click()
  return app
}

const play = async (page: Page, title = '云端看海岛') => page.getByRole('button', { name: title }).click()
const film = (page: Page) => page.locator('[data-phase] video')
/** The television, which lies on the way here, keeps its element without a source. */
const players = (page: Page) => page.locator('video[src]').count()
const time = (page: Page) => film(page).evaluate((video: HTMLVideoElement) => video.currentTime)
const isPaused = (page: Page) => film(page).evaluate((video: HTMLVideoElement) => video.paused)
/** By keyboard, which reaches the controls also when they have hidden themselves. */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).press('Enter')

/** What lies a little above the screen's middle, beside all controls. */
async function sight(page: Page) {
  const shot = await page.screenshot({ clip: { x: 10, y: 200, width: 50, height: 50 } })
  // Mean colours from 0 to 255, with green left out. Red 100 and blue 150 make sky, red 150 and
  // blue 110 make sand. Red 120 and blue 130 are too close and count as nothing, as a black or
  // grey picture does.
  const [red, , blue] = (await sharp(shot).stats()).channels.map(({ mean }) => mean)
  return blue > red + 40 ? 'sky' : red > blue + 30 ? 'sand' : 'nothing'
}

async function plays(page: Page) {
  // Being ready isn't enough: the time must also move on, and the picture must reach the canvas.
  await page.locator('[data-phase=ready]').waitFor()
  await poll(() => time(page)).toBeGreaterThan(0.3)
  await poll(() => sight(page)).toBe('sky')
}

test('a panorama from a lane plays, turns with finger and phone, seeks, and is gone with its page', async () => {
  const { page } = await openCatalogue()
  await play(page)
  await plays(page)
  expect(await film(page).getAttribute('src')).toMatch(/^http:\/\/media-\d+\.localhost/)
  expect(await players(page)).toBe(1)

  const shown = () => page.locator('[data-phase] [data-shown=true]').count()
  await poll(shown).toBe(0)
  // The chrome comes back without the guide, and the hidden heart under the finger isn't hit.
  const heart = (await page.getByTestId('vr-like').boundingBox())!
  await page.touchscreen.tap(heart.x + 20, heart.y + 20)
  await poll(shown).toBe(1)
  expect(await page.locator('[data-route="/login"]').count()).toBe(0)

  // While the film rests, its own picture doesn't change, so the step from sky to sand comes from
  // the finger's 600 pixels upwards.
  await press(page, '暂停')
  await page.mouse.move(150, 690)
  await page.mouse.down()
  await page.mouse.move(150, 90, { steps: 5 })
  await poll(() => sight(page)).toBe('sand')
  await page.mouse.up()
  // Sends one reading after the other, with nothing but the tilt changing. Null stands for a
  // reading without a value.
  const tilt = (...angles: (number | null)[]) =>
    page.evaluate((angles) => {
      for (const beta of angles)
        dispatchEvent(new DeviceOrientationEvent('deviceorientation', { alpha: 0, beta, gamma: 0 }))
    }, angles)
  // With the sensor switched off, a tilt by 90 degrees must change nothing. Switched on again, an
  // empty reading and a first one of 20 must leave the view on the sand too; it takes a further
  // move, from 20 to 110, to raise it to the sky.
  await press(page, '关闭体感')
  await tilt(20, 110)
  await press(page, '开启体感')
  await tilt(null, 20)
  expect(await sight(page)).toBe('sand')
  // Again and again, as a sensor does: a window that loses its focus for a moment follows the phone anew.
  await poll(async () => {
    await tilt(20, 110)
    return sight(page)
  }).toBe('sky')

  // Neither a seek to the same place nor one to the end brings a moving picture.
  const seek = async (key: string) => {
    // The progress bar shows while a seek is under way. The wait also ends at once if there is
    // none.
    await page.getByRole('slider').press(key)
    await page.getByRole('progressbar').waitFor({ state: 'detached', timeout: 10_000 })
  }
  await seek('Home')
  await seek('Home')
  // A seek to where the film already stands must end as well, and must not start a paused film.
  expect([await time(page), await isPaused(page)]).toEqual([0, true])
  await press(page, '播放')
  await seek('End')
  await page.getByRole('button', { name: '播放', exact: true }).waitFor()
  expect(await time(page)).toBeGreaterThan(47)

  // Takes the graphics context away, as a system short of memory may do. The player has to offer a
  // retry and be ready again after it.
  await page.locator('[data-phase] canvas').evaluate((canvas: HTMLCanvasElement) => {
    canvas.getContext('webgl')!.getExtension('WEBGL_lose_context')!.loseContext()
  })
  await page.getByRole('button', { name: '加载失败，请重试' }).click()
  await page.locator('[data-phase=ready]').waitFor()
  // A handle holds on to the canvas itself. A locator would look for it anew, and find nothing
  // once the page has gone.
  const canvas = await page
    .locator('[data-phase] canvas')
    .evaluateHandle((canvas: HTMLCanvasElement) => canvas)
  await systemBack(page)
  await poll(() => players(page)).toBe(0)
  // A removed canvas can keep its context until it is collected, and a browser allows a limited
  // number of them. So the context must have been given up by now.
  expect(await canvas.evaluate((canvas) => canvas.getContext('webgl')!.isContextLost())).toBe(true)
})

test('a live panorama has no seek bar, rests under the login page, and keeps a comment meanwhile', async () => {
  const { page } = await openCatalogue()
  await play(page, '此刻的海湾')
  await plays(page)
  expect(await page.getByRole('slider').count()).toBe(0)
  await press(page, '评论')
  await page.getByText('暂无评论').waitFor()
  await page.getByRole('textbox').fill('真美')
  await page.getByRole('button', { name: '发送' }).click()
  // Nobody has signed in, so sending leads to the login page. The film beneath it pauses, and goes
  // on after the way back.
  await poll(() => isPaused(page)).toBe(true)
  await systemBack(page)
  await poll(() => isPaused(page)).toBe(false)
  expect(await page.getByRole('textbox', { name: '说点什么' }).inputValue()).toBe('真美')
})

test('a category pages to its end, and a double tap opens one player, which fails without a film', async () => {
  const { page } = await openCatalogue()
  await page.getByRole('button', { name: '海岛海岸', exact: true }).click()
  await page.getByRole('heading', { name: '海岛海岸' }).waitFor()
  // Scrolling belongs to the poll: every round goes up to 3000 pixels further, until the list says
  // that nothing more comes.
  await poll(async () => {
    await page.mouse.wheel(0, 3000)
    return page.getByText('没有更多了').count()
  }).toBe(1)
  await page.getByText('环岛第十二站').waitFor()
  await systemBack(page)
  // The second tap of the two must not open another player, which the count at the end would show.
  await page.getByRole('button', { name: '海洋博物馆' }).dblclick()
  await page.getByRole('button', { name: '加载失败，请重试' }).waitFor()
  expect(await page.locator('[data-phase]').count()).toBe(1)
})

const stream = replay('bay', 'day', 48).replace('wide', 'round')

test.each([
  { path: panorama(), cors: true },
  { path: panorama(), cors: false },
  { path: stream, cors: true },
  { path: stream, cors: false },
])('$path on another host (CORS: $cors) goes through the gateway only if it must', async ({ path, cors }) => {
  const { page, studio } = await openCatalogue()
  // Another port makes another origin. This host hands requests on to the studio, and `cors`
  // decides whether a page may read the answers.
  const host = createServer(async ({ url = '', headers: { range } }, response) => {
    if (cors) response.setHeader('access-control-allow-origin', '*')
    // The film's first address is a redirect, so whoever loads it has to follow that too.
    if (url.startsWith('/moved')) return void response.writeHead(302, { location: path }).end()
    try {
      const answer = await fetch(studio.address + url, { headers: range ? { range } : {} })
      // Lets through headers such as content-range and accept-ranges, which seeking needs. Any
      // CORS header of the studio is dropped here, or the cases without CORS would prove nothing.
      const headers = [...answer.headers].filter(([name]) => /^(content|accept)-/.test(name))
      response.writeHead(answer.status, Object.fromEntries(headers)).end(await answer.bytes())
    } catch {
      // The studio stops with the test, while the film may still be loading.
      response.destroy()
    }
  })
  await new Promise<void>((done) => host.listen(0, '127.0.0.1', done))
  // Closing alone refuses new connections but waits for open ones, and a film may still hold one.
  onTestFinished(() => host.close().closeAllConnections())
  // Keeps the film's file ending: a path like /a/b.mp4 gives /moved.mp4.
  const address = `http://127.0.0.1:${(host.address() as AddressInfo).port}/moved.${path.split('.')[1]}`
  const body = JSON.stringify({ code: 200, mmInfo: { miId: 1, videos: [address] } })
  studio.settings.troubles.push({ path: '/vrk-web/tv_news/article/', body })
  const detours: string[] = []
  page.on('request', (request) => request.url().includes('/download?') && detours.push(request.url()))

  await play(page)
  await plays(page)
  await press(page, '暂停')
  // With CORS there must be no detour at all, without it at least one.
  expect(detours.length > 0).toBe(!cors)
  await page.getByRole('slider').press('End')
  await poll(() => time(page)).toBeGreaterThan(46)
})
