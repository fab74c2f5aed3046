import type { ListPage } from '../../core/paged-list.ts'
import { pause } from '../../phone/waiting.ts'

const pageSize = 10

/** A store on the phone answers after a moment, as its server will. */
export const answerTime = () => pause(80)

/** One page of rows that are all at hand. A page below the first is the first. */
export function localPage<Row>(rows: Row[], page: number): ListPage<Row> {
  const end = Math.max(page, 1) * pageSize
  return { items: rows.slice(end - pageSize, end), hasMore: end < rows.length }
}
