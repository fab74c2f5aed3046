import { parsePublishTime, parseServerTime } from './date-parsing.ts'

const second = 1000
const minute = 60 * second
const hour = 60 * minute
const day = 24 * hour

const two = (n: number) => String(n).padStart(2, '0')
const toldFuture = new Set<string>()

export const QvDate = {
  /** A relative label by Shanghai's calendar; a text that is no time is answered as it is. */
  friendlyTime(text: string) {
    const time = text.length < 10 ? undefined : parseServerTime(text)
    if (!time) return text
    const now = new Date()
    const today = now.getTime() - (QvDate.shanghaiWall(now).getTime() % day)
    const past = now.getTime() - time.getTime()
    const recent = withinTheHour(past)
    if (recent) return recent
    if (time.getTime() >= today) return `${Math.floor(past / hour)}小时前`
    if (time.getTime() >= today - day) return '昨天'
    if (time.getTime() >= today - 2 * day) return '前天'
    if (Math.floor(past / day) <= 3) return '3天前'
    return absoluteDate(QvDate.shanghaiWall(time), QvDate.shanghaiWall(now))
  },

  /** The label of an article in a list, by Shanghai's calendar. */
  articleListTime(raw: string, { now = new Date(), logFuture = true } = {}) {
    const instant = parsePublishTime(raw.trim())
    if (!instant) return ''
    const wall = QvDate.shanghaiWall(instant)
    const wallNow = QvDate.shanghaiWall(now)
    const past = now.getTime() - instant.getTime()
    if (Math.trunc(past / second) < -60) {
      if (logFuture && !toldFuture.has(raw)) {
        toldFuture.add(raw)
        console.debug(`[ARTICLE] 发布时间在未来超过 60 秒 raw=${raw}`)
      }
      return absoluteDate(wall, wallNow)
    }
    const recent = withinTheHour(past)
    if (recent) return recent
    const days = Math.floor(wallNow.getTime() / day) - Math.floor(wall.getTime() / day)
    if (days <= 0) return `${Math.floor(past / hour)}小时前`
    return ['昨天', '前天', '3天前'][days - 1] ?? absoluteDate(wall, wallNow)
  },

  /** Whether the label can be another one within the next second. */
  articleListTimeTicksSeconds(raw: string, now: Date) {
    const label = QvDate.articleListTime(raw, { now, logFuture: false })
    return label === '刚刚' || label.endsWith('秒前')
  },

  /** The time on Shanghai's clocks, to be read with the UTC getters. China keeps no summer time. */
  shanghaiWall: (time: Date) => new Date(time.getTime() + 8 * hour),

  /** A time as the server would write it. */
  serverTime: (time: Date): string => QvDate.shanghaiWall(time).toISOString().slice(0, 19).replace('T', ' '),

  /** In milliseconds, at least a second. */
  durationUntilNextShanghaiDay(now: Date) {
    return Math.max(day - (QvDate.shanghaiWall(now).getTime() % day), second)
  },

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

function withinTheHour(past: number) {
  if (past < 10 * second) return '刚刚'
  if (past < minute) return `${Math.floor(past / second)}秒前`
  return past < hour && `${Math.floor(past / minute)}分钟前`
}

function absoluteDate(wall: Date, now: Date) {
  const date = `${two(wall.getUTCMonth() + 1)}-${two(wall.getUTCDate())}`
  return wall.getUTCFullYear() === now.getUTCFullYear() ? date : `${wall.getUTCFullYear()}-${date}`
}
