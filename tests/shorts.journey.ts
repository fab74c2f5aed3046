import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

test('a clip whose film comes with its article plays across the screen, and back leaves that first', async () => {
  const { page } = await openApp()
  const views: string[] = []
  page.on('request', (request) => void (request.url().includes('/article/') && views.push(request.url())))
  const screen = page.locator('div:not([inert]) > article')
  await page.getByRole('tab', { name: '视频', exact: true }).click()
  await expect
    .poll(async () => (await page.locator('[data-cover]').first().boundingBox())?.x, { timeout: 10_000 })
    .toBe(16)
  await page.getByText('灯塔亮起来的那一刻').click()
  // A click that meets a page on its way is tried again after scrolling, which would turn to another clip.
  await expect.poll(async () => (await screen.boundingBox())?.x).toBe(0)
  await screen.getByRole('button', { name: '全屏观看' }).click()
  await page.getByRole('heading', { name: '灯塔亮起来的那一刻' }).waitFor()
  // The server counts a view each time that it is asked.
  expect(views).toHaveLength(1)

  // The screen doesn't turn here, so the page has, and its bar runs downward.
  const bar = (await screen.getByRole('slider').boundingBox())!
  const phone = await page.context().newCDPSession(page)
  for (const part of [0.2, 0.3, 0.45, 0.6]) {
    const touchPoints = [{ x: bar.x + bar.width / 2, y: bar.y + bar.height * part }]
    const type = part === 0.2 ? 'touchStart' : 'touchMove'
    await phone.send('Input.dispatchTouchEvent', { type, touchPoints })
  }
  await phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  const position = await screen.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime)
  expect(position).toBeGreaterThan(9)

  await systemBack(page)
  await screen.getByRole('button', { name: /点赞/ }).waitFor()
  expect(await screen.getAttribute('aria-label')).toBe('灯塔亮起来的那一刻')
  await expect.poll(async () => (await screen.boundingBox())?.y).toBe(0)
  await screen.getByRole('button', { name: /点赞/ }).click()
  await page.locator('[data-route="/login"]').waitFor()
})
