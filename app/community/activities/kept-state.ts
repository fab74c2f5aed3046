import { QvDate } from '../../core/formats/date.ts'
import type { ListPage } from '../../core/paged-list.ts'
import { isFields, parseJson, type Fields } from '../../core/server/fields.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
import { QvStorage } from '../../core/storage.ts'

/** One JSON object among the preferences. It stays with the sign-in in which it was made, whoever comes later. */
export class KeptState {
  readonly #key: string

  constructor(activity: 'lottery' | 'quiz' | 'survey' | 'vote') {
    this.#key = `tavrin_${activity}_state_${signInScope('anonymous')}`
  }

  /** Nothing where none is stored, or none that can be read. */
  read(): Fields | undefined {
    const stored = parseJson(QvStorage.get(this.#key, 'text'))
    return isFields(stored) ? stored : undefined
  }

  /** Whether the storage took it. */
  write(state: object) {
    return QvStorage.set(this.#key, JSON.stringify(state))
  }
}

/** "2026-03-07": the day of the phone's calendar, by which draws and votes are counted. */
export const localDay = () => QvDate.formatDateTime(new Date(), 'yyyy-MM-dd')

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
