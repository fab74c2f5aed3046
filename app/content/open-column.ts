import { QvNavigator } from '../core/navigator/navigator.ts'
import { RepeatGuard } from '../core/repeat-guard.ts'
import type { Fields } from '../core/server/fields.ts'

/** A column by its id or its article route, with the rest of its record as the server sent it. */
export interface ColumnArguments extends Fields {
  id: string
  name: string
  miSubIdRoute: string
  /** Opened from a channel that reads in English. */
  english?: boolean
}

const repeats = new RepeatGuard(800)

export function openColumn(column: ColumnArguments) {
  const { id, miSubIdRoute } = column
  if ((!id && !miSubIdRoute) || repeats.isRepeat(`${id}|${miSubIdRoute}`)) return
  void QvNavigator.push('/home-livelihood-column', column, { again: true })
}
