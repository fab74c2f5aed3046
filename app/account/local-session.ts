import { AuthSession } from '../core/server/auth-session.ts'
import { QvStorage } from '../core/storage.ts'
import { QvToken } from '../core/server/token.ts'
import { Preferences } from '../phone/preferences.ts'

const uidKey = 'login_uid'

/** What the phone keeps of a signed-in user beside the token. */
const ofTheUser = ['mine_account_cache', 'mine_profile_saved', 'live_radio_fav_channels']

const forgetTheUser = () => Promise.all(ofTheUser.map((key) => QvStorage.remove(key)))

/** Who keeps something of its own for each session. Signing in and out neither wait for it nor fail with it. */
interface SessionFollower {
  began(uid: string): Promise<void>
  ended(reason: string): Promise<void>
}

let follower: SessionFollower | undefined

export const followSessions = (next: SessionFollower) => void (follower = next)

export const currentUid = () => QvStorage.get(uidKey, 'text') ?? ''

/** Everybody who follows the user hears of it, also when the same one signs in again. */
export async function rememberLoginUid(uid: string) {
  // A sign-in may come on top of another's.
  const forgetting = currentUid() && currentUid() !== uid.trim() && forgetTheUser()
  // The other windows hear only of what changes: also the same user's new session has to.
  const removing = QvStorage.remove(uidKey)
  await Promise.all([forgetting, removing, uid.trim() && QvStorage.set(uidKey, uid.trim())])
  AuthSession.notifyUidChanged()
}

/** The token of a server's sign-in has been stored. */
export async function beginLocalSession(uid: string) {
  await rememberLoginUid(uid)
  follower?.began(uid).catch(console.warn)
}

/** Removes everything that is the user's. The token goes first: what comes in between belongs to nobody. */
export async function clearLocalSession(reason: string) {
  console.debug(`[AUTH] session ended: ${reason}`)
  const forgetting = Promise.all([QvToken.clearToken(), forgetTheUser(), rememberLoginUid('')])
  follower?.ended(reason).catch(console.warn)
  await forgetting
  AuthSession.notifySignedOut()
}

/** All windows of the app share one session. The id is written last, so the rest of it is there, or gone. */
export const followOtherWindows = () =>
  Preferences.watchOthers((key) => {
    if (key !== uidKey) return
    AuthSession.notifyUidChanged()
    if (!currentUid()) AuthSession.notifySignedOut()
  })
