/*
 * Turns statuses, categories, progress sentences and times into the words shown for a tip. Known
 * Chinese wording is paired with English through text(), and the rest is left as it came or to the
 * translator.
 */
import { QvDate } from '../../core/formats/date.ts'
import { clockTime, isToday, monthAndDay, recentDay } from '../../core/formats/days.ts'
import { ageOf } from '../../core/formats/now.ts'
import { timeAgo } from '../../core/formats/time-ago.ts'
import { text } from '../../core/language.ts'
import { tipStatusWords, type TipReportStatus } from './tip-report.ts'

const englishStatuses = { pending: 'Pending', following: 'Tracking', completed: 'Done' }

export const tipStatusLabel = (status: TipReportStatus) =>
  text(tipStatusWords[status], englishStatuses[status])

/**
 * Keyed by id, so a known category keeps these words whatever name the server sends.
 */
const knownCategories = new Map<string, [string, string]>([
  ['all', ['全部', 'All']],
  ['city', ['城市管理', 'City']],
  ['traffic', ['交通民生', 'Traffic']],
  ['consumer', ['消费维权', 'Rights']],
])

export function tipCategoryLabel(id: string, name: string) {
  const known = knownCategories.get(id)
  return known ? text(...known) : name
}

/** What a card says where the tip has no step. */
export const usualProgress = { following: '记者已介入', pending: '线索已提交，等待受理' }

/** Nothing for a sentence that needs the translator. */
export function tipKnownProgressLabel(sentence: string) {
  // The sentence is compared as a whole; one with anything added goes to the translator.
  if (sentence === usualProgress.following) return text(sentence, 'A reporter is on it')
  // A new tip's own first step ends with a full stop.
  const isPending = sentence.replace(/。$/, '') === usualProgress.pending
  return isPending ? text(sentence, 'Submitted. Waiting for review.') : undefined
}

const hour = 3_600_000

export const formatTipMonthDay = (time: Date) => QvDate.formatDateTime(time, 'MM-dd HH:mm')
export const formatTipDateTime = (time: Date) => QvDate.formatDateTime(time, 'yyyy-MM-dd HH:mm')
/**
 * getMonth counts from 0, hence the 1; nothing is padded, so March 5 gives 3月5日.
 */
export const formatTipCnDate = (time: Date) =>
  `${time.getMonth() + 1}月${time.getDate()}日 ${clockTime(time)}`
export const formatTipFullDate = (time: Date) => `${time.getFullYear()}年${formatTipCnDate(time)}`

/**
 * Twenty minutes ago today gives a relative time, ten days ago the month, day and clock time. In
 * between, days that recentDay names show that name with the clock time, and the others are
 * relative.
 */
export function tipPublishedLabel(time: Date) {
  const age = ageOf(time)
  if (isToday(time) && age < hour) return timeAgo(time)
  const isNamed = recentDay(time) || age < 0 || age >= 7 * 24 * hour
  return isNamed ? `${recentDay(time) ?? monthAndDay(time)} ${clockTime(time)}` : timeAgo(time)
}
