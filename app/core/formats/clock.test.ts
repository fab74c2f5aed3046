/*
 * Checks that formatClock drops part seconds, shows negative times as zero and lets minutes pass
 * 59 under 'none'.
 */
import { expect, test } from 'vitest'
import { formatClock } from './clock.ts'

test.each([
  [-5000, 'plain', '00:00'],
  [900, 'plain', '00:00'],
  [59_999, 'padded', '00:59'],
  [3_725_000, 'plain', '1:02:05'],
  [3_725_000, 'padded', '01:02:05'],
  [4_500_000, 'none', '75:00'],
] as const)('%d ms with %s hours read %s', (time, hours, clock) => {
  expect(formatClock(time, hours)).toBe(clock)
})
