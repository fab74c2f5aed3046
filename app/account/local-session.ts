import { Kept, plain } from '../core/kept.ts'
import { AuthSession } from '../core/server/auth-session.ts'
import { LoginUid } from '../core/server/login-uid.ts'
import { QvToken } from '../core/server/token.ts'

/** The owner of what the phone keeps of a user only until the sign-out, whoever that is. */
export const untilSignOut = () => ''

/** All of that, also where its own code was never loaded. */
const ofTheUser = ['mine_account_cache', 'mine_profile_saved', 'live_radio_fav_channels'].map(
  (name) =>
    new Kept<unknown>(
      name,
      untilSignOut,
      plain((stored) => stored),
    ),
)

function forgetTheUser() {
  for (const kept of ofTheUser) kept.change(() => undefined)
}

/** Who keeps something of its own for each session. Signing in and out neither wait for it nor fail with it. */
interface SessionFollower {
  began(uid: string): Promise<void>
  ended(reason: string): Promise<void>
}

let follower: SessionFollower | undefined

export const followSessions = (next: SessionFollower) => void (follower = next)

export const currentUid = LoginUid.get

/** Everybody who follows the user hears of it, also when the same one signs in again. */
export async function rememberLoginUid(uid: string) {
  // A sign-in may come on top of another's.
  if (currentUid() && currentUid() !== uid.trim()) forgetTheUser()
  await LoginUid.set(uid.trim())
  tellOfUser()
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
}

/** The token of whom this window has told last. */
let toldOf: string | undefined

function tellOfUser() {
  toldOf = QvToken.getToken()
  AuthSession.notifyUidChanged()
}

/** All windows of the app share one session, which another one writes piece by piece. It is told once, when whole. */
export const followOtherWindows = () =>
  LoginUid.watchOthers(() => {
    const isWhole = Boolean(QvToken.getToken()) === Boolean(currentUid())
    if (isWhole && toldOf !== QvToken.getToken()) tellOfUser()
  })
