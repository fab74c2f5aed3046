/*
 * Drives the hearts with plain numbers for time: lives last 1100 to 1600 ms, so 1000 keeps all and
 * 1600 none.
 */
import { expect, test } from 'vitest'
import { Hearts } from './heart-flight.ts'

test('a storm of taps lets 36 hearts fly, and none is left behind', () => {
  const hearts = new Hearts()
  hearts.spawn(50, 0)
  expect(hearts.advance(1000)).toHaveLength(36)
  expect(hearts.advance(1600)).toEqual([])
  hearts.spawn(1, 1600)
  expect(hearts.advance(1600).length).toBeOneOf([1, 2])
})
