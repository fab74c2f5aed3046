import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

test('a topic outlives a failing server, leads to a section and its article, and is shared by its public link', async () => {
  const { page, studio } = await openApp({
    permissions: ['clipboard-read', 'clipboard-write'],
  })
  const top = page.locator('[data-route][data-top=true]')
  const button = (name: string) => top.getByRole('button', { name, exact: true })

  await page.getByRole('tab', { name: '专题', exact: true }).click()
  studio.settings.troubles = [{ path: '/vrk-web/tv_news/getSubjectDetail', status: 500, times: 1 }]
  await button('海龟回家').last().click()
  await page.locator('[data-route="/home-topic-detail"]').getByRole('button', { name: '重试' }).click()

  await top.getByRole('region', { name: '沙滩守护' }).getByRole('button', { name: '更多' }).click()
  await page.locator('[data-route="/home-topic-section"]').getByText('螃蟹写的信').click()
  await page.locator('[data-route="/article-detail"]').waitFor()
  await systemBack(page)
  await systemBack(page)

  await button('分享').click()
  await page.getByRole('button', { name: '复制链接' }).click()
  await expect
    .poll(() => page.evaluate(() => navigator.clipboard.readText()), { timeout: 8000 })
    .toContain('https://www.tidewell.test/topic.html?id=3001')
})
