import { dayOf } from '../../core/formats/days.ts'
import { now } from '../../core/formats/now.ts'
import { fieldNumber, fieldText, isFields, readRows, type Fields } from '../../core/server/fields.ts'

/** One programme of a day on a TV channel or a radio station. All times are the device's own. */
export interface ScheduledProgram {
  menuId: string
  chanelId: string
  menuName: string
  menuPstill: string
  /** The server's word: 0 past, 1 on air, 2 upcoming, -1 without one. */
  isLive: number
  /** What lists show: the published times, moved where the server's word and the clock disagree. */
  start: Date
  end: Date
  /** The times as published. */
  scheduleStart: Date
  scheduleEnd: Date
  /** Only of what is past or on air. */
  m3u8Url: string
  hasReplay: boolean
  isUpcoming: boolean
  /** Copyright keeps it from being shown here, live or as a replay. */
  clickForbid: boolean
}

const minute = 60_000
const halfHour = 30 * minute

/** The time, for observers of a schedule: they run again as soon as a programme begins or ends. */
export function scheduleNow(programs: ScheduledProgram[], alsoHidden = false) {
  const time = now('minute', alsoHidden)
  const isDue = (boundary: Date) => boundary > time && +boundary < +time + minute && +boundary % minute !== 0
  const isOneDue = programs.some((each) =>
    [each.scheduleStart, each.scheduleEnd, each.start, each.end].some(isDue),
  )
  return isOneDue ? now('second', alsoHidden) : time
}

/** A day's programmes by their start: from its rows, or from `{ date, list }`. Nothing for anything else. */
export function readSchedule(value: unknown, channelId: string, day: Date) {
  const { date, list } = isFields(value) ? value : { date: undefined, list: value }
  if (!Array.isArray(list)) return undefined
  const toldDay = parseDay(fieldText(date)) ?? dayOf(day)
  const time = Date.now()
  return readRows(list, (row) => readProgram(row, channelId, toldDay, time)).sort(
    (a, b) => +a.start - +b.start,
  )
}

function readProgram(row: Fields, channelId: string, day: Date, now: number): ScheduledProgram | undefined {
  const menuId = fieldText(row.menu_id)
  const start = timeOn(day, fieldText(row.start_hhmiss ?? row.start_hhmi))
  const end = timeOn(day, fieldText(row.end_hhmiss ?? row.end_hhmi))
  if (!menuId || !start || !end) return undefined
  const isLive = fieldNumber(row.isLive) ?? -1
  const m3u8Url = isLive === 0 || isLive === 1 ? fieldText(row.m3u8_url) : ''
  const [shownStart, shownEnd] = shownTimes(+start, end < start ? +start + halfHour : +end, isLive, now)
  return {
    menuId,
    chanelId: fieldText(row.chanel_id) || channelId.trim(),
    menuName: fieldText(row.menu_name),
    menuPstill: fieldText(row.menu_pstill),
    isLive,
    start: new Date(shownStart),
    end: new Date(shownEnd),
    scheduleStart: start,
    scheduleEnd: end > start ? end : new Date(+end + 24 * 60 * minute),
    m3u8Url,
    hasReplay: isLive === 0 && m3u8Url !== '',
    isUpcoming: isLive === 2,
    clickForbid: fieldNumber(row.clickForbid) === 1 || fieldText(row.clickForbid).toLowerCase() === 'true',
  }
}

/** What the server calls past ends before now, what is on air spans it, what is upcoming starts after it. */
function shownTimes(start: number, end: number, isLive: number, now: number): [number, number] {
  if (isLive === 0) {
    const over = end < now ? end : now - 1000
    return [start < over ? start : over - minute, over]
  }
  if (isLive === 1 && (now < start || now >= end)) return [now - minute, now + halfHour]
  if (isLive === 2 && now >= start) {
    const soon = now + minute
    return [soon, soon < end ? end : soon + halfHour]
  }
  return [start, end]
}

function parseDay(text: string) {
  const parts = text.split('-').map(fieldNumber)
  if (parts.length !== 3 || parts.includes(undefined)) return undefined
  const [year, month, day] = parts as [number, number, number]
  return valid(new Date(year, month - 1, day))
}

/** "24:00" is the next midnight. */
function timeOn(day: Date, text: string) {
  const [hours, minutes, seconds = 0] = text.split(':').map(fieldNumber)
  if (hours === undefined || minutes === undefined) return undefined
  return valid(new Date(new Date(day).setHours(hours, minutes, seconds)))
}

const valid = (time: Date) => (Number.isNaN(+time) ? undefined : time)
