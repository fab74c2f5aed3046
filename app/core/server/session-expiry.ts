import { QvNavigator } from '../navigator/navigator.ts'
import { showPlainToast } from '../screen/toast.ts'
import { QvToken } from './token.ts'

export const expiredText = '登录已过期，请重新登录'

let endSession: (() => void) | undefined
let lastRefusal = -Infinity
/** Refused while the app was still starting: nobody could end its session yet. */
let refusedEarly = ''

/** What follows when the server no longer knows a session. */
export const SessionExpiry = {
  /** The sign-in plugs in here how a session ends. */
  onExpired(handler: () => void) {
    endSession = handler
    const refused = refusedEarly
    refusedEarly = ''
    SessionExpiry.refused(refused)
  },

  /** The session's token, unless the server has just refused it. */
  get livingToken() {
    const token = QvToken.getToken()
    return token === refusedEarly ? '' : token
  },

  /** The server refused this token. A late answer to an older session, or to a guest, ends nothing. */
  refused(token: string | undefined) {
    if (!token || token !== QvToken.getToken() || QvToken.isMockSession) return
    if (!endSession) return void (refusedEarly = token)
    const told = performance.now() - lastRefusal < 2000
    lastRefusal = performance.now()
    endSession()
    if (!told && QvNavigator.currentRoute !== '/login') showPlainToast(expiredText)
  },
}
