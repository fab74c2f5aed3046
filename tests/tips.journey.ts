import { join } from 'node:path'
import { test } from 'vitest'
import { openApp } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

test('a guest signs in to report a video, finds the tip and reads its progress', async () => {
  const { page } = await openApp()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()

  await button('Tavrin圈').click()
  await page.getByRole('tab', { name: '爆料' }).click()
  await button('我要爆料').click()
  await signInAsSample(page)

  await button(/爆料分类/).click()
  await page.getByRole('dialog').getByText('交通民生').click()
  await page.getByPlaceholder('请描述发生了什么').fill('水深<2米，船高>3米')
  await button('视频').click()
  const [album] = await Promise.all([page.waitForEvent('filechooser'), button('从相册选择视频').click()])
  await album.setFiles(join(import.meta.dirname, '../studio/films/test-card.mp4'))
  await page.getByPlaceholder('请输入手机号码').fill('13800138000')
  await page.getByText('我已阅读并同意《爆料须知》').click()
  await button('提交爆料').click()
  await page.getByText('爆料已提交').waitFor()

  await page.getByPlaceholder('搜索爆料内容').fill('船高>3')
  const tip = page.getByRole('article').filter({ hasText: '水深<2米，船高>3米' })
  await tip.getByRole('button', { name: '播放视频' }).locator('img').waitFor()
  await tip.getByText('线索已提交，等待受理。').click()
  await button('全部进度').click()
  await page.getByRole('dialog').getByText('待受理', { exact: true }).waitFor()
})
