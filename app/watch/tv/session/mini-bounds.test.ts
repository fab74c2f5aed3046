/*
 * Checks the mini window's size, snapping and clamping against worked numbers.
 */
import { expect, test } from 'vitest'
import { TvMiniBounds } from './mini-bounds.ts'

test('the mini window snaps to the nearer side and keeps above the tab bar', () => {
  const bounds = new TvMiniBounds({ width: 400, height: 800 }, true)
  expect([bounds.width, bounds.height]).toEqual([188, 105.75])
  // The sides are at 16 and 196, so the middle is 106: 105 goes left, and 106 itself goes right.
  expect(bounds.snap({ x: 105, y: -50 })).toEqual({ x: 16, y: 16 })
  expect(bounds.snap({ x: 106, y: 900 })).toEqual({ x: 196, y: 614.25 })
})

test('in a room that is too small it keeps to the top', () => {
  const bounds = new TvMiniBounds({ width: 320, height: 90 }, false)
  expect(bounds.width).toBeCloseTo(134.4)
  // The fallback's y is 90 - 16 - 75.6 = -1.6, and the margin wins.
  expect(bounds.clamp(bounds.fallback).y).toBe(16)
})
