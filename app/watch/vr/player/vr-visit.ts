/*
 * Holds the item shown by the player and carries the user's likes and favourites to the shared
 * stores. What the opener knew is offered first, then the detail replaces the item, and the
 * engagement request brings the user's own marks. The marks are not kept here but read from the
 * interaction repository, so a change made elsewhere shows too. After the end, late answers are
 * dropped until the visit begins again.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { text } from '../../../core/language.ts'
import { toastUnlessExpired } from '../../../core/server/failures.ts'
import { favorites } from '../../../personal/favorites/favorites.ts'
import { BrowseHistoryRepository } from '../../../personal/history/browse-history-repository.ts'
import { articleLikes } from '../../../personal/likes/article-likes.ts'
import { ArticleEngagementRepository } from '../../../personal/likes/engagement-repository.ts'
import { MineLikeRepository } from '../../../personal/likes/mine-like-repository.ts'
import { LiveVrRepository } from '../live-vr-repository.ts'
import { LiveVrInteractionRepository } from '../vr-interactions.ts'
import { logVr } from '../vr-item.ts'

/** What the opener knows of the item. Any text but the id may be empty: the server is asked again. */
export interface VrPlayerArguments {
  id: string
  title: string
  url: string
  cover: string
  summary: string
  initialLikeCount?: number
  initialFavorited?: boolean
  shareUrl?: string
  viewCount?: number
}

export const toastActionFailure = () =>
  toastUnlessExpired(text('操作失败，请重试', "Couldn't complete the action. Try again."))

/** The item on the player's page, and what the user does with it. */
export class VrVisit {
  item: Omit<VrPlayerArguments, 'initialLikeCount' | 'initialFavorited'>
  #engagementLoaded = false
  #engagement?: AbortController
  #closed = false

  /**
   * The initial count and mark go to the shared stores and are left out of the item, so there is
   * one place to read them from.
   */
  constructor({ initialLikeCount, initialFavorited, ...item }: VrPlayerArguments) {
    this.item = item
    LiveVrInteractionRepository.watch(item.id, { initialLikeCount, initialFavorited })
    // The item is observed by reference: it must be replaced as a whole, as changes to its fields
    // would go unnoticed.
    makeAutoObservable(this, { item: observableRef })
  }

  get interaction() {
    return LiveVrInteractionRepository.stateOf(this.item.id)
  }

  begin() {
    this.#closed = false
  }

  end() {
    this.#closed = true
    this.#engagement?.abort()
  }

  /** Never fails: the page goes on with what it has. */
  async loadDetail() {
    const { item } = this
    const detail = await LiveVrRepository.fetchPlayDetail(item.id).catch((error: unknown) =>
      logVr(`播放详情失败 miId=${item.id} ${error}`),
    )
    if (!detail || this.#closed) return
    // An empty text from the server doesn't wipe out what the opener gave: a detail with title ''
    // keeps the old title. The id never changes, since the marks are looked up by it.
    this.item = {
      id: item.id,
      title: detail.title || item.title,
      url: detail.playUrl || item.url,
      cover: detail.coverUrl || item.cover,
      summary: detail.summary || item.summary,
      shareUrl: detail.shareUrl ?? item.shareUrl,
      viewCount: detail.viewCount,
    }
    articleLikes.tell(item.id, { count: detail.likeCount })
  }

  rememberHistory() {
    void BrowseHistoryRepository.record({ ...this.item, kind: 'vr' })
  }

  /** A part that gets no answer changes nothing, and is asked for again the next time. */
  loadEngagement = async () => {
    const id = this.item.id.trim()
    if (!id || this.#engagementLoaded || this.#closed) return
    // Only the newest request may count. After a change of user this also keeps the former user's
    // answer from marking the engagement as loaded.
    this.#engagement?.abort()
    const { signal } = (this.#engagement = new AbortController())
    // It fails only when cancelled.
    const answer = await ArticleEngagementRepository.load('vr', id, signal).catch(() => undefined)
    if (!answer || signal.aborted) return
    const { failed } = answer
    // One failed part leaves this false, so the next call asks for all of it again.
    this.#engagementLoaded = !Object.values(failed).includes(true)
    if (!this.#engagementLoaded) logVr(`互动状态失败 miId=${id} ${JSON.stringify(failed)}`)
  }

  async toggleLike() {
    const { id, title, cover } = this.item
    // The wanted state is fixed before the wait, so the list is aligned with what was asked and
    // not with a later change.
    const liked = !this.interaction.isLiked
    const manner = { source: 'vr-like', onFailure: toastActionFailure }
    if (await articleLikes.want({ id }, liked, manner))
      MineLikeRepository.alignVrLiked({ id, title, cover, liked })
  }

  toggleFavorite() {
    return favorites.want({ ...this.item, kind: 'vr', source: '全景VR' }, !this.interaction.isFavorited, {
      source: 'vr-favorite',
      onFailure: toastActionFailure,
    })
  }

  /**
   * The loaded flag must be cleared first, or the load would return without asking for the new
   * user's marks.
   */
  onUserChange() {
    this.#engagementLoaded = false
    void this.loadEngagement()
  }
}
