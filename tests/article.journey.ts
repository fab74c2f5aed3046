/*
 * Opens one article from the home page and checks it in two journeys: one through a failed load,
 * its voice and its film, the other through like, favourite and poster. Both start with
 * `openArticle`, which also gives them a view of the analytics that the studio has received. Those
 * reports are read from the studio, not from the page, so they show what really arrived.
 */
import { expect, test, vi } from 'vitest'
import { film, voice } from '../studio/films/addresses.ts'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

const headline = '一船香蕉的四十八小时'

async function openArticle(...troubles: { path: string; status: number; times: number }[]) {
  const { page, studio } = await openApp({
    troubles,
    // An init script runs before the page's own scripts, so the app finds this flag at its first
    // look into the storage.
    before: (page) =>
      page.addInitScript(() => localStorage.setItem('tidewell.home_feature_guide_completed', 'true')),
  })
  await page.getByText(headline).last().click()
  return {
    page,
    studio,
    button: (name: string | RegExp) => page.getByRole('button', { name, exact: true }),
    async reports(word: string) {
      // Fetches the list anew at each call, so a caller can poll it. The word may stand anywhere
      // in a report's JSON.
      const all: unknown[] = await (await fetch(`${studio.address}/studio/analytics`)).json()
      return all.map((one) => JSON.stringify(one)).filter((one) => one.includes(word))
    },
  }
}

test('after a failure the article comes; its voice pauses under a picture, and its film plays in place', async () => {
  const { page, studio, button, reports } = await openArticle({
    path: '/vrk-web/tv_news/article/',
    status: 500,
    times: 1,
  })
  await Promise.all([voice(0), film('ship', 2102003)].map((path) => fetch(studio.address + path)))
  await page.getByText('加载失败，请稍后重试').waitFor()
  // With no article loaded there is nothing to share yet.
  expect(await button('分享').isDisabled()).toBe(true)
  await button('重试').click()

  await page.getByText('听全文').click()
  await button('分享').click()
  await button('关闭').click()
  // Opening and closing the share panel leaves the voice playing; the picture preview below is
  // what pauses it, and coming back doesn't resume it.
  await page.getByText('正在播报中').waitFor()
  await page.getByAltText('清晨的果园').click()
  await page.locator('[data-route="/tavrin-image-preview"]').waitFor()
  await systemBack(page)
  await page.getByText('已暂停，点击继续').waitFor()

  await page.locator('article > [style*=aspect-ratio]').first().scrollIntoViewIfNeeded()
  await page.locator('[class*=_place_]').getByRole('button', { name: '播放' }).last().click()
  // A moving clock proves that the film plays, where a vanished button would not.
  await page.waitForFunction(() => document.querySelector('video')!.currentTime > 0)
  await button('返回').click()
  await vi.waitFor(async () => expect(await reports('manuscript_play')).toHaveLength(2), 10_000)
}, 120_000)

test('a guest’s like asks for a sign-in, and is there with the favourite at the next visit', async () => {
  const { page, button, reports } = await openArticle()
  // The pattern wants a count that starts with 1 to 9, so the click waits until the likes are
  // there.
  await button(/^点赞 · [1-9]/).click()
  await signInAsSample(page)
  const pressed = page.locator('[data-route="/article-detail"] [aria-pressed=true]')
  await pressed.waitFor()
  // Leaving before the answer came could lose the favourite that the next visit looks for.
  await Promise.all([page.waitForResponse(/add_favorite/), button('收藏').click()])

  await button('返回').click()
  // The old page must be gone, or its pressed buttons would pass for those of the new visit.
  await page.locator('[data-route="/article-detail"]').waitFor({ state: 'detached' })
  await page.getByText(headline).last().click()
  // The second match exists only when like and favourite are both pressed.
  await pressed.nth(1).waitFor()
  await button('海报').click()
  await button('生成海报').click()
  await page.locator('[aria-label="分享海报"] canvas').waitFor()
  await vi.waitFor(
    async () => expect((await reports('article_details_result')).join()).toContain('点赞'),
    10_000,
  )
})
