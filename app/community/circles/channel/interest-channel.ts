import { makeAutoObservable } from 'mobx'
import { Loaded } from '../../../core/loaded.ts'
import { PagedList, type QvLoadResult } from '../../../core/paged-list.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToken } from '../../../core/server/token.ts'
import type { CirclePost } from '../../posts/circle-post.ts'
import { toastLoadFailure } from '../../posts/post-list.ts'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import type { InterestCircle } from '../interest-circle.ts'
import { Memberships } from '../memberships.ts'
import { openCircleDetail } from '../open-circle.ts'
import type { InterestFeedFilter } from '../store/circle-feeds.ts'

/** The three lists of the circles' channel: the user's circles, some to discover, and their posts. */
export class InterestChannel implements Controller {
  readonly joined = new Loaded(() => this.upToDate(InterestCircleRepository.fetchMyCircles, placeJoined))
  readonly discover = new Loaded(() =>
    this.upToDate(InterestCircleRepository.fetchDiscoverCircles, placeDiscovered),
  )
  readonly feed = new PagedList<CirclePost, InterestFeedFilter>({
    filter: 'all',
    fetch: (page, filter) => InterestCircleRepository.fetchPosts(filter, page),
    onKeptRows: toastLoadFailure,
  })
  /** Those that were joined or left, in that order: newer than an answer that was on its way. */
  #changed: InterestCircle[] = []
  #asked = false

  constructor() {
    makeAutoObservable(this, { joined: false, discover: false, feed: false })
  }

  onInit() {
    Memberships.changes.add(this.apply)
  }

  onClose() {
    Memberships.changes.remove(this.apply)
    for (const list of [this.joined, this.discover, this.feed]) list.onClose()
  }

  get loaded() {
    return Boolean(this.discover.value && this.feed.items)
  }

  get failure() {
    return this.discover.failure ?? this.feed.failure
  }

  async ensureLoaded() {
    if (!this.loaded && (!this.#asked || this.failure)) await this.reloadAll()
  }

  /** Never fails. It takes the place of a load that still runs. */
  reloadAll = async (): Promise<QvLoadResult> => {
    this.#asked = true
    const [posts] = await Promise.all([this.feed.refresh(), this.syncCircleLists()])
    const { error } = this.discover
    if (error === undefined) return posts
    if (this.loaded) toastLoadFailure(error)
    return 'failed'
  }

  /** Catches up with what the user did on another page, without a word if it can't. */
  syncCircleLists = () => Promise.all([this.joined.refresh(), this.discover.refresh()])

  openCircle = async (circle: InterestCircle) => {
    const token = QvToken.getToken()
    const shown = await openCircleDetail(circle)
    if (token !== QvToken.getToken()) await this.syncCircleLists()
    else if (shown) this.apply(shown)
  }

  private async upToDate(ask: () => Promise<InterestCircle[]>, place: typeof placeJoined) {
    const known = this.#changed.length
    const circles = await ask()
    return this.#changed.slice(known).reduce(place, circles)
  }

  private apply = (circle: InterestCircle) => {
    this.#changed.push(circle)
    this.joined.value &&= placeJoined(this.joined.value, circle)
    this.discover.value &&= placeDiscovered(this.discover.value, circle)
  }

  onUserChange() {
    if (!this.#asked) return
    this.joined.value = undefined
    // Who signs in for a heart far down the feed comes back to that post.
    const keepsPosts = QvToken.getToken() && this.loaded && this.feed.filter === 'all'
    void (keepsPosts ? this.syncCircleLists() : this.reloadAll())
  }
}

/** Puts a circle first in the list where it belongs now. */
const placeIf = (belongs: boolean, circles: InterestCircle[], circle: InterestCircle) => [
  ...(belongs ? [circle] : []),
  ...circles.filter(({ id }) => id !== circle.id),
]

const placeJoined = (circles: InterestCircle[], circle: InterestCircle) =>
  placeIf(circle.joined, circles, circle)

const placeDiscovered = (circles: InterestCircle[], circle: InterestCircle) =>
  placeIf(!circle.joined && circle.showInDiscover, circles, circle)
