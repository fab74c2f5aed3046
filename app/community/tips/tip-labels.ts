import { QvDate } from '../../core/formats/date.ts'
import { dayOf, isSameDay } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'
import { tipStatusWords, type TipReportStatus } from './tip-report.ts'

const englishStatuses = { pending: 'Pending', following: 'Tracking', completed: 'Done' }

export const tipStatusLabel = (status: TipReportStatus) =>
  text(tipStatusWords[status], englishStatuses[status])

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
  if (sentence === usualProgress.following) return text(sentence, 'A reporter is on it')
  // A new tip's own first step ends with a full stop.
  const isPending = sentence.replace(/。$/, '') === usualProgress.pending
  return isPending ? text(sentence, 'Submitted. Waiting for review.') : undefined
}

const clockOf = (time: Date) => QvDate.formatDateTime(time, 'HH:mm')

export const formatTipMonthDay = (time: Date) => QvDate.formatDateTime(time, 'MM-dd HH:mm')
export const formatTipDateTime = (time: Date) => QvDate.formatDateTime(time, 'yyyy-MM-dd HH:mm')
export const formatTipCnDate = (time: Date) => `${time.getMonth() + 1}月${time.getDate()}日 ${clockOf(time)}`
export const formatTipFullDate = (time: Date) => `${time.getFullYear()}年${formatTipCnDate(time)}`

export function tipPublishedLabel(time: Date, now = new Date()) {
  const minutes = Math.trunc((+now - +time) / 60_000)
  const clock = clockOf(time)
  if (isSameDay(time, now)) {
    if (minutes < 1) return text('刚刚', 'Just now')
    if (minutes >= 60) return text(`今天 ${clock}`, `Today ${clock}`)
    return text(`${minutes}分钟前`, minutes === 1 ? '1 minute ago' : `${minutes} minutes ago`)
  }
  if (isSameDay(time, dayOf(now, -1))) return text(`昨天 ${clock}`, `Yesterday ${clock}`)
  const days = Math.trunc(minutes / (24 * 60))
  if (days < 1 || days > 6)
    return text(formatTipCnDate(time), `${time.getMonth() + 1}/${time.getDate()} ${clock}`)
  return text(`${days}天前`, days === 1 ? '1 day ago' : `${days} days ago`)
}
