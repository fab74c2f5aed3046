import { spawnSync } from 'node:child_process'
import { expect, test } from 'vitest'
import { openAppIn } from './led-browser.ts'
import { startWebKit } from './webkit.ts'

const isThere = ['WebKitWebDriver', 'Xvfb'].every((name) => !spawnSync(name, ['-help']).error)

test.skipIf(!isThere)('in WebKit, news load on, a swipe turns one channel, and pages close', async () => {
  const { see, tap, scroll, swipe, run } = await openAppIn(startWebKit)
  await see('热点')
  const scrollOn = async () => {
    await scroll(300)
    return run(() => document.body.textContent)
  }
  await expect.poll(scrollOn).toContain('老戏新唱')

  await tap('Tavrin港')
  await see('一船香蕉的四十八小时')
  await swipe()
  await tap('海边为什么总比市区晚两小时热起来')
  await tap('返回')
  await see('小区里的流浪猫有了“户口本”')

  const pagesOfNews = await run(() =>
    performance
      .getEntriesByType('resource')
      .map(({ name }) => new URL(name).searchParams)
      .filter((query) => query.get('miSubIdRoute') === '100-101')
      .map((query) => query.get('page')),
  )
  expect(pagesOfNews).toEqual(['1', '2'])

  await tap('我的')
  await tap('登录 / 注册')
  await tap('本机号码一键登录')
  await tap('其他手机号登录')
  await expect.poll(() => run(() => document.body.textContent.includes('其他手机号登录'))).toBe(false)
})
