import { Listeners } from '../listeners.ts'

const changes = new Listeners()

/**
 * Tells that somebody else, or nobody, is signed in now: also after a sign-in on top of another, and after one in
 * another window. Controllers hear it as `onUserChange`, pages with `useUserChange`, and a `PerSignIn` by itself.
 */
export const AuthSession = {
  addUidListener: changes.add,
  notifyUidChanged: () => changes.notify(),
}
