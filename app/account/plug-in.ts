import { ServerLink } from '../core/server/server-link.ts'
import { SessionExpiry } from '../core/server/session-expiry.ts'
import { QvWebSocket } from '../core/server/web-socket.ts'
import { AuthRepository } from './auth-repository.ts'
import { followOtherWindows } from './local-session.ts'
import { LoginGuard } from './login-guard.ts'
import { MineRepository } from './mine-repository.ts'

/** Tells the core how a session begins and ends, and whose it is. */
export function plugInAccounts() {
  ServerLink.onSignInNeeded(LoginGuard.ensureLoggedIn)
  SessionExpiry.onExpired(AuthRepository.expire)
  QvWebSocket.identify(() => MineRepository.cachedUserField('uid') ?? AuthRepository.currentUid)
  followOtherWindows()
}
