import { Listeners } from '../listeners.ts'

const signedOut = new Listeners()
const uidChanged = new Listeners()

/** Tells the features that the user signed out, or that another user (or nobody) is signed in now. */
export const AuthSession = {
  addListener: signedOut.add,
  removeListener: signedOut.remove,
  notifySignedOut: () => signedOut.notify(),
  addUidListener: uidChanged.add,
  removeUidListener: uidChanged.remove,
  notifyUidChanged: () => uidChanged.notify(),
}
