/*
 * Checks two text helpers: the one that turns a piece of HTML into plain words, on several lines
 * or on one, and the one that labels a moment as seen from a fixed today.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { AppLanguage } from '../../core/language.ts'
import { surveyVotePlainText } from './activity-server.ts'
import { dayAndTime } from './day-label.ts'

// The label cases switch to English, which would otherwise carry over into the tests after them.
afterEach(() => void (AppLanguage.mode = 'zh'))

test.each([
  ['<p>一 </P><p>\t二<BR/>三</p>', '一\n二\n三', '一 二 三'],
  ['一<br><br> <br><br>二', '一\n\n二', '一 二'],
  ['<b>a</b>&nbsp;&amp;lt;i&gt;', 'a <i>', 'a <i>'],
  [null, '', ''],
  [0, '0', '0'],
])('the words of %j', (html, lines, line) => {
  expect(surveyVotePlainText(html)).toBe(lines)
  expect(surveyVotePlainText(html, { singleLine: true })).toBe(line)
})

test.each([
  ['2026-03-01T00:00', '今天 00:00', 'Today 00:00', 'Today 00:00'],
  ['2026-02-28T23:59', '昨天 23:59', 'Yesterday 23:59', 'Yesterday 23:59'],
  ['2026-01-03T09:00', '1月3日 09:00', '1/3 09:00', '1/3 09:00'],
  ['2025-03-05T09:07', '2025年3月5日 09:07', '3/5/2025 09:07', '2025/3/5 09:07'],
])('the label of %s', (time, zh, en, yearFirst) => {
  // Months count from 0, so today is 1 March 2026 and yesterday falls into another month.
  vi.setSystemTime(new Date(2026, 2, 1, 7))
  onTestFinished(() => void vi.useRealTimers())
  expect(dayAndTime(new Date(time))).toBe(zh)
  AppLanguage.mode = 'en'
  expect(dayAndTime(new Date(time))).toBe(en)
  expect(dayAndTime(new Date(time), { yearFirst: true })).toBe(yearFirst)
})
