import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { configuration } from '../studio/configuration.ts'
import type { Studio } from '../studio/studio.ts'
import { openApp } from './running-app.ts'

configuration.privacy_policy_url = 'https://www.tidewell.test/privacy'

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const calls = async (studio: Studio) => (await fetch(`${studio.address}/studio/social`)).json()

async function sharePolicy(page: Page) {
  await tap(page, '《隐私政策》')
  await tap(page, '更多')
  await tap(page, '分享')
  await tap(page, '微信')
}

test('before the consent, only the social app that the user picks hears of us', async () => {
  const { page, studio } = await openApp({ firstStart: true })
  await sharePolicy(page)
  await page.getByText('已分享').waitFor()
  expect(await calls(studio)).toMatchObject([
    { app: 'wechat', operation: 'register' },
    { app: 'wechat', operation: 'share', url: configuration.privacy_policy_url },
  ])
})

test('after it, every start registers with all three', async () => {
  const { studio } = await openApp({ slowClock: true })
  await expect
    .poll(() => calls(studio), { timeout: 20_000 })
    .toMatchObject([
      { app: 'wechat' },
      { operation: 'privacy' },
      { app: 'qq' },
      { app: 'weibo', scope: 'all' },
    ])
})

test('beside a real server no share is made up', async () => {
  const { page, studio } = await openApp({ firstStart: true, realServer: true })
  await sharePolicy(page)
  await page.getByText('未安装对应应用').waitFor()
  expect(await calls(studio)).toEqual([])
})
