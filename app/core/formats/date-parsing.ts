import { fieldNumber, fieldText } from '../server/fields.ts'

const zone = /(?:Z|[+-]\d\d:?\d\d)$/

const valid = (time: Date) => (Number.isNaN(time.getTime()) ? undefined : time)

/** A date with an optional time; without a zone it is the device's own. */
export function parseDateTime(text: string) {
  // Browsers find a date in many a text that holds none.
  if (!/^\d{4}-\d\d-\d\d/.test(text)) return undefined
  const isDate = /^\d{4}-\d\d-\d\d$/.test(text)
  return valid(new Date(isDate ? `${text}T00:00` : text.replace(' ', 'T')))
}

/** The same as the server writes it: without a zone it is Shanghai's, wherever the phone is. */
export function parseServerTime(text: string) {
  const timed = text.includes(':') ? text : `${text}T00:00`
  return parseDateTime(zone.test(timed) ? timed : `${timed}+08:00`)
}

/** The publish time of an article: seconds or milliseconds, a time with its zone, or Shanghai's wall time. */
export function parsePublishTime(given: string) {
  const text = given.trim()
  if (/^-?\d+$/.test(text)) {
    const isSeconds = text.replace('-', '').length < 13
    return valid(new Date(Number(text) * (isSeconds ? 1000 : 1)))
  }
  // A bare date ends like a zone: "2026-12-26" must not be taken for one.
  if (zone.test(text) && text.includes(':')) return parseDateTime(text)
  const match = /^(\d{4})-(\d{1,2})-(\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/.exec(text)
  if (!match) return undefined
  const [year = 0, month = 0, date = 0, hour = 0, minute = 0, second = 0] = match
    .slice(1)
    .map((part) => Number(part ?? 0))
  const exists =
    month >= 1 && month <= 12 && date >= 1 && date <= 31 && hour <= 23 && minute <= 59 && second <= 59
  return exists ? new Date(Date.UTC(year, month - 1, date, hour - 8, minute, second)) : undefined
}

/** A time of the user's own records: seconds or milliseconds, as a number or a text, or a date text. */
export function parseRecordTime(value: unknown) {
  const count = fieldNumber(value)
  if (count === undefined) return parseDateTime(fieldText(value))
  return valid(new Date(count < 10_000_000_000 ? count * 1000 : count))
}

/** The first of the values that is such a time. */
export const firstRecordTime = (values: unknown[]) => values.map(parseRecordTime).find((time) => time)
