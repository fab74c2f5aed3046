/*
 * Searches in the built app by a suggested word and by typed ones, through a failure of the server
 * and a reload. The order of the words matters, as the history is compared with them at the end.
 */
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

test('a search leads to an article, outlives a failing server, and is remembered after a restart', async () => {
  const { page, studio } = await openApp()
  // Covered pages stay in the document. The locator looks anew at every use, so it follows
  // whichever page is on top.
  const top = page.locator('[data-route][data-top=true]')
  const button = (name: string) => top.getByRole('button', { name, exact: true })
  const marks = top.locator('mark')
  const search = async (word: string) => {
    await top.getByRole('searchbox').fill(word)
    await page.keyboard.press('Enter')
  }

  await button('搜索').click()
  await top.getByRole('button', { name: /海龟$/ }).click()
  expect(await marks.first().textContent()).toBe('海龟')
  await marks.first().click()
  await page.locator('[data-route="/article-detail"]').waitFor()
  await systemBack(page)

  studio.settings.troubles = [{ path: '/vrk-web/tv_news/search_articles', status: 500 }]
  await search('海')
  await button('加载失败，点击重试').waitFor()
  // The marks of the earlier search must not remain beside the failure.
  expect(await marks.count()).toBe(0)
  studio.settings.troubles = []
  await button('加载失败，点击重试').click()
  await marks.first().waitFor()
  // Waits from before the scrolling that calls for the second page.
  const secondPage = page.waitForResponse(/search_articles.*page=2/)
  await top.locator('[class*=_scroll_]').evaluate((list) => list.scrollTo(0, list.scrollHeight))
  await secondPage
  await search('没有这个词')
  await top.getByText('暂无相关资讯').waitFor()

  await page.reload()
  await button('搜索').click()
  const history = top.locator('section section', { hasText: '搜索历史' })
  await history.waitFor()
  // The newest word comes first, and 海 stands there once although its search had to be repeated.
  expect(await history.locator('div button').allTextContents()).toEqual(['没有这个词', '海', '海龟'])
})
