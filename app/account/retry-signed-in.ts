import { LoginGuard } from './login-guard.ts'
import { QvToken } from '../core/server/token.ts'

/** For the user's own lists: once the session has ended only a sign-in helps, which loads them by itself. */
export const retrySignedIn = (load: () => unknown) =>
  QvToken.getToken() ? load() : LoginGuard.ensureLoggedIn()
