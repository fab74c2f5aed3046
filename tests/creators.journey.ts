/*
 * Follows a creator from the list and unfollows on the account's own page, then checks that both
 * the list and a fresh start know of it. Each visit ends with `back`, so that the next step begins
 * on the main page alone.
 */
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

test('a guest reads a creator, signs in to follow, unfollows on the account’s page and finds the sub-tab again', async () => {
  const { page, address } = await openApp()
  const top = page.locator('[data-route][data-top=true]')
  const button = (name: string | RegExp) => top.getByRole('button', { name, exact: true })
  const tab = (name: string) => page.getByRole('tab', { name, exact: true })
  // Every div around the creator's button matches; the last in document order is the innermost,
  // which holds this creator's row.
  const lighthouse = top
    .locator('div', { has: page.getByRole('button', { name: /^灯塔守夜人 守一座/ }) })
    .last()
  async function back() {
    await systemBack(page)
    // A page that was left lingers in the document until it has gone, so one remaining route means
    // that the way is clear.
    await expect.poll(() => page.locator('[data-route]').count(), { timeout: 8000 }).toBe(1)
  }

  await tab('Selvora号').click()
  await button(/^在灯塔住了十一年/).click()
  await page.getByText('起风之前，海的声音会先变').waitFor()
  await back()

  await tab('关注').click()
  await tab('文旅').last().click()
  await lighthouse.getByText('＋关注').click()
  await signInAsSample(page)

  await button('灯塔守夜人').click()
  await page.locator('[data-route="/selvora-hao-account"]').getByText('已关注').click()
  await page.getByRole('button', { name: '取消关注' }).click()
  await button('关注').waitFor()
  await back()
  await tab('文旅').last().click()
  await lighthouse.getByText('＋关注').waitFor()

  await page.goto(address)
  await tab('Selvora号').click()
  await button('Selvora发布').waitFor()
  // `count` doesn't wait, so the button before it has to appear first; otherwise a page still
  // loading would also give 0.
  expect(await button('灯塔守夜人').count()).toBe(0)
})
