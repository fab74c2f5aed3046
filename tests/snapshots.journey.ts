import { join } from 'node:path'
import { expect, test } from 'vitest'
import { builtApp, openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

test("a guest's draft survives a restart with its photo, and is published after the sign-in", async () => {
  const { page, address } = await openApp()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
  const openChannel = async () => {
    await button('Tavrin圈').click()
    await page.getByRole('tab', { name: '随手拍' }).click()
  }

  await openChannel()
  await button('发布随手拍').click()
  await page.getByRole('textbox').fill('沙滩上捡到一只海星')
  await button('图片').click()
  const chooser = page.waitForEvent('filechooser')
  await button('从相册选择').click()
  await (await chooser).setFiles(join(builtApp, 'assets/circle/feed_starfish.jpg'))
  await button('发布').click()
  await page.getByText('请先登录').waitFor()
  await systemBack(page)
  await button('保存草稿').click()
  await page.getByText('已保存到草稿箱').waitFor()

  // A shortcut on the home page leads to the user's own snapshots.
  const link = { id: 1, verTitle: '我的随手拍', val1: 'app_app', url1: 'tavrin-snapshot-mine' }
  await page.route('**/getThirdApps*', (route) =>
    route.fulfill({ json: { code: 200, result: { current: 1, pages: 1, records: [link] } } }),
  )
  await page.goto(address)
  await openChannel()
  await page.getByRole('button', { name: '点赞' }).first().click()
  await signInAsSample(page)
  await button('首页').click()
  await button(/我的随手拍/).click()
  await button('草稿箱 1').click()
  await button(/沙滩上捡到/).click()
  await page.getByText('图片(1/9)').waitFor()
  await button('发布').click()
  await button('草稿箱').waitFor()

  await page.goto(address)
  await openChannel()
  const photo = page.getByRole('article').filter({ hasText: '沙滩上捡到' }).locator('img[src*=uploads]')
  await expect.poll(() => photo.evaluate((shown: HTMLImageElement) => shown.naturalWidth)).toBe(720)
})

test('a photo is published also from Safari 18.0, which lacks much that newer browsers know', async () => {
  const { page } = await openApp({ before: (page) => page.addInitScript(becomeOlder) })
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
  await button('Tavrin圈').click()
  await page.getByRole('tab', { name: '随手拍' }).click()
  await page.getByRole('button', { name: '点赞' }).first().click()
  await signInAsSample(page)

  await button('发布随手拍').click()
  await page.getByRole('textbox').fill('退潮后的礁石')
  await button('图片').click()
  const chooser = page.waitForEvent('filechooser')
  await button('从相册选择').click()
  await (await chooser).setFiles(join(builtApp, 'assets/circle/feed_starfish.jpg'))
  await page.getByText('图片(1/9)').waitFor()
  await button('发布').click()
  const photo = page.getByRole('article').filter({ hasText: '退潮后的礁石' }).locator('img[src*=uploads]')
  await expect.poll(() => photo.evaluate((shown: HTMLImageElement) => shown.naturalWidth)).toBe(720)
})

function becomeOlder() {
  for (const [owner, name] of [
    [Promise, 'try'],
    [FileSystemFileHandle.prototype, 'createWritable'],
    [ReadableStream.prototype, Symbol.asyncIterator],
    [window, 'onscrollend'],
  ] as const)
    Reflect.deleteProperty(owner, name)
  addEventListener('scrollend', (event) => event.isTrusted && event.stopImmediatePropagation(), true)
}
