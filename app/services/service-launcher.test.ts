/*
 * Opens services through ServiceAppLauncher and checks where they end: on a page of the navigator
 * or in a toast. Before each test the toasts start empty and the navigator starts with blank
 * pages. For native apps and mini programs, a test server gives the phone's answers and records
 * what was sent.
 */
import { reaction } from 'mobx'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvToast } from '../core/screen/toast.ts'
import { ServerLink } from '../core/server/server-link.ts'
import { pause } from '../phone/waiting.ts'
import { ServiceAppLauncher } from './service-launcher.ts'

const open = (val1: string, url1 = '', val2 = '') =>
  ServiceAppLauncher.open({ id: '1', verTitle: '办事', image: '', val1, url1, val2 })

let toasts: string[]

beforeEach(() => {
  toasts = []
  // A reaction runs its effect on changes only, so a toast left over from an earlier test isn't
  // recorded. The function it returns stops it when the test ends.
  onTestFinished(
    reaction(
      () => QvToast.current,
      (toast) => toast && toasts.push(toast.text),
    ),
  )
  const routes = ['/', '/webview', '/live-program', '/mine-points']
  // Only "/mine-points" needs an account, which the sign-in test relies on.
  QvNavigator.start(routes.map((name) => ({ name, page: () => null, account: name === '/mine-points' })))
})

afterEach(() => void vi.useRealTimers())

test.each([
  ['app_h5', 'https://a.test/', '', '/webview'],
  ['app_h5', 'ftp://a.test/', '', '暂无法打开'],
  ['app_h5', 'https://', '', '暂无法打开'],
  ['', 'https://a.test/', 'app_h5', '/webview'],
  ['h5', 'a.test', 'app_h5', '暂无法打开'],
  ['app_app', 'live-program', '', '/live-program'],
  ['app_app', '/live-program', '', '/live-program'],
  ['app_app', 'nowhere', '', '暂无法打开'],
  ['app_app', 'https://a.test/', '', '暂无法打开'],
  ['weixin_mini_program', 'pages/a', 'wx123', '小程序配置不完整'],
  ['app_mini_program', 'pages/a', '', '小程序配置不完整'],
  ['app_tv', 'https://a.test/', '', '暂不支持该服务类型'],
  ['', 'https://a.test/', '', '暂无法打开'],
])('%j with %j and %j leads to %s', async (kind, url, targetId, end) => {
  await open(kind, url, targetId)
  // Leaves out the start page and joins pages and toasts, so a row passes only with exactly one of
  // them.
  expect([...QvNavigator.pages.slice(1).map(({ name }) => name), ...toasts]).toEqual([end])
})

test('a page of an account waits for the sign-in, and keeps no other service waiting', async () => {
  const signIn = Promise.withResolvers<boolean>()
  ServerLink.onSignInNeeded(() => signIn.promise)
  await open('app_app', 'mine-points')
  expect(QvNavigator.currentRoute).toBe('/')
  // Opens while the first service still waits for its sign-in, and without a toast asking for
  // patience.
  await open('app_app', 'live-program')
  signIn.resolve(true)
  await expect.poll(() => QvNavigator.currentRoute).toBe('/mine-points')
  expect(toasts).toEqual([])
})

// Only a true boolean counts as success. A known code such as "no_activity" wins over the message.
// "constructor" is a name that plain objects inherit, so it must not be taken for a known code.
test.each([
  [{ ok: true }, []],
  [{ ok: 'true' }, ['启动失败']],
  [{ ok: false, code: 'no_activity', message: '没有' }, ['未找到可启动入口']],
  [{ code: 'restricted' }, ['无法查询或启动该应用']],
  [{ code: 'disabled', message: '已停用' }, ['已停用']],
  [{ code: 'constructor' }, ['暂无法打开应用']],
  [[], ['启动失败']],
  ['<html>', ['启动失败']],
])('a phone that answers %j to a launch shows %j', async (answer, shown) => {
  const { seen } = await serveApi(() => answer)
  await open('app_app', '', ' test.metro ')
  expect([seen[0]?.body, toasts]).toEqual(['{"packageName":"test.metro"}', shown])
})

test('a launch that is slow to answer holds the others up for twelve seconds', async () => {
  const late = Promise.withResolvers<object>()
  await serveApi(() => late.promise)
  // Only the timeouts are faked, so the exchange with the server goes on in real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  void open('app_app', '', 'test.metro')
  await vi.advanceTimersByTimeAsync(11_900)
  // At 11.9 seconds the launch still holds the place, so this one gets "请稍候". The next 100 ms
  // reach the limit and free it.
  await open('app_app', 'live-program')
  await vi.advanceTimersByTimeAsync(100)
  expect([toasts, QvNavigator.currentRoute]).toEqual([['请稍候', '打开超时，请重试'], '/'])
  await open('app_app', 'live-program')
  expect(QvNavigator.currentRoute).toBe('/live-program')

  vi.useRealTimers()
  // An answer after the limit must add no toast of its own.
  late.resolve({ code: 'restricted' })
  await pause(100)
  expect(toasts.at(-1)).toBe('打开超时，请重试')
})

test('a mini program says at which step WeChat refused, and else opens at its path', async () => {
  let refused: string | undefined
  const { seen } = await serveApi(({ url }) => ({ ok: !url.endsWith(`/${refused}`) }))
  // The loop assigns the outer variable that the server reads at each request. With undefined no
  // step is refused, so the last round opens the mini program.
  for (refused of ['installed', 'register', 'mini-program', undefined])
    await open('weixin_mini_program', 'pages/a?b=1', 'gh_a')
  expect(toasts).toEqual(['未安装微信', '微信能力初始化失败', '暂无法打开小程序'])
  expect(seen.at(-1)?.body).toMatch(/"userName"\s+gh_a\s[^]*"path"\s+pages\/a\?b=1\s/)

  await open('app_mini_program', 'HTTPS://a.test/', 'gh_a')
  // A web address is no path in a mini program, so no "path" may follow the user name.
  expect(seen.at(-1)?.body).toMatch(/gh_a(?![^]*"path")/)
})
