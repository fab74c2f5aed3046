import { observable, runInAction } from 'mobx'
import { PerSignIn } from '../../core/per-sign-in.ts'
import { MineLikeRepository } from '../../personal/likes/mine-like-repository.ts'
import { pause } from '../../phone/waiting.ts'

/** What the user did with an item. Whoever holds the record sees it change. */
export interface VrInteractionState {
  readonly id: string
  likeCount: number | undefined
  isLiked: boolean
  isFavorited: boolean
}

export interface VrComment {
  author: string
  text: string
}

class VrInteractionFailure extends Error {
  readonly reason: 'notLoaded' | 'unavailable' | 'empty'

  constructor(reason: VrInteractionFailure['reason']) {
    super(reason)
    this.reason = reason
  }
}

const states = new PerSignIn(() => new Map<string, VrInteractionState>())
const latency = 180

/** The fields of a like after a tap. A count that isn't known stays unknown. */
export const likeToggled = ({ isLiked, likeCount }: VrInteractionState) => ({
  isLiked: !isLiked,
  likeCount:
    likeCount === undefined ? undefined : Math.min(Math.max(likeCount + (isLiked ? -1 : 1), 0), 2 ** 31),
})

/** One record for each item, shared by the player and the likes list. No server stands behind its own calls. */
export const LiveVrInteractionRepository = {
  /** Of what the caller knows, a record that exists takes only a count that it lacks. */
  watch(
    id: string,
    known: { initialLikeCount?: number; initialLiked?: boolean; initialFavorited?: boolean } = {},
  ) {
    const {
      initialLikeCount: likeCount,
      initialLiked: isLiked = false,
      initialFavorited: isFavorited = false,
    } = known
    const state = states.current.get(id) ?? observable({ id, likeCount, isLiked, isFavorited })
    states.current.set(id, state)
    runInAction(() => (state.likeCount ??= likeCount))
    return state
  },

  stateOf: (id: string) => states.current.get(id),

  /** Shows the change, takes it back and fails: only the player's likes reach the server. */
  async toggleLike(id: string): Promise<VrInteractionState> {
    const state = requireState(id)
    const { isLiked, likeCount } = state
    runInAction(() => Object.assign(state, likeToggled(state)))
    await pause(latency)
    runInAction(() => Object.assign(state, { isLiked, likeCount }))
    throw new VrInteractionFailure('unavailable')
  },

  async setLiked(id: string, liked: boolean): Promise<VrInteractionState> {
    const state = requireState(id)
    return state.isLiked === liked ? state : LiveVrInteractionRepository.toggleLike(id)
  },

  async fetchComments(_id: string): Promise<VrComment[]> {
    await pause(latency)
    return []
  },

  /** It is neither sent nor kept. */
  async submitComment(_id: string, text: string): Promise<VrComment> {
    await pause(latency)
    if (!text.trim()) throw new VrInteractionFailure('empty')
    return { author: '我', text: text.trim() }
  },
}

function requireState(id: string) {
  const state = states.current.get(id)
  if (!state) throw new VrInteractionFailure('notLoaded')
  return state
}

MineLikeRepository.registerOwner('vr', {
  // An item has no record before it is played or changed.
  adopt() {},
  liked: (id) => LiveVrInteractionRepository.stateOf(id)?.isLiked,
  setLiked(id, liked, listed) {
    LiveVrInteractionRepository.watch(id, { initialLiked: listed })
    return LiveVrInteractionRepository.setLiked(id, liked)
  },
})
