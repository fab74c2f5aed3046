import { fieldsFrom } from '../core/server/fields.ts'

export function tokenFromLogin(answer: unknown): string {
  const token = fieldsFrom(fieldsFrom(answer).user).token
  return typeof token === 'string' ? token : ''
}

/** The id of the user who signed in; the empty text when the answer doesn't tell. */
export function qaUserIdFromLogin(answer: unknown): string {
  const user = fieldsFrom(fieldsFrom(answer).user)
  for (const value of [user.uid, user.userId, user.id]) {
    if (Number.isSafeInteger(value)) return String(value)
    const text = typeof value === 'string' ? value.trim() : ''
    if (text && text !== 'null') return text
  }
  return ''
}

/** Whether the sign-in made a new account. Servers tell it in several places and spellings. */
export function isNewAccountFromLogin(answer: unknown): boolean {
  const whole = fieldsFrom(answer)
  for (const place of [whole, fieldsFrom(whole.data), fieldsFrom(whole.user)]) {
    for (const key of ['isNewAccount', 'newAccount', 'isNew', 'isRegister']) {
      const truth = asTruth(place[key])
      if (truth !== undefined) return truth
    }
  }
  return false
}

function asTruth(value: unknown): boolean | undefined {
  if (typeof value === 'boolean') return value
  if (typeof value === 'number') return Math.trunc(value) === 1
  const word = typeof value === 'string' ? value.trim().toLowerCase() : ''
  if (word === 'true' || word === '1') return true
  return word === 'false' || word === '0' ? false : undefined
}
