import { QvDate } from '../../core/formats/date.ts'
import { dayOf, isSameDay } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'

interface Options {
  now?: Date
  /** Where another year stands in English: 2025/12/31, not 12/31/2025. */
  yearFirst?: boolean
}

export function monthAndDay(time: Date) {
  const [month, day] = [time.getMonth() + 1, time.getDate()]
  return text(`${month}月${day}日`, `${month}/${day}`)
}

/** Today, yesterday, or the date; by the phone's calendar. */
export function dayLabel(time: Date, { now = new Date(), yearFirst = false }: Options = {}) {
  if (isSameDay(time, now)) return text('今天', 'Today')
  if (isSameDay(time, dayOf(now, -1))) return text('昨天', 'Yesterday')
  const [year, date] = [time.getFullYear(), monthAndDay(time)]
  if (year === now.getFullYear()) return date
  return text(`${year}年${date}`, yearFirst ? `${year}/${date}` : `${date}/${year}`)
}

export const dayAndTime = (time: Date, options?: Options) =>
  `${dayLabel(time, options)} ${QvDate.formatDateTime(time, 'HH:mm')}`
