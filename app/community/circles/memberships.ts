import { observable } from 'mobx'
import { LoginGuard } from '../../account/login-guard.ts'
import { text } from '../../core/language.ts'
import { Listeners } from '../../core/listeners.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { HttpError, toastUnlessExpired } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'
import { InterestCircleRepository } from './interest-circle-repository.ts'
import type { InterestCircle } from './interest-circle.ts'

const running = observable.set<string>()

/** Joins and leaves circles, with one request a circle at a time. */
export const Memberships = {
  /** Hear each circle that was joined or left, as it is then: the page that asked may have closed meanwhile. */
  changes: new Listeners<InterestCircle>(),

  isBusy: ({ id }: InterestCircle) => running.has(id),

  async toggle(
    circle: InterestCircle,
    joinFailure = text('加入失败，请稍后重试', "Couldn't join. Try again."),
  ) {
    if (Memberships.isBusy(circle)) return
    running.add(circle.id)
    // Guests may try too, and hear why it failed.
    const toast = QvToken.getToken() ? toastUnlessExpired : QvToast.show
    try {
      await send(circle)
    } catch {
      toast(circle.joined ? text('退出失败', "Couldn't leave") : joinFailure)
    } finally {
      running.delete(circle.id)
    }
  },
}

async function send(shown: InterestCircle): Promise<void> {
  const token = QvToken.getToken()
  try {
    const call = shown.joined ? InterestCircleRepository.leaveCircle : InterestCircleRepository.joinCircle
    const { circle, pendingApproval, message } = await call(shown)
    if (token !== QvToken.getToken()) return
    // The page itself shows that a join went through.
    if (pendingApproval || shown.joined) QvToast.show(message)
    if (!pendingApproval) Memberships.changes.notify(circle)
  } catch (error) {
    // Trying again later wouldn't help a guest.
    const wantsAccount = !token && error instanceof HttpError && error.status === 401
    if (!wantsAccount) throw error
    if ((await LoginGuard.ensureLoggedIn()) && QvToken.getToken()) await send(shown)
  }
}
