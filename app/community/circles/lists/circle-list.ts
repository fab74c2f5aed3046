import { PagedList } from '../../../core/paged-list.ts'
import { QvToken } from '../../../core/server/token.ts'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import type { InterestCircle } from '../interest-circle.ts'
import { Memberships } from '../memberships.ts'
import { openCircleDetail, type InterestCircleListMode } from '../open-circle.ts'

const fetchJoined = async () => ({ items: await InterestCircleRepository.fetchMyCircles(), hasMore: false })

/** All circles, page by page, or the joined ones at once. A circle that changes sides leaves the list. */
export class CircleList extends PagedList<InterestCircle> {
  readonly mode: InterestCircleListMode
  #isUsers = Boolean(QvToken.getToken())

  constructor(mode: InterestCircleListMode) {
    super({ fetch: mode === 'my' ? fetchJoined : InterestCircleRepository.fetchAllCirclesPage })
    this.mode = mode
  }

  onInit() {
    Memberships.changes.add(this.#apply)
    void this.ensureLoaded()
  }

  /** A guest's rows are nobody's secret: who signs in to join a circle sees them meanwhile. */
  onUserChange() {
    void (this.#isUsers ? this.restart() : this.renew())
    this.#isUsers = Boolean(QvToken.getToken())
  }

  override onClose() {
    super.onClose()
    Memberships.changes.remove(this.#apply)
  }

  openCircle = async (circle: InterestCircle) => {
    const shown = await openCircleDetail(circle)
    if (shown) this.#apply(shown)
  }

  #apply = (circle: InterestCircle) => {
    const belongs = circle.joined === (this.mode === 'my')
    const staying = belongs ? [circle] : []
    // Not `remove`: the server's list of all circles still holds it, so its pages haven't moved.
    this.items = this.items?.flatMap((row) => (row.id === circle.id ? staying : [row]))
    // Only the server knows the place of one that comes back.
    if (belongs && !this.items?.includes(circle)) void this.renew()
  }
}
