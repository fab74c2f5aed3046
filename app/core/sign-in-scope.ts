import { digest } from './digest.ts'
import { QvToken } from './server/token.ts'

/** Ends the name of a preference that belongs to one sign-in. It outlives the sign-out, so it is never the token. */
export function signInScope(nobody: 'guest' | 'anonymous') {
  const token = QvToken.getToken()
  return token ? digest(token) : nobody
}
