/*
 * Walks through the tab behind 我的 as a user would: signing in, points, settings, signing out and
 * editing a profile. Both tests open an app with a studio of its own and sign in through
 * signInFromMe. They then set the studio's troubles to spoil one path's answer, and empty them
 * before tapping 重试. The steps build on one another, as a tap needs the page that the step before
 * has left open.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

/**
 * The last match counts because a name can occur twice: 退出登录 is first the button in the settings,
 * then the one in the question that opens over them.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const field = (page: Page, name: string) => page.getByRole('textbox', { name })
const closed = (page: Page, route: string) =>
  page.locator(`[data-route="${route}"]`).waitFor({ state: 'detached' })

async function signInFromMe(page: Page) {
  await button(page, '我的').click()
  await button(page, /登录后查看积分/).waitFor()
  await button(page, /登录 \/ 注册/).click()
  await signInAsSample(page)
  await button(page, /可用积分 1,285/).waitFor()
}

test('the points are asked for at every visit and fail alone; signing out leaves a guest’s tab', async () => {
  const { page, studio } = await openApp()
  await signInFromMe(page)
  // A success code without any points in the answer. The tab asks again when it is left and
  // reopened, and the name 海风 must still show beside the failed points.
  studio.settings.troubles = [{ path: '/vrk-web/webuser-operation/score/my/total', body: '{"code":200}' }]
  await button(page, '服务').click()
  await button(page, '我的').click()
  await page.getByText('积分响应异常').waitFor()
  await button(page, /海风/).waitFor()
  studio.settings.troubles = []
  await button(page, '重试').click()
  await button(page, /可用积分/).waitFor()

  const shortcuts = page.locator('[class*=_shortcuts_]')
  // A scroll beyond the end stops at the end, so the row's full width is far enough.
  await shortcuts.evaluate((row) => row.scrollTo(row.scrollWidth, 0))
  // The mark is the ::before of the element after the row. The fifth number of its matrix is the
  // shift to the right: here 10 pixels, without scaling or turning.
  const mark = () =>
    shortcuts.evaluate((row) => getComputedStyle(row.nextElementSibling!, '::before').transform)
  await expect.poll(mark).toBe('matrix(1, 0, 0, 1, 10, 0)')

  await button(page, '设置').click()
  await button(page, /清除缓存.*B/).click()
  await button(page, '清除').click()
  await button(page, /清除缓存.*B/).waitFor()
  await button(page, '关于Tidewell').click()
  await page.getByText('广播电视台的客户端').waitFor()
  await systemBack(page)
  await button(page, '退出登录').click()
  await page.getByText('确定退出当前账号？').waitFor()
  await button(page, '退出登录').click()
  await closed(page, '/mine-settings')
  await button(page, /登录后查看积分/).waitFor()
  await button(page, /申请开通/).waitFor()
})

test('a profile is edited only once it is known, loses nothing to a refusal, and sends its photo once', async () => {
  const { page, studio, address } = await openApp()
  let uploads = 0
  page.on('request', (request) => void (request.url().includes('/webuser/upload') && uploads++))
  await signInFromMe(page)
  studio.settings.troubles = [{ path: '/vrk-web/webuser/getUserInfo', body: '{"code":200}' }]
  await button(page, '编辑资料').click()
  await page.getByText('网络异常，请稍后重试').waitFor()
  studio.settings.troubles = []
  await button(page, '重试').click()
  // Spaces around the name that the account already has are no change, so there is nothing to
  // save.
  await field(page, '昵称').fill(' 海风 ')
  expect(await button(page, '保存').isDisabled()).toBe(true)

  await button(page, '头像').click()
  // Waiting starts before the tap, or the chooser's event could pass unheard.
  const album = page.waitForEvent('filechooser')
  await button(page, '从相册选择').click()
  const photo = await (await page.request.get(`${address}/assets/mine/header_bridge.jpg`)).body()
  await (await album).setFiles({ name: 'IMG_0001.jpg', mimeType: 'image/jpeg', buffer: photo })
  await button(page, '完成').click()
  await button(page, /所在地/).click()
  expect(await button(page, '确定').isDisabled()).toBe(true)
  await button(page, '青屿市').click()
  await button(page, '确定').click()
  // This name is refused, so the profile is saved twice with the same photo chosen. The count at
  // the end must still be 1.
  await field(page, '昵称').fill('管理员')
  await button(page, '保存').click()
  await page.getByText('该昵称不可使用').first().waitFor()
  await button(page, '返回').click()
  await button(page, '继续编辑').click()
  await field(page, '昵称').fill('海岛风')
  await button(page, '保存').click()
  await closed(page, '/mine-profile-edit')

  await button(page, /海岛风/)
    .locator('img[src*="/uploads/"]')
    .click()
  await button(page, /所在地.*Selvora省 青屿市/).waitFor()
  expect(uploads).toBe(1)
})
