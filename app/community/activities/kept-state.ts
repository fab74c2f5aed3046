import { QvDate } from '../../core/formats/date.ts'
import { now } from '../../core/formats/now.ts'
import { json, Kept } from '../../core/kept.ts'
import type { ListPage } from '../../core/paged-list.ts'
import { fieldsFrom, type Fields } from '../../core/server/fields.ts'
import { signInScope } from '../../core/sign-in-scope.ts'

/** What the phone keeps of an activity. It stays with the sign-in in which it was made, whoever comes later. */
export const keptState = <State>(
  activity: 'lottery' | 'quiz' | 'survey' | 'vote',
  read: (stored: Fields) => State,
  write: (state: State) => unknown,
) =>
  new Kept(
    `tavrin_${activity}_state_`,
    () => signInScope('anonymous'),
    json((stored) => read(fieldsFrom(stored)), write),
  )

/** "2026-03-07": the day of the phone's calendar, by which draws and votes are counted. Observable. */
export const localDay = () => QvDate.formatDateTime(now(), 'yyyy-MM-dd')

export const storedTime = (time?: Date) => (time ? QvDate.localIso(time) : null)

const recordsAPage = 20

/** Pages count from 1. */
export function pageOfRecords<Row>(records: readonly Row[], page: number): ListPage<Row> {
  if (page < 1) return { items: [], hasMore: false }
  const end = page * recordsAPage
  return { items: records.slice(end - recordsAPage, end), hasMore: end < records.length }
}

/** The order of kept records. Those without a time come last, and equal times go by id. */
export const newestFirst =
  <Row extends { id: string }>(timeOf: (row: Row) => Date | undefined) =>
  (a: Row, b: Row) =>
    +(timeOf(b) ?? 0) - +(timeOf(a) ?? 0) || Number(a.id > b.id) - Number(a.id < b.id)
