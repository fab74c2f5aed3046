/*
 * Checks how the remote configuration is flattened into a map, and when `AppRuntimeConfig` really
 * asks the server. The fetch test relies on the shared instance not having fetched before.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvGrayscale } from '../screen/grayscale.ts'
import { QvHttp } from './http.ts'
import { appConfigResultMap, AppRuntimeConfig } from './runtime-config.ts'
import { QvStorage } from '../storage.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

// A list element takes its first name that is not blank, so an empty `k` gives way to `code`. A
// name without a value field is kept as undefined, and what has no name is dropped.
test.each([
  [{ result: { ' y ': 'NULL', '': 1 } }, { y: 'NULL' }],
  [
    {
      result: [
        { key: 'a', value: '1' },
        { name: ' b ', val: null },
        { k: '', code: 'c', content: 2 },
        { key: 'x' },
        7,
      ],
    },
    { a: '1', b: null, c: 2, x: undefined },
  ],
  [[{ configKey: 'a', v: true }], { a: true }],
  [{ result: 'text' }, {}],
])('an answer %j is read as %j', (answer, values) => {
  expect(appConfigResultMap(answer)).toEqual(values)
})

test('one fetch serves everybody; only a user’s retry repeats a failed or empty one', async () => {
  let works = false
  let empty = true
  const { seen } = await serveApi((_, response) => {
    if (!works) response.statusCode = 500
    if (empty) return { code: 200 }
    return { code: 200, result: { enable_grayscale: ' ON ', count: 3, none: 'null' } }
  })
  await Promise.all([AppRuntimeConfig.ensure('a'), AppRuntimeConfig.ensure('b')])
  works = true
  await AppRuntimeConfig.ensure('c')
  // `loaded` says only that the fetch has ended. The failed one is still shared, so `c` sends
  // nothing.
  expect([seen.length, AppRuntimeConfig.loaded, AppRuntimeConfig.get('count')]).toEqual([1, true, undefined])

  await AppRuntimeConfig.retry('in vain')
  empty = false
  const kept = vi.spyOn(QvStorage, 'set')
  await AppRuntimeConfig.retry('again')
  await AppRuntimeConfig.retry('and again')
  // The first fetch failed, the second was empty and the third brought values, after which `retry`
  // sends nothing more.
  expect(seen.length).toBe(3)
  expect(['count', 'none', 'other'].map((key) => AppRuntimeConfig.get(key))).toEqual([
    '3',
    undefined,
    undefined,
  ])

  expect(QvGrayscale.enabled).toBe(true)
  expect(kept).toHaveBeenCalledOnce()
})
