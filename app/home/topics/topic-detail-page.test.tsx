/*
 * Runs the topic pages in a browser and checks what depends on real layout: chips, collapsing
 * cover, focus and loading. `showTopic` opens a topic with empty title, cover and description, so
 * the texts that the tests look for must come from loaded data. Storage and HTTP are initialised
 * once before that.
 */
import { beforeAll, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { openTopic } from '../../content/open-topic.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { HomeTopicDetailPage } from './topic-detail-page.tsx'
import { HomeTopicSectionPage } from './topic-section-page.tsx'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

async function showTopic(subId: string) {
  const app = await showApp([
    { name: '/', page: () => null },
    { name: '/home-topic-detail', page: HomeTopicDetailPage },
    { name: '/home-topic-section', page: HomeTopicSectionPage },
  ])
  openTopic({ subId, title: '', cover: '', desc: '' })
  return app
}

test('chips and scrolling follow each other, under a cover that has become a bar', async () => {
  const app = await showTopic('3001')
  const chips = () => [...app.querySelectorAll<HTMLElement>('nav button')]
  const chosen = () => chips().findIndex(({ ariaCurrent }) => ariaCurrent === 'true')
  // Waits until no loading placeholder is left, because rows that arrive later would move the
  // positions measured below.
  await expect
    .poll(() => [chips().length, app.querySelector('section [aria-label=加载中]')])
    .toEqual([6, null])
  const barTitle = app.querySelector('header > span')!
  expect(getComputedStyle(barTitle).opacity).toBe('0')

  // The second tap follows at once, yet chip 3 is expected to stay chosen: a tap during a glide
  // must not redirect it.
  chips()[3]!.click()
  chips()[1]!.click()
  const row = app.querySelector('nav')!
  const top = (box: Element) => Math.round(box.getBoundingClientRect().top)
  // The section comes to rest at 44 + 56 = 100 pixels. The next check finds the chip row at 44, so
  // the section starts 56 below the row's top.
  await expect.poll(() => top(app.querySelector('[aria-label=渔家故事]')!)).toBe(44 + 56)
  await expect.poll(() => [chosen(), top(row), getComputedStyle(barTitle).opacity]).toEqual([3, 44, '1'])

  const view = row.parentElement!.parentElement!.parentElement!
  // Each poll scrolls up 3 pixels and then reads the chip, creeping along until the section before
  // takes over. A single large jump could pass it.
  await expect.poll(() => (view.scrollBy(0, -3), chosen())).toBe(2)
  view.scrollTop = view.scrollHeight
  await expect.poll(chosen).toBe(5)
})

test('a keyboard that goes back up sees the article that it reaches', async () => {
  const app = await showTopic('3001')
  const articles = () => app.querySelectorAll<HTMLElement>('section > button')
  await expect.poll(() => articles().length).toBeGreaterThan(6)
  const article = articles()[6]!
  const top = () => Math.round(article.getBoundingClientRect().top)
  const view = app.querySelector('nav')!.parentElement!.parentElement!.parentElement!
  // Scrolling by the article's own top plus 20 leaves it at -20, partly above the view. Focus must
  // then bring it to 100, clear of bar and chips, and not just to the view's edge.
  view.scrollBy(0, top() + 20)
  expect(top()).toBe(-20)
  article.focus()
  expect(top()).toBe(44 + 56)
})

test("a section's page loads on by itself when its five rows don't fill the screen", async () => {
  const app = await showTopic('3004')
  await page.getByRole('region', { name: '果园里' }).getByRole('button', { name: '更多' }).click()
  await page.viewport(375, 2000)
  // The last `h1` belongs to the page opened last, so the topic page's own buttons are not
  // counted.
  const rows = () => [...app.querySelectorAll('h1')].at(-1)!.closest('section')!.querySelectorAll('button')
  await expect.poll(() => rows().length).toBe(1 + 11)
  await page.viewport(375, 812)
})

// This id has to be turned down by `homeChannelIdOk`, so the message comes without a
// HomeTopicDetail being made.
test('a topic without an id says so', async () => {
  await showTopic('007')
  await expect.element(page.getByText('内容暂不可用')).toBeVisible()
})
