import { favoriteKey, favorites } from '../../personal/favorites/favorites.ts'
import { articleLikes } from '../../personal/likes/article-likes.ts'
import { MineLikeRepository } from '../../personal/likes/mine-like-repository.ts'
import { pause } from '../../phone/waiting.ts'

/** What the user did with an item. */
export interface VrInteractionState {
  likeCount: number | undefined
  isLiked: boolean
  isFavorited: boolean
}

export interface VrComment {
  author: string
  text: string
}

const latency = 180

const keyOf = (id: string) => favoriteKey({ kind: 'vr', id })

/** What every view of an item shows of it, and its comments, which no server keeps yet. */
export const LiveVrInteractionRepository = {
  /** Takes in what the opener knows of the item. */
  watch(
    id: string,
    { initialLikeCount, initialFavorited }: { initialLikeCount?: number; initialFavorited?: boolean },
  ) {
    articleLikes.offerCount(id, initialLikeCount)
    if (initialFavorited) favorites.tell(keyOf(id), { on: true })
  },

  /** Observable. */
  stateOf: (id: string): VrInteractionState => ({
    likeCount: articleLikes.count(id),
    isLiked: articleLikes.has(id),
    isFavorited: favorites.has(keyOf(id)),
  }),

  async fetchComments(_id: string): Promise<VrComment[]> {
    await pause(latency)
    return []
  },

  /** It is neither sent nor kept. */
  async submitComment(_id: string, text: string): Promise<VrComment> {
    await pause(latency)
    if (!text.trim()) throw new Error('empty')
    return { author: '我', text: text.trim() }
  },
}

MineLikeRepository.registerOwner('vr', {
  // The server knows by itself what it has.
  adopt() {},
  liked: (id) => (articleLikes.isUnsure(id) ? undefined : articleLikes.has(id)),
  setLiked: (id, liked) => articleLikes.set({ id }, liked),
})
