import { Listeners } from '../listeners.ts'

const changes = new Listeners()

/**
 * Tells that somebody else, or nobody, is signed in now: also after a sign-in on top of another, and after one in
 * another window. Controllers hear it as `onUserChange`, pages with `useUserChange`, and a `PerSignIn` by itself;
 * a listener of one's own is for what lives as long as the app.
 */
export const AuthSession = {
  addUidListener: changes.add,
  notifyUidChanged: () => changes.notify(),
}
