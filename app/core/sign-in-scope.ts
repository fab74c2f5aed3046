import { digest } from './digest.ts'
import { PerSignIn } from './per-sign-in.ts'
import { QvToken } from './server/token.ts'

const scope = new PerSignIn(() => digest(QvToken.getToken()))

/** Ends the name of a preference that belongs to one sign-in. It outlives the sign-out, so it is never the token. */
export const signInScope = (nobody: 'guest' | 'anonymous') => (QvToken.getToken() ? scope.current : nobody)
