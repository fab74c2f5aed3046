/*
 * Takes a guest through the whole application for an account: kind and place, then profile with
 * avatar, then consent and submission. The sign-in comes only at the submission, so everything
 * filled in before must outlast it. After the approval the app is loaded anew, to prove that the
 * account and its picture don't depend on the state of the open page.
 */
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

const photo = join(import.meta.dirname, '../app/public/assets/selvora_hao/studio/cover_sunset.jpg')

test('a guest applies as a talent, signs in to submit, and finds the account with its avatar after a restart', async () => {
  const { page, address } = await openApp()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  // So soon after the last tap and in its place, the next would count as its second half.
  const thumbReturns = () => page.waitForTimeout(400)

  await page.getByRole('tab', { name: 'Selvora号', exact: true }).tap()
  await page.getByRole('tab', { name: '关注', exact: true }).tap()
  await button('申请开通').tap()
  await page.getByRole('radio', { name: '达人入驻' }).tap()
  await button(/^所属市县/).tap()
  await page.getByRole('radio', { name: '青屿市' }).tap()
  await button('确定').tap()
  await thumbReturns()
  await button('下一步').tap()

  await field('姓名').fill('阿澜')
  await field('联系电话').fill('13900001357')
  await button('账号头像').tap()
  // The wait for the file chooser starts together with the tap; begun afterwards, it could miss
  // the event.
  const [album] = await Promise.all([page.waitForEvent('filechooser'), button('从相册选择').tap()])
  await album.setFiles(photo)
  await button('完成').tap()
  // This button shows that the avatar has been taken over, so the form goes on with it in place.
  await button('更换').waitFor()
  await field('Selvora号名称').fill('阿澜看海')
  await button(/^内容领域/).tap()
  await thumbReturns()
  await page.getByRole('checkbox', { name: '文旅生活' }).tap()
  await button('确定').tap()
  await button('下一步').tap()

  await page.getByText('我已阅读并同意').tap()
  await button('提交申请').tap()
  await signInAsSample(page)
  // The submission continues by itself after the sign-in, with no second tap on the button.
  await page.getByText('申请已提交，请等待平台审核').waitFor()
  // Pages that were left stay in the document for a while, so the count is polled until two
  // remain.
  await expect.poll(() => page.locator('[data-route]').count(), { timeout: 8000 }).toBe(2)

  await button('返回我的').tap()
  await page.getByText('申请审核中').tap()
  await button('刷新进度').tap()
  await page.getByText('Selvora号已开通，可以开始创作与管理').waitFor()
  await systemBack(page)
  await page.getByText('进入管理').waitFor()

  // Loads the app afresh, which drops all that the page held in memory.
  await page.goto(address)
  await button('我的').tap()
  await page.getByText('进入管理').tap()
  await page.getByText('阿澜看海').waitFor()
  const avatar = page.locator('[data-route="/selvora-hao-studio"] img[src^="blob:"]')
  // The width stays 0 until the image has loaded, and also if its data is broken, so this proves a
  // real picture and not just an element.
  await expect.poll(() => avatar.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
})
