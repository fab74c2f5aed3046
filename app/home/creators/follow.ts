import { currentUid } from '../../account/local-session.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import { text } from '../../core/language.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'
import type { SelvoraHaoAccount } from './store/records.ts'
import { SelvoraHaoRepository } from './store/repository.ts'

const pendingFollows = new Set<string>()

/** Follows or unfollows, after the login and with one request for an account at a time. True once it is accepted. */
export async function setFollowed(id: string, followed: boolean) {
  if (!id || pendingFollows.has(id)) return false
  pendingFollows.add(id)
  try {
    if (!(await LoginGuard.ensureLoggedIn('关注'))) return false
    if (!QvToken.getToken() || !currentUid()) throw new Error('Nobody is signed in')
    await (followed ? SelvoraHaoRepository.followSelfMedia(id) : SelvoraHaoRepository.cancelSelfMedia(id))
    return true
  } catch {
    toastUnlessExpired(text('操作失败，请重试', "That didn't work. Please try again"))
    return false
  } finally {
    pendingFollows.delete(id)
  }
}

/** The button of lists that recommend: it never unfollows. */
export const followAccount = async ({ id, isFollowed }: SelvoraHaoAccount) =>
  !isFollowed && setFollowed(id, true)
