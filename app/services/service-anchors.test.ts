/*
 * Checks which section is active at a scroll position, with sections starting at 200, 400 and 900.
 */
import { expect, test } from 'vitest'
import { serviceActiveAnchor } from './service-anchors.ts'

const offsets = new Map(Object.entries({ a: 200, b: 400, c: 900 }))

// At 388, b lies 12 below the top: too far to become active (8), near enough to stay so (16). At
// 383 it lies 17 below and gives way to a.
test.each([
  ['above the first section', 191, undefined, 600, undefined],
  ['just before it', 192, undefined, 600, 'a'],
  ['a neighbour that has not arrived', 388, 'a', 600, 'a'],
  ['the active one, a little below the top', 388, 'b', 600, 'b'],
  ['the active one, further down', 383, 'b', 600, 'a'],
  ['the end, which the last one never reaches the top for', 599, 'b', 600, 'c'],
  ['a list that does not scroll', 0, 'c', 0, undefined],
])('%s', (_, position, active, end, anchor) => {
  expect(serviceActiveAnchor(['a', 'b', 'c'], active, offsets, end, position)).toBe(anchor)
})
