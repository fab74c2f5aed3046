import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium, type BrowserContextOptions, type Page } from 'playwright-core'
import { afterAll, onTestFinished } from 'vitest'
import { startGateway } from '../gateway/server.ts'
import { createStudio } from '../studio/features.ts'
import type { Trouble } from '../studio/studio.ts'
import { executablePath } from '../scripts/chromium.ts'

const browser = await chromium.launch({ executablePath })
afterAll(() => browser.close())

export const builtApp = join(import.meta.dirname, '../dist/app')

interface Options extends BrowserContextOptions {
  /** A fresh installation, which asks for the consent and shows the guide. */
  firstStart?: boolean
  /** The server has ads: one at the start, or on a busy machine, where that comes too late, one over the home page. */
  ads?: boolean
  /** The app's seconds last three: for what it grants only a short while by the clock, which a busy machine may miss. */
  slowClock?: boolean
  /** Runs before the app does, for example to take something away from it. */
  before?: (page: Page) => Promise<unknown>
  /** What the server plays from the start on. */
  troubles?: Trouble[]
  /** The folder that the gateway serves. */
  root?: string
  /** The app takes the studio for the broadcaster's own server. */
  realServer?: boolean
}

/**
 * The built app on a phone, with a gateway and a studio of its own: tests may change the studio's
 * settings and run side by side.
 */
export async function openApp({
  firstStart = false,
  realServer = false,
  ads = false,
  slowClock = false,
  before,
  troubles = [],
  root = builtApp,
  ...options
}: Options = {}) {
  const studio = await createStudio().start()
  Object.assign(studio.settings, { troubles, ads })
  const temporary = await mkdtemp(join(tmpdir(), 'tidewell-phone-'))
  const gateway = await startGateway({ port: 0, api: studio.address, studio: !realServer, root, temporary })
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    // What the worker fetches in the background would come between a test and its server.
    serviceWorkers: 'block',
    ...options,
  })
  // A phone that stayed on would play its films through all later tests.
  onTestFinished(async () => {
    await context.close()
    await Promise.all([gateway.close(), studio.stop()])
    await rm(temporary, { recursive: true, maxRetries: 3 })
  })
  if (!firstStart)
    await context.addInitScript(() => {
      if (top !== self) return
      for (const key of ['is_privacy_agreed', 'has_completed_onboarding'])
        localStorage.setItem(`tidewell.${key}`, 'true')
    })
  if (slowClock) await context.addInitScript(slowDown, 3)
  const page = await context.newPage()
  await before?.(page)
  await page.goto(gateway.address)
  return { page, studio, gateway, address: gateway.address }
}

function slowDown(times: number) {
  const now = performance.now.bind(performance)
  performance.now = () => now() / times
  const slowed =
    (start: Window['setTimeout']) =>
    (act: () => void, delay = 0, ...given: unknown[]) =>
      start(act, delay * times, ...given)
  Object.assign(window, { setTimeout: slowed(window.setTimeout), setInterval: slowed(window.setInterval) })
}

/** The phone's back key. */
export async function systemBack(page: Page) {
  await page.evaluate(() => history.back())
  await page.waitForTimeout(100)
  // A click that meets a leaving page is tried again after scrolling, which would turn the pagers.
  await page.locator('[data-top=true] ~ [data-top]').first().waitFor({ state: 'detached' })
}
