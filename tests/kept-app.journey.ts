import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp } from './running-app.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const troubles = [{ path: '/vrk-web/tv_news/getAds', status: 500 }]

const keptPaths = (page: Page) =>
  page.evaluate(async () => (await (await caches.open('app')).keys()).map(({ url }) => new URL(url).pathname))
const isKept = (page: Page, path: RegExp) =>
  expect.poll(() => keptPaths(page), { timeout: 40_000 }).toContainEqual(expect.stringMatching(path))

test('without a network the app starts, and opens a page that was never opened before', async () => {
  const { page } = await openApp({ serviceWorkers: 'allow', troubles })
  // The heavy files come last.
  await isKept(page, /\/hls-/)
  await page.context().setOffline(true)
  await page.reload()
  await button(page, '我的').click()
  await page.getByText('登录 / 注册').click()
  await page.locator('[data-route="/login"] input').first().waitFor()
  expect(
    (await keptPaths(page)).filter((path) => !/^\/(code\/|assets\/|icons\/|manifest|$)/.test(path)),
  ).toEqual([])
})
