import { observable } from 'mobx'
import { LoginGuard } from '../../account/login-guard.ts'
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { HttpError } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'
import { InterestCircleRepository } from './interest-circle-repository.ts'
import type { InterestCircle } from './interest-circle.ts'

/** Joins and leaves circles for one page, with one request a circle at a time. */
export class Memberships {
  #running = observable.set<string>()
  #changed: (circle: InterestCircle) => void
  #joinFailure: () => string

  /** `changed` hears each circle that was joined or left, as it is then. */
  constructor(
    changed: (circle: InterestCircle) => void,
    joinFailure = () => text('加入失败，请稍后重试', "Couldn't join. Try again."),
  ) {
    this.#changed = changed
    this.#joinFailure = joinFailure
  }

  isBusy = ({ id }: InterestCircle) => this.#running.has(id)

  toggle = async (circle: InterestCircle) => {
    if (this.isBusy(circle)) return
    this.#running.add(circle.id)
    try {
      await this.#send(circle)
    } catch {
      QvToast.show(circle.joined ? text('退出失败', "Couldn't leave") : this.#joinFailure())
    } finally {
      this.#running.delete(circle.id)
    }
  }

  async #send(shown: InterestCircle): Promise<void> {
    const token = QvToken.getToken()
    try {
      const call = shown.joined ? InterestCircleRepository.leaveCircle : InterestCircleRepository.joinCircle
      const { circle, pendingApproval, message } = await call(shown)
      if (token !== QvToken.getToken()) return
      // The page itself shows that a join went through.
      if (pendingApproval || shown.joined) QvToast.show(message)
      if (!pendingApproval) this.#changed(circle)
    } catch (error) {
      // Trying again later wouldn't help a guest.
      const wantsAccount = !token && error instanceof HttpError && error.status === 401
      if (!wantsAccount) throw error
      if ((await LoginGuard.ensureLoggedIn()) && QvToken.getToken()) await this.#send(shown)
    }
  }
}
