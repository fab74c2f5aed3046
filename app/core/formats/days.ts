import { text } from '../language.ts'
import { QvDate } from './date.ts'
import { now } from './now.ts'

/** The device's midnight at which the day of this time begins, or that of so many days later. */
export const dayOf = (time: Date, later = 0) =>
  new Date(time.getFullYear(), time.getMonth(), time.getDate() + later)

export const isSameDay = (a: Date, b: Date) => +dayOf(a) === +dayOf(b)

export const isToday = (time: Date) => isSameDay(time, now())

/** When a sample happened. Until noon the days count from yesterday, so that no morning of "today" lies ahead. */
export function daysAgoAt(days: number, hours: number, minutes: number) {
  const latest = dayOf(new Date(Date.now() - 12 * 3_600_000), -days)
  return new Date(latest.setHours(hours, minutes))
}

/** "今天" or "昨天"; nothing for any other day. */
export function recentDay(time: Date) {
  if (isToday(time)) return text('今天', 'Today')
  return isSameDay(time, dayOf(now(), -1)) ? text('昨天', 'Yesterday') : undefined
}

/** "3月5日" or "3/5". */
export function monthAndDay(time: Date) {
  const [month, day] = [time.getMonth() + 1, time.getDate()]
  return text(`${month}月${day}日`, `${month}/${day}`)
}

/** "08:05". */
export const clockTime = (time: Date) => QvDate.formatDateTime(time, 'HH:mm')

/** When something begins: "今天 08:05", "明天 08:05" or "3月5日 08:05". */
export function upcomingTime(time: Date) {
  const isTomorrow = isSameDay(time, dayOf(now(), 1))
  const day = isTomorrow
    ? text('明天', 'Tomorrow')
    : isToday(time)
      ? text('今天', 'Today')
      : monthAndDay(time)
  return `${day} ${clockTime(time)}`
}
