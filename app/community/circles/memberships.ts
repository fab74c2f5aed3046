import { text } from '../../core/language.ts'
import { Listeners } from '../../core/listeners.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { Marks } from '../../personal/marks/marks.ts'
import { InterestCircleRepository } from './interest-circle-repository.ts'
import { keepingRole, type InterestCircle } from './interest-circle.ts'
import type { InterestCircleJoinResult } from './store/circle-calls.ts'

/** The server has taken the wish to join, but the owner has yet to agree. */
class AwaitsApproval extends Error {}

/** How each circle came out of the last change, or was found by it. */
const results = new WeakMap<InterestCircle, Partial<InterestCircleJoinResult>>()

const memberships = new Marks<InterestCircle>({
  idOf: ({ id }) => id,
  async send(shown, joins) {
    const { joinCircle, leaveCircle } = InterestCircleRepository
    const result = await (joins ? joinCircle : leaveCircle)(shown)
    if (result.pendingApproval) throw new AwaitsApproval(result.message)
    results.set(shown, result)
  },
  async ask(shown) {
    const circle = await InterestCircleRepository.fetchCircleById(shown.id)
    if (circle) results.set(shown, { circle: keepingRole(circle, shown) })
    return circle?.joined
  },
})

/** Joins and leaves circles, with one request a circle at a time. */
export const Memberships = {
  /** Hear each circle that was joined or left, as it is then: the page that asked may have closed meanwhile. */
  changes: new Listeners<InterestCircle>(),

  isBusy: ({ id }: InterestCircle) => memberships.isBusy(id),

  async toggle(
    shown: InterestCircle,
    joinFailure = text('加入失败，请稍后重试', "Couldn't join. Try again."),
  ) {
    if (Memberships.isBusy(shown)) return
    const joins = !shown.joined
    const onFailure = (error: unknown) =>
      error instanceof AwaitsApproval
        ? QvToast.show(error.message)
        : toastUnlessExpired(joins ? joinFailure : text('退出失败', "Couldn't leave"))
    memberships.tell(shown.id, { on: shown.joined })
    if (!(await memberships.want(shown, joins, { onFailure }))) return
    const { circle = shown, message = '退出成功' } = results.get(shown) ?? {}
    // The page itself shows that a join went through.
    if (!joins) QvToast.show(message)
    Memberships.changes.notify(circle)
  },
}
