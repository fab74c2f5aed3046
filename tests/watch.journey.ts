import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

const buttons = (page: Page) => (name: string) => page.getByRole('button', { name, exact: true })
const plays = (page: Page) =>
  page.waitForFunction(() => {
    const video = document.querySelector('video')
    return video?.checkVisibility() && !video.paused && video.readyState > 2
  })

/** By keyboard, which reaches the controls also when they have hidden themselves. */
const press = (page: Page, name: string) => buttons(page)(name).press('Enter')

test('one picture moves between card, mini window, full screen and the system’s window without loading again', async () => {
  const { page } = await openApp()
  const button = buttons(page)
  const video = page.locator('video')
  await button('打开看电视').click()
  await plays(page)
  expect(await video.evaluate((video: HTMLVideoElement) => video.muted)).toBe(true)
  await video.evaluate((video) => video.addEventListener('emptied', () => (video.dataset.emptied = 'yes')))

  await button('全部频道').click()
  await page.mouse.wheel(0, 900)
  const { x, y } = (await button('电视小窗').boundingBox())!
  await page.mouse.move(x + 60, y + 60)
  await page.mouse.down()
  await page.mouse.move(120, y - 140, { steps: 5 })
  await page.mouse.up()
  await expect.poll(async () => (await video.boundingBox())!.x).toBe(16)
  await button('电视小窗').click()
  await button('返回播放').click()
  await expect.poll(async () => (await video.boundingBox())!.y).toBe(93)

  await press(page, '全屏')
  await page.waitForFunction(() => document.fullscreenElement?.querySelector('video')?.muted === false)
  await systemBack(page)
  await page.waitForFunction(() => !document.fullscreenElement)

  await press(page, '画中画')
  await button('小窗播放中 · 返回播放').click()
  await page.waitForFunction(() => !document.pictureInPictureElement)
  await plays(page)
  expect(await video.getAttribute('data-emptied')).toBeNull()

  await press(page, '画中画')
  await page.waitForFunction(() => document.pictureInPictureElement)
  await button('首页').click()
  await page.waitForFunction(() => !document.pictureInPictureElement && !document.querySelector('video')!.src)
})

test('a server that fails can be tried again, and a reservation outlasts a restart', async () => {
  const failing = { path: '/vrk-web/tv/get_chanel_list', status: 500 }
  const { page, studio } = await openApp({ troubles: [failing] })
  const button = buttons(page)
  const sheet = page.getByRole('dialog', { name: '节目单' })
  const openTomorrow = async () => {
    await button('节目单').click()
    await sheet.getByRole('listitem').first().waitFor()
    await sheet.locator('button:has(b:text-is("今日")) + button').click()
  }
  await button('打开看电视').click()
  await button('加载失败，点击重试').waitFor()
  studio.settings.troubles = [{ path: '/vrk-web/tv/get_menu_list_by_date', body: '<html>', times: 1 }]
  await button('加载失败，点击重试').click()

  await openTomorrow()
  await button('加载失败，点击重试').click()
  await sheet.getByText('预约', { exact: true }).first().click()
  await page.getByText('已预约').waitFor()
  await page.reload()
  await button('打开看电视').click()
  await openTomorrow()
  await sheet.getByText('已预约').waitFor()
})

test('far from Shanghai, the schedule still marks what is on air between past and future', async () => {
  const { page } = await openApp({ timezoneId: 'UTC' })
  await buttons(page)('打开看电视').click()
  const rows = page.locator('section', { hasText: '编排节目单' }).last().getByRole('listitem')
  await rows.getByText('直播中').waitFor()
  const day = await rows.allTextContents()
  expect(day[0]).toMatch(/^00:00/)
  expect(day.map((row) => /回放|直播中|预约/.exec(row.slice(-3))?.[0]).join('')).toMatch(
    /^(回放)*直播中(预约)*$/,
  )
})
