/*
 * Follows a user through the home page and its channels. The first two tests read the analytics
 * that the studio has collected and compare the channel names of the reported stays, in order. The
 * others look at the screen: an empty channel list, a choice made from the English edition, and a
 * swipe broken off by the back key.
 */
import { expect, test, vi } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

async function staysAt(studio: { address: string }) {
  const reports: any[] = await (await fetch(`${studio.address}/studio/analytics`)).json()
  return reports
    .filter(({ name }) => name === 'home_pg')
    .map(({ properties }) => properties.current_channel_name)
}

test('each stay with the news is reported, with the channel where it began', async () => {
  const { page, studio } = await openApp()
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const stays = () => staysAt(studio)
  await button('打开看电视').click()
  // Waiting for the report before going back keeps the order of the list certain.
  await vi.waitFor(async () => expect(await stays()).toEqual(['热点']))
  await systemBack(page)

  await page.getByRole('tab', { name: '民生' }).click()
  await button('EN').click()
  // The stay began on 热点 after the first return, and choosing 民生 didn't end it, so the second
  // entry is 热点 again. The next stay begins on 民生 and gives the third.
  await vi.waitFor(async () => expect(await stays()).toEqual(['热点', '热点']))
  await systemBack(page)
  await button('搜索').click()
  await systemBack(page)
  await button('我的').click()
  await vi.waitFor(async () => expect(await stays()).toEqual(['热点', '热点', '民生']))
})

test('an article ends a stay, the way back begins one, and closing the page doesn’t lose it', async () => {
  const { page, studio } = await openApp()
  // Twelve characters or more pick out a headline and pass over short titles.
  await page.locator('[class*=_title_]:visible', { hasText: /.{12}/ }).last().click()
  await vi.waitFor(async () => expect(await staysAt(studio)).toEqual(['热点']), 10_000)
  await systemBack(page)
  // The second stay begins with the way back, so the article has to be gone before the page is
  // left; its report must then outlive the page.
  await page.locator('[data-route="/article-detail"]').waitFor({ state: 'detached' })
  await page.goto('about:blank')
  await vi.waitFor(async () => expect(await staysAt(studio)).toEqual(['热点', '热点']), 10_000)
})

test('where the server names no channels, the user can ask again', async () => {
  const none = { path: '/vrk-web/tv_news/get_subjects2', status: 200, body: '{"code":200,"list":[]}' }
  const { page, studio } = await openApp({ troubles: [none] })
  await page.getByText('暂无频道').waitFor()
  studio.settings.troubles = []
  await page.getByRole('button', { name: '重试' }).click()
  await page.getByRole('tab', { name: '民生' }).waitFor()
})

test('a channel that is chosen from the English edition opens, and not the one before it', async () => {
  const { page } = await openApp()
  await page.getByRole('tab', { name: '民生' }).waitFor()
  for (const name of ['EN', 'Channels', '民生']) await page.getByRole('button', { name, exact: true }).click()
  await page.locator('[data-route="/category-manager"]').waitFor({ state: 'detached' })
  // A fixed wait, since a poll would be content with the right tab before a late jump back to the
  // earlier channel could show.
  await page.waitForTimeout(500)
  expect(await page.getByRole('tab', { selected: true }).textContent()).toBe('民生')
})

test('a swipe that the back key cuts short leaves no page half way', async () => {
  const { page } = await openApp()
  const english = page.getByRole('button', { name: 'EN', exact: true })
  await english.click()
  const first = page.locator('main:not([inert]) [class*=_pager_] > * > *').first()
  await first.getByRole('button').first().waitFor()
  await page.waitForTimeout(500)
  const phone = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints })
  // The finger doesn't wait for the page.
  const swipe = [touch('touchStart', { x: 320, y: 560 })]
  // The moves are sent without waiting for their answers, and the back falls after the first one,
  // 52 pixels into the swipe. Awaiting each touch would let the page finish its work in between.
  for (const x of [268, 216, 164, 112, 60]) {
    await page.waitForTimeout(10)
    swipe.push(touch('touchMove', { x, y: 560 }))
    if (x === 268) void page.evaluate(() => history.back())
  }
  await Promise.all([...swipe, touch('touchEnd')])
  await page.waitForTimeout(1000)
  await english.click()
  // Pages are 375 wide, so one at rest sits at a multiple of that: -375 leaves 0, while -120
  // leaves -120 and fails.
  await vi.waitFor(async () => expect((await first.boundingBox())!.x % 375).toBeCloseTo(0), 3000)
})
