import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvToast } from '../core/screen/toast.ts'
import { QvToken } from '../core/server/token.ts'
import { MineController } from './mine-controller.ts'
import { LoginSessionVerify } from './login-session-verify.ts'

let pending: Promise<boolean> | undefined

/** The gate before everything that needs an account. */
export const LoginGuard = {
  /** Whether a user is signed in, after asking for it if need be. All who wait share one login page. */
  async ensureLoggedIn(source?: string): Promise<boolean> {
    if (QvToken.getToken()) return true
    // A tapped reminder may have opened its page over the login page, which would then wait unseen.
    if (pending && QvNavigator.currentRoute !== '/login') QvNavigator.backTo('/login')
    pending ??= openLogin(source).finally(() => (pending = undefined))
    return pending
  },

  /** Opens a page behind the gate and waits until it closes. */
  async open(route: string, args?: unknown, { requireLogin = true } = {}) {
    if (requireLogin && !(await LoginGuard.ensureLoggedIn())) return
    await QvNavigator.push(route, args)
  },
}

async function openLogin(source?: string) {
  if ((await QvNavigator.push('/login', source)) !== true) return false
  const { ok, message } = await LoginSessionVerify.verifyAfterMockLogin(MineController.ensure())
  if (message) QvToast.show(message)
  return ok
}
