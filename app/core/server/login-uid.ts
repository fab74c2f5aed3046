import { Preferences } from '../../phone/preferences.ts'
import { QvStorage } from '../storage.ts'

const key = 'login_uid'

/** The id of the signed-in user; empty for nobody. */
export const LoginUid = {
  get: () => QvStorage.get(key, 'text') ?? '',

  /** The other windows hear only of what changes, and also the same user's new session has to reach them. */
  set: (uid: string) => Promise.all([QvStorage.remove(key), uid && QvStorage.set(key, uid)]),

  /** Calls back when somebody signs in or out in another window of the app. */
  watchOthers: (changed: () => void) =>
    Preferences.watchOthers((other) => {
      if (other === key) changed()
    }),
}
