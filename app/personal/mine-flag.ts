import { fieldText, type Fields } from '../core/server/fields.ts'

/** The server's answer to "is it one of mine?", in any of the ways in which it says yes. */
export function saysMine({ mine }: Fields) {
  if (typeof mine === 'number') return Math.trunc(mine) === 1
  return ['1', 'true'].includes(fieldText(mine).toLowerCase())
}
