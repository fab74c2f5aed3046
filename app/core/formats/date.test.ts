/*
 * Checks the labels of QvDate against a faked clock, so that every age is exact. Articles and
 * other times have separate tables, because articles count calendar days where friendlyTime
 * measures the age for its last relative label.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { QvDate } from './date.ts'

/**
 * In UTC this is still 17:30 on the 25th. Counted there, 23:59 on the 25th would be the same day
 * and read as an hour ago, not as yesterday.
 */
const now = new Date('2026-12-26T01:30:00+08:00')

// Up to 61 seconds ahead pass as just now: 01:30:30 does, while 01:32:00 is 120 seconds ahead and
// gets its date.
test.each([
  ['2026-12-26 01:29:55', '刚刚'],
  ['2026-12-26 01:30:30', '刚刚'],
  ['2026-12-26 01:32:00', '12-26'],
  ['2026-12-26 01:29:10', '50秒前'],
  ['2026-12-26 00:31', '59分钟前'],
  ['2026-12-26', '1小时前'],
  ['2026-12-25 23:59', '昨天'],
  ['2026-12-24T12:00:00Z', '前天'],
  ['2026-12-23 08:00:00.0', '3天前'],
  ['2026-12-22 08:00', '12-22'],
  ['2025-6-1 8:00', '2025-06-01'],
  [String(now.getTime() - 30_000), '30秒前'],
  [String(now.getTime() / 1000 - 30), '30秒前'],
  ['2026-13-01', ''],
  ['昨晚', ''],
])('an article of %s was published %s', (raw, label) => {
  vi.useFakeTimers({ now })
  expect(QvDate.articleListTime(raw)).toBe(label)
})

afterEach(() => vi.useRealTimers().unstubAllEnvs())

// Noon on the 22nd is four calendar days back but only three and a half in age, hence 3天前.
// "2026-1-2" has fewer than ten characters and comes back untouched.
test.each([
  ['2026-12-26', '刚刚'],
  ['2026-12-25 23:59:40', '25秒前'],
  ['2026-12-25T15:30:00Z', '30分钟前'],
  ['2026-12-25 12:00:00', '昨天'],
  ['2026-12-25', '昨天'],
  ['2026-12-24 12:00:00', '前天'],
  ['2026-12-22 12:00:00', '3天前'],
  ['2026-01-02', '01-02'],
  ['2024-01-02', '2024-01-02'],
  ['2026-1-2', '2026-1-2'],
  ['not a time at all', 'not a time at all'],
])('on a phone abroad too, %s is %s', (raw, label) => {
  vi.stubEnv('TZ', 'America/New_York')
  vi.useFakeTimers({ now: new Date('2026-12-26T00:00:05+08:00') })
  expect(QvDate.friendlyTime(raw)).toBe(label)
})

test('in English a label reads in English', () => {
  vi.useFakeTimers({ now })
  // English labels go by age alone until 30 days: the 24th began two days and 90 minutes ago.
  const labels = ['2026-12-26 01:29:40', '2026-12-26 00:29', '2026-12-24', '2026-11-01', '2025-11-01']
  expect(labels.map((label) => QvDate.friendlyTime(label, 'en'))).toEqual([
    'Just now',
    '1 hour ago',
    '2 days ago',
    '11-01',
    '2025-11-01',
  ])
})
