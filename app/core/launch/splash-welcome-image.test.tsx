import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Files } from '../../phone/files.ts'
import { QvHttp } from '../server/http.ts'
import { AppRuntimeConfig } from '../server/runtime-config.ts'
import { QvStorage } from '../storage.ts'
import { SplashWelcomeImage } from './splash-welcome-image.ts'

let answer: Response

beforeEach(async () => {
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => answer)
  await Files.remove('support')
  await QvStorage.init()
  await QvHttp.init()
  answer = Response.json({ code: 200 })
  await AppRuntimeConfig.ensure('test')
})
afterEach(() => void vi.restoreAllMocks())

const jpeg = (size: number) => new Blob([new Uint8Array([0xff, 0xd8, 0xff]), new Uint8Array(size - 3)])
const limit = 12 * 1024 * 1024

/** What the phone keeps after the server's picture at this address was looked at. */
async function sync(address: string, response: Response) {
  AppRuntimeConfig.values = { app_splash_welcome: address }
  answer = response
  await SplashWelcomeImage.syncForNextLaunch()
  const path = QvStorage.get('splash_welcome_file_path', 'text')
  return { path, files: await Files.list('support/splash_welcome') }
}

test('a new picture replaces the old one; nothing else does', async () => {
  const first = await sync('https://a.example/1', new Response(jpeg(limit)))
  expect(first.files).toEqual([first.path])

  const refused = [
    new Response('<!doctype html><title>Not found</title>'),
    new Response(jpeg(20), { status: 404 }),
    new Response(''),
    new Response(jpeg(limit + 1)),
  ]
  for (const response of refused) expect(await sync('https://a.example/2', response)).toEqual(first)
  for (const address of ['', 'ftp://a.example/2', 'https://a.example/1'])
    expect(await sync(address, new Response(jpeg(20)))).toEqual(first)

  const second = await sync('https://a.example/2', new Response(jpeg(20)))
  expect(second.path).not.toBe(first.path)
  expect(second.files).toEqual([second.path])
})

test('a picture that can’t be decoded is thrown away and fetched again', async () => {
  await sync('https://a.example/1', new Response(jpeg(20)))
  await SplashWelcomeImage.prepareCachedFile()
  expect(SplashWelcomeImage.source).toBe('')
  expect(await Files.list('support/splash_welcome')).toEqual([])

  const canvas = new OffscreenCanvas(4, 8)
  canvas.getContext('2d')
  const { path } = await sync('https://a.example/1', new Response(await canvas.convertToBlob()))
  expect(path).toBeDefined()
  await SplashWelcomeImage.prepareCachedFile()
  expect(SplashWelcomeImage.source).not.toBe('')
})
