import type { Controller } from '../../../core/registry.ts'
import { CountedList } from '../../posts/counted-list.ts'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import { keepingRole, type InterestCircle } from '../interest-circle.ts'
import { Memberships } from '../memberships.ts'
import { openCircleDetail, openCreateCircle } from '../open-circle.ts'
import type { InterestMineRelation } from '../store/circle-calls.ts'

/** The circles that the user has joined, or those that they have founded. */
export class InterestMinePane extends CountedList<InterestCircle> {
  readonly relation: InterestMineRelation

  constructor(relation: InterestMineRelation) {
    super((page) => InterestCircleRepository.fetchMineCircles(relation, page))
    this.relation = relation
  }

  find(id: string) {
    return this.items?.find((circle) => circle.id === id)
  }

  /** Takes the news of a circle. Only the server knows the place of one that comes back. */
  patch(changed: InterestCircle) {
    const known = this.find(changed.id)
    const circle = keepingRole(changed, known)
    const belongs = this.relation === 'created' ? circle.createdByMe : circle.joined
    if (belongs && !known) {
      if (this.items) void this.renew()
    } else if (belongs) {
      this.items = this.items!.map((row) => (row === known ? circle : row))
    } else if (known) {
      this.remove(known)
      this.total = Math.max(this.total - 1, 0)
    }
  }
}

/** Both panes of the user's circles, kept in step with the pages that they open. */
export class MineCircles implements Controller {
  readonly joined = new InterestMinePane('joined')
  readonly created = new InterestMinePane('created')
  readonly panes = [this.joined, this.created]

  onInit() {
    Memberships.changes.add(this.#patch)
  }

  onClose() {
    Memberships.changes.remove(this.#patch)
    for (const pane of this.panes) pane.onClose()
  }

  async open(circle: InterestCircle, { openManage = false } = {}) {
    const shown = await openCircleDetail(keepingRole(circle, this.created.find(circle.id)), { openManage })
    if (shown) this.#patch(shown)
  }

  create = async () => {
    if (!(await openCreateCircle())) return
    for (const pane of this.panes) if (pane.items || pane.failure) await pane.refresh()
  }

  #patch = (circle: InterestCircle) => {
    for (const pane of this.panes) pane.patch(circle)
  }
}
