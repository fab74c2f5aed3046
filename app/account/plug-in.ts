import { SessionExpiry } from '../core/session-expiry.ts'
import { QvWebSocket } from '../core/web-socket.ts'
import { AuthRepository } from './auth-repository.ts'

/** Tells the core how a session ends and whose it is. */
export function plugInAccounts() {
  SessionExpiry.onExpired(AuthRepository.expire)
  QvWebSocket.identify(() => AuthRepository.currentUid)
}
