/*
 * Checks that commas fall between groups of three digits, also behind a minus sign.
 */
import { expect, test } from 'vitest'
import { formatMineCount } from './mine-wording.ts'

test.each([
  [999, '999'],
  [1_234_567, '1,234,567'],
  [-100, '-100'],
  [-100_000, '-100,000'],
])('%d is written %s', (count, written) => expect(formatMineCount(count)).toBe(written))
