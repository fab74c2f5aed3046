/*
 * Checks the shared labels in both languages, each row giving a label, its Chinese and its
 * English. The clock stands at noon on 4 April 2026 while they are made.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { AppLanguage } from '../core/language.ts'
import {
  circleMemberLabel,
  formatSnapshotDateTime,
  minutesAndSeconds,
  snapshotAllCommentsLabel,
  snapshotBadgeLabel,
  snapshotViewLabel,
  tipCommentLabel,
  tradeTimeAgo,
} from './trade-copy.ts'

afterEach(() => vi.useRealTimers())

/**
 * Gives a function because the table is built before the test sets the clock; the time must be
 * worked out afterwards.
 */
const minutesAgo = (minutes: number) => () => tradeTimeAgo(new Date(Date.now() - minutes * 60_000))

// Edges matter here: a time to come reads as just now, 30 full days turn into the date, negative
// counts show 0, and 19,999 rounds up to 2.0万.
test.each<[() => string, string, string]>([
  [minutesAgo(-5), '刚刚', 'Just now'],
  [minutesAgo(1), '1分钟前', '1 minute ago'],
  [minutesAgo(24 * 60 - 1), '23小时前', '23 hours ago'],
  [minutesAgo(29 * 24 * 60), '29天前', '29 days ago'],
  [minutesAgo(30 * 24 * 60), '3月5日', '3/5'],
  [() => circleMemberLabel(-5), '0成员', '0 members'],
  [() => circleMemberLabel(1), '1成员', '1 member'],
  [() => circleMemberLabel(10_000), '1万成员', '10K members'],
  [() => circleMemberLabel(19_999), '2.0万成员', '20.0K members'],
  [() => circleMemberLabel(100_000_000), '10000万成员', '100M members'],
  [() => snapshotViewLabel(1), '浏览 1次', '1 view'],
  [() => snapshotViewLabel(1_234_567), '浏览 1,234,567次', '1,234,567 views'],
  [() => tipCommentLabel(1), '评论 1', '1 comment'],
  [() => snapshotAllCommentsLabel(0), '查看全部0条评论', 'All 0 comments'],
  [() => snapshotBadgeLabel('摄影达人'), '摄影达人', 'Pro'],
  [() => formatSnapshotDateTime(new Date(2026, 9, 6, 9, 5)), '10月6日 09:05', '10月6日 09:05'],
  [() => minutesAndSeconds(3600), '60:00', '60:00'],
])('a label reads $1 and $2', (label, zh, en) => {
  vi.setSystemTime(new Date(2026, 3, 4, 12))
  // The same label is made twice, so it must follow the language at the time of the call.
  AppLanguage.mode = 'zh'
  expect(label()).toBe(zh)
  AppLanguage.mode = 'en'
  expect(label()).toBe(en)
})
