/*
 * Starts a studio, a gateway before it and one mobile page, takes four measurements in turn and
 * prints them as a table. All four share the page and add to `rows`. Their order matters: the
 * start has to load the home page before the feed can be scrolled, channels switched or pages
 * opened.
 */
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { chromium, type Page, type Request } from 'playwright-core'
import { startGateway } from '../../gateway/server.ts'
import { createStudio } from '../../studio/features.ts'
import { measureSwipes, type Smoothness } from './scroll.ts'
import { executablePath } from '../chromium.ts'

// How the app keeps to its budgets, measured as on a phone whose processor is four times slower.

const slowdown = 4
/** What the launch waits for by itself: the host's splash and the app's own. */
const launchWaits = 1000 + 1500

const rows: Record<string, string>[] = []
const report = (measured: string, value: string, budget: string) => rows.push({ measured, value, budget })
const ms = (value: number) => `${Math.round(value)} ms`

const studio = await createStudio().start()
// The home page is meant, not the ad on the way to it.
studio.settings.troubles = [{ path: '/vrk-web/tv_news/getAds', status: 500 }]
/**
 * Port 0 lets the system pick a free one, so the page must go to `gateway.address`.
 */
const gateway = await startGateway({
  port: 0,
  api: studio.address,
  studio: true,
  root: join(import.meta.dirname, '../../dist/app'),
})
const browser = await chromium.launch({ executablePath })
const context = await browser.newContext({
  viewport: { width: 375, height: 812 },
  hasTouch: true,
  isMobile: true,
})
// Runs before the app's own scripts at each load, so the app finds these steps already done.
await context.addInitScript(() => {
  for (const key of ['is_privacy_agreed', 'has_completed_onboarding', 'home_feature_guide_completed'])
    localStorage.setItem(`tidewell.${key}`, 'true')
})
const page = await context.newPage()

// These functions may stand below their calls, but the constants they use must be set by now.
await measureStart()
await measureFeed()
await measureChannels()
await measurePages()

console.table(rows)
await browser.close()
await gateway.close()
await studio.stop()

async function measureStart() {
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  const scripts: Request[] = []
  const note = (request: Request) => request.url().endsWith('.js') && scripts.push(request)
  // Set before the page is opened, or the first scripts would be missed.
  page.on('requestfinished', note)
  await page.goto(gateway.address)
  // The mark's time counts from the start of the navigation. While there is no mark the result is
  // undefined and the waiting goes on. A mark at 3,100 ms is reported as 600 ms, after the 2,500
  // ms of launch waits.
  const usable = await page.waitForFunction(
    () => performance.getEntriesByName('home-interactive')[0]?.startTime,
    undefined,
    { timeout: 60_000 },
  )
  report(
    'home page usable, beyond the launch’s own waits',
    ms((await usable.jsonValue())! - launchWaits),
    '1000 ms',
  )
  page.off('requestfinished', note)
  const sizes = await Promise.all(scripts.map((request) => request.sizes()))
  const script = sizes.reduce((sum, { responseBodySize }) => sum + responseBodySize, 0)
  report('compressed script until then', `${Math.round(script / 1024)} KB`, '200 KB')
  await session.detach()
  await page.waitForTimeout(2000)
}

function reportSwipes(what: string, { late, worst, frames }: Smoothness) {
  // `late` is a share of the frames: 0.05 is printed as 5.0 %.
  report(`${what}: longest frame`, ms(worst), '50 ms')
  report(`${what}: late frames of ${frames}`, `${(late * 100).toFixed(1)} %`, '5 %')
}

async function measureFeed() {
  // Down to some 300 rows first, so that they are all there.
  for (let i = 0; i < 60; i++) await scrollDown(page)
  reportSwipes(
    'scrolling the feed',
    await measureSwipes(page, { x: 180, y: 250, dy: 400, times: 12, slowdown }),
  )
}

async function scrollDown(page: Page) {
  await page.mouse.move(180, 500)
  await page.mouse.wheel(0, 2500)
  await wait(120)
}

async function measureChannels() {
  const swipe = { x: 300, y: 600, dx: -250, slowdown }
  // These swipes go unreported: two one way and two back, so that the one measured next leads to a
  // channel already visited.
  await measureSwipes(page, { ...swipe, times: 2 })
  await measureSwipes(page, { ...swipe, x: 60, dx: 250, times: 2 })
  reportSwipes('swiping to a visited channel', await measureSwipes(page, { ...swipe, times: 1 }))
  const tabs = page.getByRole('tab')
  const visit = async (times: number) => {
    for (let i = 0; i < times; i++) {
      await tabs.nth(i % 5).click()
      await wait(60)
    }
  }
  // Goes four times round the five tabs to fill the caches. This and the hundred visits after it
  // both end on the fifth tab, so the two readings compare the same channel.
  await visit(20)
  const before = await memory()
  await visit(100)
  report('memory after a hundred channel switches', `+${((await memory()) - before).toFixed(1)} MB`, '+0 MB')
}

async function measurePages() {
  const open = async (times: number) => {
    const answers: number[] = []
    for (let i = 0; i < times; i++) {
      answers.push(await page.evaluate(tapUntilPage))
      await wait(400)
      await page.evaluate(() => history.back())
      await wait(500)
    }
    // Sorted by number, since the default order would put 100 before 20.
    return answers.toSorted((a, b) => a - b)
  }
  await page.getByRole('tab').first().click()
  const session = await context.newCDPSession(page)
  // Three openings to warm up, whose times are dropped, so that first loads count neither as
  // slowness nor as growth.
  await open(3)
  const before = await memory()
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  const answers = await open(20)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  // The eleventh of twenty sorted times, the upper of the two in the middle.
  report('a tap shows its page', ms(answers[10]!), '100 ms')
  report('memory after opening a page twenty times', `+${((await memory()) - before).toFixed(1)} MB`, '+0 MB')
}

/** Taps the search field and waits for the first frame of its page. */
async function tapUntilPage() {
  const start = performance.now()
  document.querySelector<HTMLElement>('[aria-label="搜索"]')!.click()
  while (!document.querySelector('[data-route="/home-search"]')) await new Promise(requestAnimationFrame)
  // One frame more, so that the frame with the page in it is over when the clock is read.
  await new Promise(requestAnimationFrame)
  return performance.now() - start
}

/** The memory in use once all garbage is gone. */
async function memory() {
  const session = await context.newCDPSession(page)
  await session.send('HeapProfiler.collectGarbage')
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  await session.detach()
  // From bytes to units of 1,048,576.
  return usedSize / 2 ** 20
}
