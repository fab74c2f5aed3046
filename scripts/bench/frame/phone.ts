import { join } from 'node:path'
import { chromium, type BrowserContextOptions, type Page } from 'playwright-core'
import { startGateway } from '../../../gateway/server.ts'
import { createStudio } from '../../../studio/features.ts'
import { executablePath } from '../../chromium.ts'

export const browser = await chromium.launch({ executablePath })
const closing: (() => Promise<unknown>)[] = []
export const builtApp = join(import.meta.dirname, '../../../dist/app')

interface Options extends BrowserContextOptions {
  /** The folder of another build of the app. */
  root?: string
}

/** A phone on which the app has been used before, not started yet, with a gateway and a studio of its own. */
export async function newPhone({ root = builtApp, ...options }: Options = {}) {
  const studio = await createStudio().start()
  // The pages are meant, not the ads on the way to them.
  studio.settings.ads = false
  const gateway = await startGateway({ port: 0, api: studio.address, studio: true, root })
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    serviceWorkers: 'block',
    ...options,
  })
  closing.push(
    () => context.close(),
    gateway.close,
    () => studio.stop(),
  )
  await context.addInitScript(() => {
    if (top !== self) return
    for (const key of ['is_privacy_agreed', 'has_completed_onboarding', 'home_feature_guide_completed'])
      localStorage.setItem(`tidewell.${key}`, 'true')
  })
  return { page: await context.newPage(), studio, address: gateway.address }
}

/** Such a phone with the home page on its screen. */
export async function openHome(options?: Options) {
  const phone = await newPhone(options)
  await phone.page.goto(phone.address)
  await phone.page.waitForFunction(() => performance.getEntriesByName('home-interactive').length)
  await phone.page.waitForTimeout(1000)
  return phone
}

/** Does the work with the page's processor four times slower, as that of an ordinary phone. */
export async function slowly<T>(page: Page, work: () => Promise<T>): Promise<T> {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  try {
    return await work()
  } finally {
    await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
    await session.detach()
  }
}

export async function closePhones() {
  for (const close of closing.splice(0)) await close()
}
