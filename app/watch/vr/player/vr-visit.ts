import { makeAutoObservable, observableRef } from 'mobx'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import { optimisticToggle } from '../../../core/optimistic-toggle.ts'
import { toastUnlessExpired } from '../../../core/server/failures.ts'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { FavoriteRepository } from '../../../personal/favorites/favorite-repository.ts'
import { BrowseHistoryRepository } from '../../../personal/history/browse-history-repository.ts'
import { ArticlesApproveRepository } from '../../../personal/likes/approve-repository.ts'
import { ArticleEngagementRepository } from '../../../personal/likes/engagement-repository.ts'
import { MineLikeRepository } from '../../../personal/likes/mine-like-repository.ts'
import { LiveVrRepository } from '../live-vr-repository.ts'
import { likeToggled, LiveVrInteractionRepository, type VrInteractionState } from '../vr-interactions.ts'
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

type Toggle = 'like' | 'favorite'

export const toastActionFailure = () =>
  toastUnlessExpired(text('操作失败，请重试', "Couldn't complete the action. Try again."))

/** The item on the player's page, and what the user does with it. */
export class VrVisit {
  item: Omit<VrPlayerArguments, 'initialLikeCount' | 'initialFavorited'>
  interaction: VrInteractionState
  busy = { like: false, favorite: false }
  /** What the user changed here is newer than any answer. */
  #touched = new Set<Toggle>()
  #engagementLoaded = false
  #engagement?: AbortController
  #closed = false

  constructor({ initialLikeCount, initialFavorited, ...item }: VrPlayerArguments) {
    this.item = item
    this.interaction = LiveVrInteractionRepository.watch(item.id, { initialLikeCount, initialFavorited })
    makeAutoObservable(this, { item: observableRef, interaction: observableRef })
  }

  begin() {
    this.#closed = false
    AuthSession.addUidListener(this.followUser)
  }

  end() {
    this.#closed = true
    this.#engagement?.abort()
    AuthSession.removeUidListener(this.followUser)
  }

  /** Never fails: the page goes on with what it has. */
  async loadDetail() {
    const { item } = this
    const detail = await LiveVrRepository.fetchPlayDetail(item.id).catch((error: unknown) =>
      logVr(`播放详情失败 miId=${item.id} ${error}`),
    )
    if (!detail || this.#closed) return
    this.item = {
      id: item.id,
      title: detail.title || item.title,
      url: detail.playUrl || item.url,
      cover: detail.coverUrl || item.cover,
      summary: detail.summary || item.summary,
      shareUrl: detail.shareUrl ?? item.shareUrl,
      viewCount: detail.viewCount,
    }
    this.interaction.likeCount = detail.likeCount ?? this.interaction.likeCount
  }

  rememberHistory() {
    void BrowseHistoryRepository.record({ ...this.item, kind: 'vr' })
  }

  /** A part that gets no answer changes nothing, and is asked for again the next time. */
  loadEngagement = async () => {
    const id = this.item.id.trim()
    if (!id || this.#engagementLoaded || this.#closed) return
    this.#engagement?.abort()
    const { signal } = (this.#engagement = new AbortController())
    const state = this.interaction
    // It fails only when cancelled.
    const answer = await ArticleEngagementRepository.load('vr', id, signal).catch(() => undefined)
    if (!answer || signal.aborted) return
    const { failed } = answer
    if (!this.#touched.has('like')) {
      if (!failed.counts) state.likeCount = answer.likeCount
      if (!failed.liked) state.isLiked = answer.liked
    }
    if (!this.#touched.has('favorite') && !failed.favorited) state.isFavorited = answer.favorited
    this.#engagementLoaded = !Object.values(failed).includes(true)
    if (!this.#engagementLoaded) logVr(`互动状态失败 miId=${id} ${JSON.stringify(failed)}`)
  }

  toggleLike() {
    return this.toggle('like', async (state) => {
      const { id, title, cover } = this.item
      const { isLiked } = state
      const stands = await optimisticToggle(state, {
        change: likeToggled(state),
        send: async () => void (await ArticlesApproveRepository.toggle({ id, liked: isLiked })),
        onFailure: toastActionFailure,
      })
      if (stands && state === LiveVrInteractionRepository.stateOf(id))
        MineLikeRepository.alignVrLiked({ id, title, cover, liked: !isLiked })
    })
  }

  toggleFavorite() {
    return this.toggle('favorite', (state) => {
      const favorite = { ...this.item, kind: 'vr', source: '全景VR', favorited: state.isFavorited } as const
      return optimisticToggle(state, {
        change: { isFavorited: !state.isFavorited },
        send: async () => void (await FavoriteRepository.toggle(favorite)),
        onFailure: toastActionFailure,
      })
    })
  }

  private async toggle(which: Toggle, change: (state: VrInteractionState) => Promise<unknown>) {
    if (this.busy[which]) return
    this.busy[which] = true
    try {
      if (!(await LoginGuard.ensureLoggedIn(`vr-${which}`)) || this.#closed) return
      this.followUser()
      this.#touched.add(which)
      await change(this.interaction)
    } finally {
      this.busy[which] = false
    }
  }

  /** Another user has flags of their own; only the count passes on. */
  private followUser = () => {
    const state = LiveVrInteractionRepository.watch(this.item.id, {
      initialLikeCount: this.interaction.likeCount,
    })
    if (state === this.interaction) return
    this.interaction = state
    this.#touched.clear()
    this.#engagementLoaded = false
    void this.loadEngagement()
  }
}
