import { beforeEach, expect, test, vi } from 'vitest'
import { KeptMap } from './kept-map.ts'
import { QvStorage } from './storage.ts'

beforeEach(() => QvStorage.init())

/** As after a start of the app. */
const opened = () => new KeptMap<number>('numbers', (_, value) => value > 1)

test('what lasts is there after a restart, the rest only until then', async () => {
  const before = opened()
  for (const [value, name] of ['zero', 'one', 'two', 'three'].entries()) before.set(name, value)
  before.delete('three')
  const after = opened()
  expect(['one', 'two', 'three'].map((name) => [before.get(name), after.get(name)])).toEqual([
    [1, undefined],
    [2, 2],
    [undefined, undefined],
  ])
})

test('what a full storage refuses holds until the app ends', async () => {
  vi.spyOn(localStorage, 'setItem').mockImplementationOnce(() => {
    throw new Error('full')
  })
  const map = opened()
  map.set('two', 2)
  expect([map.get('two'), opened().get('two')]).toEqual([2, undefined])
})
