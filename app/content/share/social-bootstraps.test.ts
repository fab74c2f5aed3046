/*
 * Runs the registration of WeChat, QQ and Weibo against a studio of its own for each test that
 * needs one, and compares what the apps were told. Registrations are remembered by the module and
 * last from test to test, so the order of the tests and the ids they use matter.
 */
import { expect, onTestFinished, test } from 'vitest'
import { createStudio } from '../../../studio/features.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { setApiRoad } from '../../phone/network.ts'
import { QqBootstrap, WechatBootstrap, WeiboBootstrap } from './social-bootstraps.ts'

async function socialApps() {
  const studio = await createStudio().start()
  onTestFinished(() => studio.stop())
  setApiRoad(studio.address)
  return { studio, calls: async () => (await fetch(`${studio.address}/studio/social`)).json() }
}

test('a credential is registered once, and again after a refusal or a change', async () => {
  const { studio, calls } = await socialApps()
  // The text null counts as not configured, so the built-in id is used.
  AppRuntimeConfig.values = { wechat_app_id: 'null' }
  studio.settings.wechat = 'notRegistered'
  expect(await WechatBootstrap.ensureRegistered()).toBe(false)
  studio.settings.wechat = 'accepts'
  expect(await WechatBootstrap.ensureRegistered()).toBe(true)
  expect(await WechatBootstrap.ensureRegistered()).toBe(true)
  AppRuntimeConfig.values = { wechat_app_id: 'wx2', wechat_universal_link: 'https://app.test/' }
  await WechatBootstrap.ensureRegistered()
  // Three entries for four calls: the refused one, the accepted one and the changed id. The third
  // call found its id registered and sent nothing.
  expect(await calls()).toMatchObject([
    { id: 'wx5e27c1d09f6a3e14' },
    { id: 'wx5e27c1d09f6a3e14' },
    { id: 'wx2', universalLink: 'https://app.test/' },
  ])
})

test('QQ hears of the consent first; Weibo needs a configured key', async () => {
  const { calls } = await socialApps()
  AppRuntimeConfig.values = {}
  expect([await QqBootstrap.ensureRegistered(), await WeiboBootstrap.ensureRegistered()]).toEqual([
    true,
    false,
  ])
  expect(await calls()).toMatchObject([{ operation: 'privacy' }, { app: 'qq', id: '2093648520' }])
})

test('only a mini program’s user name reaches WeChat', async () => {
  const { calls } = await socialApps()
  expect(await WechatBootstrap.openMiniProgram('', 'wx1')).toBe(false)
  // The user name is checked before anything else, so not even a registration went out.
  expect(await calls()).toEqual([])
  expect(await WechatBootstrap.openMiniProgram(' ', ' gh_1 ')).toBe(true)
  expect((await calls()).at(-1)).toEqual({
    app: 'wechat',
    operation: 'mini-program',
    userName: 'gh_1',
    type: 'release',
  })
})

test('an SDK that fails is neither registered nor installed', async () => {
  // Requests to this address fail. The key has to be set, since without one Weibo is turned down
  // before any request is made.
  setApiRoad('http://127.0.0.1:1')
  AppRuntimeConfig.values = { weibo_app_key: '1' }
  expect([await WeiboBootstrap.ensureRegistered(), await WeiboBootstrap.isWeiboInstalled()]).toEqual([
    false,
    false,
  ])
})
