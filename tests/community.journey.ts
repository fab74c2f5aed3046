/*
 * Likes a post as a guest, checks that the like is still there after the app is loaded anew, and
 * scrolls the feed down to its last line. At the end it goes from the feed's heading to the
 * circles.
 */
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

test('a guest signs in to like a post, which lasts, and reads the feed to its end', async () => {
  const { page, address } = await openApp()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  const post = page.getByRole('article').filter({ hasText: '退潮后的月牙湾' })
  const liked = post.getByRole('button', { name: '点赞', pressed: true })

  await button('Tavrin圈').click()
  await post.getByRole('button', { name: '点赞' }).click()
  await signInAsSample(page)
  await liked.waitFor()

  await page.goto(address)
  await button('Tavrin圈').click()
  await liked.waitFor()
  await post.getByRole('button', { name: '分享' }).click()
  await button('复制链接').waitFor()
  await systemBack(page)

  const end = page.getByText('— 我是有底线的 —')
  // The wheel acts on whatever lies under the mouse, so it must be over the feed.
  await page.mouse.move(180, 500)
  await expect
    .poll(() => page.mouse.wheel(0, 3000).then(() => end.isVisible()), { timeout: 20_000 })
    .toBe(true)
  await page.getByText('下雨天，一本书').waitFor()

  await page.getByRole('heading', { name: '圈友动态' }).locator('+ button').click()
  await page.getByRole('tab', { name: '兴趣圈', selected: true }).waitFor()
})
