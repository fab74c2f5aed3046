/*
 * Checks what KeptMap finds again through storage: in a map built anew, in two maps under one
 * name, and after a write that was refused. Each call of opened gives a separate map, so its
 * answers show what was stored.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { KeptMap } from './kept-map.ts'
import { QvStorage } from './storage.ts'

beforeEach(() => QvStorage.init())
afterEach(() => void vi.useRealTimers())

/** As after a start of the app. */
const opened = () => new KeptMap<number>('numbers', (name) => name !== 'brief')

test('a restart keeps what is to last, for a day', () => {
  vi.useFakeTimers({ now: 0, toFake: ['Date'] })
  const before = opened()
  // The index comes first, so 'old' is stored as 0, which must not be mistaken for a missing
  // value.
  for (const [value, name] of ['old', 'gone', 'brief'].entries()) before.set(name, value)
  vi.setSystemTime(20 * 3600_000)
  before.set('new', 3)
  before.delete('gone')
  const found = () => ['old', 'gone', 'brief', 'new'].map((name) => opened().get(name))
  expect(found()).toEqual([0, undefined, undefined, 3])
  // By now 'old' was set 25 hours ago and 'new' only 5.
  vi.setSystemTime(25 * 3600_000)
  expect(found()).toEqual([undefined, undefined, undefined, 3])
  expect(before.get('old')).toBe(0)
})

test('two windows keep what either has set, and not what either has deleted', () => {
  const [one, other] = [opened(), opened()]
  one.set('first', 1)
  expect(other.get('first')).toBe(1)
  other.set('second', 2)
  one.delete('first')
  // The other map knew 'first' before it was deleted. Its change must begin with what is stored,
  // or it would bring the entry back.
  other.set('third', 3)
  expect(['first', 'second', 'third'].map((name) => one.get(name))).toEqual([undefined, 2, 3])
})

test('what a full storage refuses holds until the app ends', () => {
  // Only the next write fails, which is the one that set makes.
  vi.spyOn(localStorage, 'setItem').mockImplementationOnce(() => {
    throw new Error('full')
  })
  const map = opened()
  map.set('two', 2)
  expect([map.get('two'), opened().get('two')]).toEqual([2, undefined])
})
