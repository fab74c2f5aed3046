import { QvNavigator } from '../navigator/navigator.ts'
import { showPlainToast } from '../screen/toast.ts'
import { QvToken } from './token.ts'

let endSession = (): void => {}
let lastRefusal = -Infinity

/** What follows when the server no longer knows a session. */
export const SessionExpiry = {
  /** The sign-in plugs in here how a session ends. */
  onExpired(handler: () => void) {
    endSession = handler
  },

  /** The server refused this token. A late answer to an older session, or to a guest, ends nothing. */
  refused(token: string | undefined) {
    if (!token || token !== QvToken.getToken() || QvToken.isMockSession) return
    const told = performance.now() - lastRefusal < 2000
    lastRefusal = performance.now()
    endSession()
    if (!told && QvNavigator.currentRoute !== '/login') showPlainToast('登录已过期，请重新登录')
  },
}
