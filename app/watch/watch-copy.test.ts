/*
 * Checks the audience figures in both languages and the wording of start times.
 */
import { afterEach, expect, test } from 'vitest'
import { watchAudienceFigure } from '../content/live-program.ts'
import { dayOf } from '../core/formats/days.ts'
import { AppLanguage } from '../core/language.ts'
import { radioListenerLabel, watchUpcomingTime } from './watch-copy.ts'

// The audience test switches to English and would otherwise leave that to the tests after it.
afterEach(() => (AppLanguage.mode = 'zh'))

// Listeners differ from viewers only in Chinese and after rounding: 19_999 is 2万 for viewers but
// 2.0万 for listeners.
test.each([
  [-5, '0', '0', '0'],
  [9999, '9999', '9999', '9999'],
  [12_345, '1.2万', '1.2万', '12.3K'],
  [19_999, '2万', '2.0万', '20.0K'],
  [20_000, '2万', '2万', '20K'],
  [99_999_999, '10000万', '10000.0万', '100000.0K'],
  [100_000_000, '10000万', '10000万', '100M'],
])('an audience of %i', (count, viewers, listeners, english) => {
  expect([watchAudienceFigure(count), radioListenerLabel(count)]).toEqual([viewers, listeners])
  AppLanguage.mode = 'en'
  expect([watchAudienceFigure(count), radioListenerLabel(count)]).toEqual([english, english])
})

test('only today and tomorrow are named; other starts get their date', () => {
  // Builds 19:05 on a day counted from today, so the test holds on whatever date it runs.
  const evening = (later: number) => new Date(dayOf(new Date(), later).setHours(19, 5))
  const past = evening(-1)
  expect([0, 1, -1].map((later) => watchUpcomingTime(evening(later)))).toEqual([
    '今天 19:05',
    '明天 19:05',
    `${past.getMonth() + 1}月${past.getDate()}日 19:05`,
  ])
})
