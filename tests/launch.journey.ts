/*
 * Covers the start of the app, from the terms a new user has to accept to the main screen.
 * Circumstances are set through `openApp`, as troubles of the server or as a script that runs
 * before the app's own, and the tests then wait for what the user sees. Some look behind the
 * screen as well: at the devices registered, the order of the style sheets and the temporary
 * files.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
/** One of the main screen's five tabs. */
const tab = (page: Page, name: string) =>
  page.getByRole('navigation').getByRole('button', { name, exact: true })

test('a new user reads the terms, agrees, sees the guide once and leaves by two backs', async () => {
  const { page, studio } = await openApp({ firstStart: true, ads: true, slowClock: true })
  const devices = async () => (await fetch(`${studio.address}/studio/devices`)).json()
  await button(page, '《隐私政策》').click()
  await button(page, '返回').click()
  await systemBack(page)
  // Reading the policy and going back must not register a device. That happens after the consent,
  // and then exactly once, as the later comparison with a list of one shows.
  expect(await devices()).toEqual([])
  await button(page, '同意').click()

  await button(page, '跳过').waitFor()
  // `count()` doesn't wait, so the guide must already be there, which the button before it proves.
  // The way out appears with the last picture.
  expect(await button(page, '立即体验').count()).toBe(0)
  await page.locator('img[src$="guide_3.png"]').scrollIntoViewIfNeeded()
  await button(page, '立即体验').click()
  await tab(page, '我的').waitFor()
  expect(await devices()).toMatchObject([{ deviceType: 'phone', osName: 'android', wbId: 1 }])

  // The first back closes what the main screen explains of itself.
  await systemBack(page)
  await tab(page, '我的').click()
  await systemBack(page)
  await page.locator('[aria-current=page]', { hasText: '首页' }).waitFor()
  await systemBack(page)
  await page.getByText('再返回一次退出应用').waitFor()
  await systemBack(page)
  // The second start goes straight to the ad and the main screen: neither the terms nor the guide
  // come again.
  await button(page, '重新打开').click()
  await button(page, /跳过 \ds/).click()
  await tab(page, '我的').waitFor()
})

test.each([
  ['no server answers', { troubles: [{ path: '/', cut: true }] }],
  ['the browser forbids all storage', { before: forbidStorage }],
])('the start ends on the main screen when %s', async (_, circumstances) => {
  const { page } = await openApp({ ads: true, ...circumstances })
  await tab(page, '我的').waitFor()
})

test('the open-screen ad shows while the feed is slow', async () => {
  const { page } = await openApp({
    ads: true,
    slowClock: true,
    troubles: [
      // By then the feed's requests are all out.
      { path: '/vrk-web/tv_news/getAds', delay: 700 },
      { path: '/vrk-web/tv_news/get_articles', delay: 9000 },
      { path: '/vrk-web/tv_news/get_main_articles', delay: 9000 },
    ],
  })
  await button(page, /跳过 \ds/).waitFor()
})

test('news come also where the browser forbids all storage', async () => {
  const { page } = await openApp({ before: forbidStorage })
  await page.getByRole('tab', { name: '民生' }).waitFor()
})

/**
 * Has to stay a function declaration, because the table above uses it before the module gets here.
 */
function forbidStorage(page: Page) {
  return page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('Forbidden', 'SecurityError')
    }
    // The getters throw as soon as the name is touched, so guarding just the reads and writes
    // wouldn't be enough for the app.
    for (const name of ['localStorage', 'caches']) Object.defineProperty(window, name, { get: refuse })
    navigator.storage.getDirectory = refuse
  })
}

test('the styles of the pages win over those of the start', async () => {
  const { page } = await openApp()
  await tab(page, '我的').waitFor()
  const sheets = page.locator('link[rel=stylesheet]')
  // With equal weight the later sheet wins, so the start's own has to be the first. Waiting for a
  // second one makes sure that there is an order to check.
  await sheets.nth(1).waitFor({ state: 'attached' })
  expect(await sheets.first().getAttribute('href')).toContain('/index-')
})

test('temporary files that an earlier run has left are removed', async () => {
  const { page } = await openApp()
  // Plants the file when `create` is true and looks for it when false, where a missing file
  // answers `false`.
  const leftover = (create: boolean) =>
    page.evaluate(async (create) => {
      const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('temp', { create })
      return folder.getFileHandle('picked_1.jpg', { create }).then(Boolean, () => false)
    }, create)
  expect(await leftover(true)).toBe(true)
  await page.reload()
  await expect.poll(() => leftover(false), { timeout: 20_000 }).toBe(false)
})
