/*
 * Joins a circle as a guest, likes a post inside and leaves the circle again. The locators are
 * looked up anew at each use, so the same `post` means the one in the circle first and the one in
 * the list behind it at the end.
 */
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

test('a guest signs in to join a circle, likes a post in it, and leaves it again', async () => {
  const { page } = await openApp()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
  const card = page.getByRole('article').filter({ hasText: '巷子深处的好味道' })
  const post = page.getByRole('article').filter({ hasText: '东门市场吃了一上午' }).last()
  const count = page.getByRole('heading', { name: '我的圈子' }).locator('+ span')

  await button('Tavrin圈').click()
  await page.getByRole('tab', { name: '兴趣圈' }).click()
  await card.getByRole('button', { name: '+ 加入' }).click()
  await signInAsSample(page)
  await page.locator('[data-route="/login"]').waitFor({ state: 'detached' })
  // The joined circles are 8 with the new one, and must be back at 7 after leaving.
  await count.filter({ hasText: '8' }).waitFor()

  await button(/^寻味小吃/).click()
  // The end of the list shows that all its posts are loaded.
  await page.getByText('没有更多了').waitFor()
  await post.getByRole('button', { name: '点赞' }).click()
  await post.getByRole('button', { name: '点赞', pressed: true }).waitFor()
  await button('已加入').click()
  await button('退出').click()
  await page.getByText('已退出圈子').waitFor()
  await systemBack(page)
  await page.locator('[data-route$=circle-detail]').waitFor({ state: 'detached' })
  await card.waitFor()
  expect(await count.textContent()).toBe('7')
  await post.scrollIntoViewIfNeeded()
  // The like given inside the circle must also show out here, and outlast leaving it.
  await post.getByRole('button', { name: '点赞', pressed: true }).waitFor()
})
