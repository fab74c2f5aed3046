import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
import { build } from 'vite'
import { afterAll, expect, onTestFinished, test } from 'vitest'
import { startGateway } from '../gateway/server.ts'
import { executablePath } from '../scripts/chromium.ts'
import { createStudio } from '../studio/features.ts'
import type * as Player from './cached-player.ts'

declare const player: typeof Player

const root = await mkdtemp(join(tmpdir(), 'tidewell-player-'))
await build({
  configFile: false,
  logLevel: 'error',
  define: { 'process.env.NODE_ENV': '"production"' },
  build: {
    outDir: root,
    lib: { entry: join(import.meta.dirname, 'cached-player.ts'), formats: ['es'], fileName: 'player' },
  },
})
await writeFile(
  join(root, 'index.html'),
  `<head><script type="module">window.player = await import('/player.js')</script></head>`,
)
const browser = await chromium.launch({ executablePath })
afterAll(async () => {
  await browser.close()
  await rm(root, { recursive: true })
})

/** The engine and the cache in a browser, with a gateway and a studio of their own. */
async function openPlayer() {
  const studio = await createStudio().start()
  const temporary = await mkdtemp(join(root, 'blocks-'))
  const start = (port: number) => startGateway({ port, api: studio.address, root, temporary })
  let gateway = await start(0)
  const page = await browser.newPage()
  const load = async () => {
    await page.goto(gateway.address)
    await page.waitForFunction(() => 'player' in window)
  }
  await load()
  onTestFinished(async () => {
    await page.close()
    await gateway.close()
    await studio.stop()
  })
  return {
    page,
    studio,
    load,
    /** The address of a clip that the studio has made by now. */
    async clip(number: number) {
      const url = `${studio.address}/media/news/clip-${number}.mp4`
      await (await fetch(url)).arrayBuffer()
      return url
    },
    play: (url: string, from = 0) =>
      page.evaluate(([url, from]) => player.play(url, from), [url, from] as const),
    measure: () => page.evaluate(() => player.HomeVideoBlockCache.measure()),
    async restartGateway() {
      await gateway.close()
      gateway = await start(gateway.port)
    },
  }
}

test('a film whose tracks lie apart plays in blocks, after a restart from the disk, until they are cleared', async () => {
  const { page, studio, load, clip, play, measure, restartGateway } = await openPlayer()
  const url = await clip(5)
  const proxied = await play(url, 50_000)
  expect(proxied).not.toBe(url)
  const { length } = await (await fetch(proxied)).bytes()
  expect(await measure()).toBe(length)

  // A page that goes takes its sources along.
  await load()
  await expect.poll(() => fetch(proxied).catch(() => 'closed')).toBe('closed')

  await restartGateway()
  // The host answers only the probe and the question for the index.
  studio.settings.troubles = [
    { path: '/media/', delay: 1, times: 2 },
    { path: '/media/', status: 404 },
  ]
  expect(await play(url, 30_000)).not.toBe(url)

  await page.evaluate(() => player.HomeVideoBlockCache.clear())
  expect(await measure()).toBe(0)
})

test('films that are well laid out, or whose host has no ranges, play from their own address', async () => {
  const { studio, clip, play, measure } = await openPlayer()
  for (const url of [await clip(1), await clip(4)]) expect(await play(url)).toBe(url)
  studio.settings.ranges = false
  const url = await clip(5)
  expect(await play(url)).toBe(url)
  expect(await measure()).toBe(0)
})

test('a film plays from its own address once it has changed, or the gateway has lost it', async () => {
  const { page, studio, clip, play, restartGateway } = await openPlayer()
  const url = await clip(5)
  const prepare = (url: string) => page.evaluate((url) => player.sourceOf(url)!.playbackUrl(), url)

  expect(await prepare(url)).not.toBe(url)
  studio.settings.edition = 2
  await expect(play(url)).rejects.toThrow()
  expect(await play(url)).toBe(url)

  expect(await prepare(`${url}?again`)).not.toContain(url)
  await restartGateway()
  expect(await play(`${url}?again`)).toBe(`${url}?again`)
  expect(await play(`${url}?anew`)).not.toContain(url)
})
