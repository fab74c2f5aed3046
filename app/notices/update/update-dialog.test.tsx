import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { tapTwice } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry } from '../../core/registry.ts'
import { QvHttp } from '../../core/server/http.ts'
import { AppApkInstaller } from '../../phone/apk-installer.ts'
import { Files } from '../../phone/files.ts'
import { askStudio } from '../../phone/studio.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import type { AppRelease } from './app-release.ts'
import { AppUpdatePackageStore as Store } from './package-store.ts'
import { sampleRelease } from './sample-release.ts'
import { AppUpdateCoordinator } from './update-coordinator.ts'
import { showAppUpdateDialog } from './update-dialog.tsx'

const tap = (name: string) => page.getByRole('button', { name, exact: true }).click()
const sees = (words: string | RegExp) => expect.element(page.getByText(words)).toBeVisible()
const closed = () => expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
const files = async () => (await Files.list('support/updates')).map((path) => path.split('.')[1]).sort()
const play = (settings: object) => askStudio('settings', settings)

let earlier = 0
const downloads = async () => (await askStudio<string[]>('releases')).slice(earlier)

const offer = (changes?: Partial<AppRelease>) =>
  void showAppUpdateDialog({ release: sampleRelease(changes), platform: 'android' })

/** Not by the studio's setting: other tests ask it for the release too. */
const publish = (version: unknown) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ code: 200, version }))

afterEach(() => void vi.restoreAllMocks())
beforeEach(async () => {
  await Store.discardReady()
  await play({ installer: 'ready' })
  await QvHttp.init()
  earlier = (await askStudio<string[]>('releases')).length
  await show(null)
})

test('a package waits for the permission, is kept for the next offer, and is then installed', async () => {
  await play({ installer: 'needsPermission' })
  offer()
  await sees('修复了已知问题')
  await tap('立即更新')
  await sees('请允许安装未知应用')
  await tap('关闭')
  await closed()

  offer()
  await tap('去授权')
  await tap('安装')
  await sees('请在系统安装界面完成安装')
  await closed()
  expect(await downloads()).toEqual(['newer'])
  const { installed } = await askStudio<{ installed: unknown[] }>('installer')
  const { size } = await Files.read('support/updates/selvora-update.apk')
  expect(installed.at(-1)).toEqual({ name: 'selvora-update.apk', size })
})

test.each([
  ['its button', () => tap('取消下载')],
  ['the back key', () => QvNavigator.maybePop()],
])('%s cancels a download and leaves no file', async (_, cancel) => {
  offer({ url1: '/releases/slow.apk' })
  await tapTwice(page.getByRole('button', { name: '立即更新' }))
  await sees(/KB \/ 24\.0 MB/)
  await cancel()
  await closed()
  await expect.poll(files).toEqual([])
})

test('a download of unknown length tells what has come', async () => {
  offer({ url1: '/releases/noLength.apk' })
  await tap('立即更新')
  await sees(/^已下载 [\d.]+ [KM]B$/)
  await sees('请在系统安装界面完成安装')
})

test('a download that stalls tells all that has come', async () => {
  const body = new ReadableStream<Uint8Array>({
    start(line) {
      line.enqueue(new Uint8Array(100))
      setTimeout(() => line.enqueue(new Uint8Array(412)), 20)
    },
  })
  const answer = new Response(body, { headers: { 'content-length': '1024' } })
  const plainFetch = fetch
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) =>
    String(url).includes('stalls') ? answer : plainFetch(url, init),
  )
  offer({ url1: '/releases/stalls.apk' })
  await tap('立即更新')
  await sees('512 B / 1.0 KB')
  await tap('取消下载')
  await closed()
})

test.each([
  ['a bad package', 'ready', '/releases/corrupt.apk', '安装包无效，请重试', ['corrupt', 'corrupt'], []],
  ['a missing one', 'ready', '/releases/gone.apk', '下载失败，请重试', [], []],
  ['a refusal', 'refuses', '/releases/newer.apk', '下载失败，请重试', ['newer'], ['apk', 'ready']],
  ['an open line', 'ready', 'http://example.org/app.apk', '更新地址暂不可用，请稍后重试', [], []],
  ['no address', 'ready', '', '更新地址暂不可用，请稍后重试', [], []],
])('%s installs nothing', async (_, installer, url1, words, asked, left) => {
  await play({ installer })
  offer({ url1 })
  await tap('立即更新')
  await sees(words)
  expect([await downloads(), await files()]).toEqual([asked, left])
  await expect.element(page.getByRole('dialog')).toBeVisible()
})

test('without an installer the store opens', async () => {
  await play({ installer: 'absent' })
  offer()
  await tap('立即更新')
  await closed()
  expect(await downloads()).toEqual([])
})

test('a kept package serves only its own release, and goes once that is installed', async () => {
  await Files.write(Store.partialPath, 'package')
  const path = await Store.commit(' https://a/app.apk ', '2.0')
  await Files.write(Store.partialPath, '')
  await expect(Store.commit('https://a/app.apk', '2.1')).rejects.toThrow()
  expect(await Store.findReady('https://a/app.apk', '2.0')).toBe(path)
  expect(await Store.findReady('https://a/app.apk', '2.1')).toBeUndefined()
  expect(await Store.findReady('https://b/app.apk', '2.0')).toBeUndefined()
  await Files.write(path, 'cut')
  expect(await Store.findReady('https://a/app.apk', '2.0')).toBeUndefined()

  await Store.discardIfInstalled('1', '1.9')
  expect(await files()).toContain('apk')
  await Store.discardIfInstalled('1', '2.0.0')
  expect(await files()).toEqual([])
})

test.each([
  [{ ver1: '0.9' }, '当前已是最新版本'],
  [{ ver1: '9.0-beta' }, '检查失败，请稍后重试'],
  [null, '检查失败，请稍后重试'],
])('a check that finds the release %o says so', async (release, words) => {
  publish(release)
  await AppUpdateCoordinator.checkFromAbout()
  await sees(words)
})

test('what a start finds waits for the launch, comes over another dialog, and comes once', async () => {
  Registry.remove(AppUpdateCoordinator)
  vi.spyOn(AppApkInstaller, 'canUpdate').mockResolvedValue(true)
  publish(sampleRelease({ ver1: '99.0' }))
  AppUpdateCoordinator.scheduleColdStartCheck()
  await AppUpdateCoordinator.checkFromAbout(() => false)
  expect(QvNavigator.stack).toHaveLength(1)

  void QvDialog.alert('知道了', '别的消息')
  AppUpdateCoordinator.notifyLaunchReady()
  await tap('稍后再说')
  await tap('知道了')
  AppUpdateCoordinator.notifyLaunchReady()
  await AppUpdateCoordinator.checkFromAbout(() => false)
  expect(QvNavigator.stack).toHaveLength(1)
})
