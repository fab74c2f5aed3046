/*
 * Checks the clock's conversions at an instant when Shanghai's date, and even its year, is ahead
 * of UTC's.
 */
import { expect, test } from 'vitest'
import { instantOf, stamp, startOfDay } from './clock.ts'

test('the studio tells the time of Shanghai, where the day may be the next one already', () => {
  const evening = Date.parse('2026-12-31T17:30:05Z')
  expect(stamp(evening)).toBe('2027-01-01 01:30:05')
  expect(instantOf('2027-01-01 01:30:05')).toBe(evening)
  expect(startOfDay(evening)).toBe(Date.parse('2026-12-31T16:00:00Z'))
})
