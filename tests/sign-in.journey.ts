import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

const ad = {
  adNm: '会员福利',
  adMediaUrl: '/pictures/poster-stage/ad/750x1624.svg',
  adLink: '/mine-account-security',
  adStartdate: '2020-01-01 00:00:00',
  adEnddate: '2099-01-01 00:00:00',
}
const onlyThisAd = { path: '/vrk-web/tv_news/getAds', body: JSON.stringify({ code: 200, list: [ad] }) }

/** The ad takes a tap only once its picture shows, which is when its seconds begin to count. */
async function followAd(page: Page) {
  await page.getByRole('button', { name: /跳过 \ds/ }).waitFor()
  await page.getByRole('button', { name: '会员福利', exact: true }).click()
}

test('a guest who follows an ad to a member’s page signs in on the way, and stays signed in', async () => {
  const { page, address } = await openApp({ slowClock: true, troubles: [onlyThisAd] })
  const button = (name: string) => page.getByRole('button', { name, exact: true })

  await followAd(page)
  await button('账号密码').click()
  await systemBack(page)
  await page.getByRole('heading', { name: '短信登录注册' }).waitFor()
  await signInAsSample(page)
  await page.getByText('138****8000').waitFor()

  await page.goto(address)
  await followAd(page)
  await page.getByText('138****8000').waitFor()
  const kept = await page.evaluate(() => JSON.stringify(localStorage))
  expect(kept).not.toContain('Tide-2026')
})

test('beside a real server the sign-in asks no carrier, and nothing else goes to the studio’s own paths', async () => {
  const asked: string[] = []
  const { page } = await openApp({
    realServer: true,
    slowClock: true,
    troubles: [onlyThisAd],
    before: async (page) => page.on('request', (request) => asked.push(request.url())),
  })
  await followAd(page)
  await page.getByRole('heading', { name: '短信登录注册' }).waitFor()
  await systemBack(page)
  await page.getByRole('button', { name: '我的', exact: true }).click()
  expect(asked.filter((url) => url.includes('/studio/'))).toEqual([])
})
