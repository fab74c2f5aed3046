import { expect, test } from 'vitest'
import { HomeVideoBlockCache } from './home-video-block-cache.ts'

test.for([
  ['HTTP://Media.example/a b.MP4?sign=1', 'http://media.example/a%20b.MP4?sign=1'],
  ['https://media.example/live.m3u8?as=.mp4', undefined],
  ['ftp://media.example/a.mp4', undefined],
  ['http:///media/a.mp4', undefined],
  ['/media/a.mp4', undefined],
] as const)('without a gateway on the device, the source of %s plays %s', async ([address, played]) => {
  expect(await HomeVideoBlockCache.acquire('clip', address)?.playbackUrl()).toBe(played)
})

test('… and there is nothing to measure or clear', async () => {
  await HomeVideoBlockCache.clear()
  expect(await HomeVideoBlockCache.measure()).toBe(0)
})
