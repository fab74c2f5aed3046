/*
 * Scrolls through the recommendations, reserves a programme, and follows a slow live into its room
 * and back, checking which section's preview is playing.
 */
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

test('the preview follows the scrolling, and a slow live leads from its section to its room', async () => {
  const { page } = await openApp()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  const section = (title: string) => page.locator('section:has(> header)', { hasText: title }).last()
  const previews = (kind: string) => page.locator(`[data-kind=${kind}][data-playing] video`).waitFor()
  await button('Watch').click()
  await previews('featured')
  // The second 预约 of the section, counted from 0.
  await section('直播预告').getByRole('button', { name: '预约', exact: true }).nth(1).click()
  await page.getByText('预约成功', { exact: true }).waitFor()

  await page.locator('[data-kind=slowLive]').scrollIntoViewIfNeeded()
  await previews('slowLive')
  // One video in the whole document: the featured preview must have gone, not just paused.
  expect(await page.locator('video').count()).toBe(1)
  await section('慢直播·实时').getByRole('button', { name: '更多' }).click()
  await button('城市风光').click()
  // Waiting starts before the tap, as the request may leave at once.
  const asked = page.waitForRequest(/get_chanel_detail\/7207/)
  await button(/骑楼老街的一天/).click()
  await asked
  await systemBack(page)
  await page.getByRole('tab', { name: '推荐' }).click()
  await previews('slowLive')
})
