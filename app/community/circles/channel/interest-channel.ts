import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from '../../../core/latest.ts'
import { PagedList, type QvLoadResult } from '../../../core/paged-list.ts'
import type { Controller } from '../../../core/registry.ts'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { classifyRequestFailure } from '../../../core/server/failures.ts'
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
  joined: InterestCircle[] = []
  /** Nothing before the first answer. */
  discover?: InterestCircle[] = undefined
  /** Why the circles didn't come the last time. */
  error?: unknown = undefined
  readonly feed = new PagedList<CirclePost, InterestFeedFilter>({
    filter: 'all',
    fetch: (page, filter) => InterestCircleRepository.fetchPosts(filter, page),
    onKeptRows: toastLoadFailure,
  })
  #circles = new Latest()
  /** Joined or left since the lists were asked for, and so newer than their answer. */
  #changed: InterestCircle[] = []
  /** Whose lists these are; nothing before the first load. */
  #token?: string

  constructor() {
    makeAutoObservable(this, { joined: observableRef, discover: observableRef, error: observableRef })
  }

  onInit() {
    AuthSession.addListener(this.#followUser)
    AuthSession.addUidListener(this.#followUser)
    Memberships.changes.add(this.apply)
  }

  onClose() {
    AuthSession.removeListener(this.#followUser)
    AuthSession.removeUidListener(this.#followUser)
    Memberships.changes.remove(this.apply)
    this.#circles.drop()
    this.feed.onClose()
  }

  get loaded() {
    return !!this.discover && !!this.feed.items
  }

  get failure() {
    return this.error === undefined ? this.feed.failure : (classifyRequestFailure(this.error) ?? 'data')
  }

  async ensureLoaded() {
    if (!this.loaded && (this.#token === undefined || this.failure)) await this.reloadAll()
  }

  /** Never fails. It takes the place of a load that still runs. */
  reloadAll = async (): Promise<QvLoadResult> => {
    this.#token = QvToken.getToken()
    this.error = undefined
    const joined = InterestCircleRepository.fetchMyCircles().catch(() => [])
    const circles = this.loadCircles(joined).catch((error: unknown) => {
      this.error = error
      if (this.loaded) toastLoadFailure(error)
    })
    const [posts] = await Promise.all([this.feed.refresh(), circles])
    return this.error === undefined ? posts : 'failed'
  }

  /** Catches up with what the user did on another page, without a word if it can't. */
  syncCircleLists = () => this.loadCircles(InterestCircleRepository.fetchMyCircles()).catch(() => {})

  openCircle = async (circle: InterestCircle) => {
    const token = QvToken.getToken()
    const shown = await openCircleDetail(circle)
    if (token !== QvToken.getToken()) await this.syncCircleLists()
    else if (shown) this.apply(shown)
  }

  private async loadCircles(joined: Promise<InterestCircle[]>) {
    this.#changed = []
    const lists = await this.#circles.run(
      Promise.all([joined, InterestCircleRepository.fetchDiscoverCircles()]),
    )
    if (!lists) return
    this.joined = lists[0]
    this.discover = lists[1]
    for (const circle of this.#changed.splice(0)) this.apply(circle)
  }

  /** Puts the circle first in the list where it belongs now. */
  private apply = (circle: InterestCircle) => {
    const placed = (list: InterestCircle[], belongs: boolean) => [
      ...(belongs ? [circle] : []),
      ...list.filter(({ id }) => id !== circle.id),
    ]
    this.#changed.push(circle)
    this.joined = placed(this.joined, circle.joined)
    this.discover &&= placed(this.discover, !circle.joined && circle.showInDiscover)
  }

  #followUser = () => {
    if (this.#token === undefined || this.#token === QvToken.getToken()) return
    this.joined = []
    this.#token = QvToken.getToken()
    // Who signs in for a heart far down the feed comes back to that post.
    const keepsPosts = this.#token && this.loaded && this.feed.filter === 'all'
    void (keepsPosts ? this.syncCircleLists() : this.reloadAll())
  }
}
