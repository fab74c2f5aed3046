import { AppLanguage } from '../language.ts'
import { parsePublishTime, parseServerTime } from './date-parsing.ts'
import { ageOf, now } from './now.ts'
import { timeAgo } from './time-ago.ts'

const second = 1000
const minute = 60 * second
const hour = 60 * minute
const day = 24 * hour

const two = (n: number) => String(n).padStart(2, '0')
const toldFuture = new Set<string>()

export const QvDate = {
  /** A relative label by Shanghai's calendar; a text that is no time is answered as it is. */
  friendlyTime(given: Date | string, locale = AppLanguage.locale) {
    if (typeof given !== 'string') return relativeLabel(given, { locale })
    const time = given.length < 10 ? undefined : parseServerTime(given)
    return time ? relativeLabel(time, { locale }) : given
  },

  /** The label of an article in a list, by Shanghai's calendar. */
  articleListTime(raw: string) {
    const time = parsePublishTime(raw)
    if (!time) return ''
    if (ageOf(time) > -minute - second) return relativeLabel(time, { byCalendar: true })
    if (!toldFuture.has(raw)) console.debug(`[ARTICLE] 发布时间在未来超过 60 秒 raw=${raw}`)
    toldFuture.add(raw)
    return absoluteDate(time)
  },

  /** The time on Shanghai's clocks, to be read with the UTC getters. China keeps no summer time. */
  shanghaiWall: (time: Date) => new Date(time.getTime() + 8 * hour),

  /** A time as the server would write it. */
  serverTime: (time: Date): string => QvDate.shanghaiWall(time).toISOString().slice(0, 19).replace('T', ' '),

  /** "2026-01-12T19:30:00.000": how a time is stored, by the device's own clock. */
  localIso: (time: Date): string =>
    `${QvDate.formatDateTime(time, 'yyyy-MM-ddTHH:mm:ss')}.${String(time.getMilliseconds()).padStart(3, '0')}`,

  formatDateTime(time: Date, format = 'yyyy-MM-dd HH:mm:ss') {
    const parts: Record<string, string> = {
      yyyy: String(time.getFullYear()).padStart(4, '0'),
      MM: two(time.getMonth() + 1),
      M: String(time.getMonth() + 1),
      dd: two(time.getDate()),
      d: String(time.getDate()),
      HH: two(time.getHours()),
      mm: two(time.getMinutes()),
      ss: two(time.getSeconds()),
    }
    return format.replace(/yyyy|MM?|dd?|HH|mm|ss/g, (part) => parts[part] ?? part)
  },
}

function relativeLabel(time: Date, { locale = AppLanguage.locale, byCalendar = false }) {
  if (locale === 'en') return ageOf(time) < 30 * day ? timeAgo(time, locale) : absoluteDate(time)
  const past = ageOf(time, Date.now() - +time < minute ? 'second' : 'minute')
  if (past >= 10 * second && past < minute) return `${Math.floor(past / second)}秒前`
  const days = shanghaiDay(now()) - shanghaiDay(time)
  if (past < hour || days <= 0) return timeAgo(time, locale)
  if (days < 3) return days === 1 ? '昨天' : '前天'
  return (byCalendar ? days : past / day) < 4 ? '3天前' : absoluteDate(time)
}

const shanghaiDay = (time: Date) => Math.floor(+QvDate.shanghaiWall(time) / day)

function absoluteDate(time: Date) {
  const [date = '', thisYear = ''] = [time, now()].map(QvDate.serverTime)
  return date.slice(0, 4) === thisYear.slice(0, 4) ? date.slice(5, 10) : date.slice(0, 10)
}
