import { readFile } from 'node:fs/promises'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { androidPackage } from '../studio/notices/package.ts'
import { openApp } from './running-app.ts'

const userAgent =
  'Mozilla/5.0 (Linux; Android 14; K) AppleWebKit/537.36 Chrome/140.0.0.0 Mobile Safari/537.36'
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

test('a newer release waits for the guide, and on Android its package is handed over whole', async () => {
  const { page, studio } = await openApp({ userAgent })
  studio.settings.release = 'newer'
  await page.evaluate(() => localStorage.setItem('tidewell.home_feature_guide_pending', 'true'))
  const checked = page.waitForResponse(/getNewestVersion/)
  await page.reload()
  await checked
  const skip = page.getByRole('button', { name: /跳过/ })
  await skip.waitFor()
  expect(await page.getByText('发现新版本').count()).toBe(0)
  await skip.click()

  const download = page.waitForEvent('download')
  await tap(page, '立即更新')
  const file = await download
  expect(file.suggestedFilename()).toBe('selvora-update.apk')
  expect((await readFile(await file.path())).equals(androidPackage(3 << 20))).toBe(true)
})

test('elsewhere only a newer build of the page is offered, and a reload brings it unless the user waits no longer', async () => {
  const { page, studio, address } = await openApp()
  studio.settings.release = 'newer'
  await tap(page, '我的')
  await tap(page, '关于应用')
  await tap(page, '检查更新')
  await page.getByText('当前已是最新版本').waitFor()

  const newer = '<meta charset="utf-8"><div id="app">新版本已就绪</div>'
  const serveNewer = (after: Promise<unknown>) =>
    page.route(new URL(address).href, async (route) => {
      await after
      await route.fulfill({ contentType: 'text/html', body: newer }).catch(() => {})
    })
  await serveNewer(Promise.resolve())
  await tap(page, '检查更新')
  const { promise: answer, resolve: answerNow } = Promise.withResolvers<void>()
  await page.getByRole('button', { name: '立即更新' }).waitFor()
  await serveNewer(answer)
  await tap(page, '立即更新')
  await tap(page, '稍后再说')
  answerNow()
  await page.waitForTimeout(1000)
  expect(await page.getByText('新版本已就绪').count()).toBe(0)

  await tap(page, '检查更新')
  await tap(page, '立即更新')
  await page.getByText('新版本已就绪').waitFor()
})
