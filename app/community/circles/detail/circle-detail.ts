import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from '../../../core/latest.ts'
import { PagedList, type QvLoadResult } from '../../../core/paged-list.ts'
import type { Controller } from '../../../core/registry.ts'
import { fieldText } from '../../../core/server/fields.ts'
import { AppLifecycle } from '../../../phone/lifecycle.ts'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import { keepingRole, type InterestCircle } from '../interest-circle.ts'
import { Memberships } from '../memberships.ts'
import type { CircleDetailArguments } from '../open-circle.ts'
import type { InterestCirclePostSort } from '../store/circle-feeds.ts'

/** One circle, with a feed of its own for each order of its posts. */
export class CircleDetail implements Controller {
  /** The opener's summary until the server has answered. Nothing for a circle that is gone. */
  circle?: InterestCircle
  state: 'loading' | 'failed' | 'answered' = 'loading'
  sort: InterestCirclePostSort = 'latest'
  #id: string
  #feeds = { latest: this.#newFeed('latest'), hot: this.#newFeed('hot') }
  #load = new Latest()
  /** Counts the joins and leavings: each is newer than an answer that was on its way. */
  #changes = 0
  #stopListening?: () => void

  constructor({ id, summary }: Partial<CircleDetailArguments>) {
    this.#id = fieldText(id) || fieldText(summary?.id)
    this.circle = this.#id ? summary : undefined
    makeAutoObservable(this, { circle: observableRef })
  }

  onInit() {
    let wasAway = false
    this.#stopListening = AppLifecycle.listen((state) => {
      if (state === 'resumed' && wasAway) void this.refreshCircle()
      if (state !== 'inactive') wasAway = state !== 'resumed'
    })
    Memberships.changes.add(this.takeMembership)
    void this.load()
    // The posts of a circle that shows already needn't wait for its details.
    if (this.circle) void this.feed.ensureLoaded()
  }

  onClose() {
    this.#stopListening?.()
    Memberships.changes.remove(this.takeMembership)
    this.#load.drop()
    for (const feed of Object.values(this.#feeds)) feed.onClose()
  }

  get feed() {
    return this.#feeds[this.sort]
  }

  /** The first load, and each try after its failure. */
  load = async () => {
    this.state = 'loading'
    await this.refreshCircle()
  }

  /** A pull: the circle, then the first page of the posts that show. */
  refresh = async (): Promise<QvLoadResult> => {
    await this.refreshCircle()
    return this.circle ? this.feed.refresh() : 'failed'
  }

  setSort(sort: InterestCirclePostSort) {
    if (sort === this.sort) return
    this.sort = sort
    void this.feed.ensureLoaded()
  }

  private async refreshCircle() {
    const changes = this.#changes
    const asked = InterestCircleRepository.fetchCircleById(this.#id).then((found) => ({ found }))
    try {
      const answer = await this.#load.run(asked)
      if (!answer) return
      const isFirst = this.state !== 'answered' || !this.circle
      if (changes === this.#changes) this.circle = answer.found && keepingRole(answer.found, this.circle)
      this.state = 'answered'
      if (!this.circle) this.clearFeeds()
      else if (isFirst) void this.feed.ensureLoaded()
    } catch {
      if (this.state === 'loading') this.state = 'failed'
    }
  }

  private takeMembership = (circle: InterestCircle) => {
    if (circle.id !== this.#id) return
    this.#changes++
    this.circle &&= circle
  }

  private clearFeeds() {
    for (const feed of Object.values(this.#feeds)) {
      feed.onClose()
      Object.assign(feed, { items: undefined, hasMore: false, error: undefined })
    }
  }

  onUserChange() {
    this.circle &&= { ...this.circle, joined: false, createdByMe: false, isAdmin: false }
    void this.refreshCircle()
  }

  #newFeed(sort: InterestCirclePostSort) {
    return new PagedList({ fetch: (page) => InterestCircleRepository.fetchCirclePosts(this.#id, page, sort) })
  }
}
