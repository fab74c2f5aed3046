/*
 * Checks that the cleaner measures and clears only what it should, with files beside the real ones
 * that miss the pattern by name or folder.
 */
import { expect, test } from 'vitest'
import { Files } from '../phone/files.ts'
import { AppCacheCleaner } from './cache-cleaner.ts'

test('only kept pictures and the files of live rooms are measured and cleared', async () => {
  await AppCacheCleaner.clear()
  const others = ['temp/picked_1.jpg', 'temp/inner/live-room-2', 'documents/live-room-3']
  for (const path of ['temp/live-room-1.jpg', ...others]) await Files.write(path, '12345')
  await (await caches.open('pictures')).put('/ad.jpg', new Response('123'))
  await (await caches.open('of the worker')).put('/code/app.js', new Response('code'))
  // 5 bytes of the live room's file and 3 of the picture; the other files and the second cache
  // don't count.
  expect(await AppCacheCleaner.measureBytes()).toBe(8)

  await AppCacheCleaner.clear()
  expect(await AppCacheCleaner.measureBytes()).toBe(0)
  expect(await Promise.all(others.map(Files.exists))).toEqual([true, true, true])
  expect(await caches.match('/code/app.js')).toBeDefined()
})
