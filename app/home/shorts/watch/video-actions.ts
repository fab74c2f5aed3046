import { observable, runInAction } from 'mobx'
import { text } from '../../../core/language.ts'
import { optimisticToggle } from '../../../core/optimistic-toggle.ts'
import { PerSignIn } from '../../../core/per-sign-in.ts'
import { toastUnlessExpired } from '../../../core/server/failures.ts'
import { FavoriteRepository } from '../../../personal/favorites/favorite-repository.ts'
import { ArticlesApproveRepository } from '../../../personal/likes/approve-repository.ts'
import { ArticleEngagementHub } from '../../../personal/likes/engagement-hub.ts'
import {
  ArticleEngagementRepository,
  type ArticleEngagementData,
} from '../../../personal/likes/engagement-repository.ts'
import { articleIdOf, type HomeVideoClip } from '../home-video-clip.ts'

/** A video's counts, and what the user has done with it. */
export interface HomeVideoSocial {
  likeCount: number
  commentCount: number
  favoriteCount: number
  liked: boolean
  favorited: boolean
  /** Only remembered: no service stands behind it. */
  following: boolean
  engagementLoaded: boolean
  /** The user has tapped, so what the server told before no longer counts. */
  likeChanged: boolean
  favoriteChanged: boolean
}

const socials = new PerSignIn(() => new Map<string, HomeVideoSocial>())
/** The newest record of each video, whoever's it was: the next user begins with its counts. */
const newest = new Map<string, HomeVideoSocial>()
let load: { social: HomeVideoSocial; cancel: AbortController; done: Promise<void> } | undefined

/** What the rails show and change, for as long as the app runs. */
export const HomeVideoActions = {
  /** Observable; another one after a change of user. */
  of(clip: HomeVideoClip): HomeVideoSocial {
    const id = articleIdOf(clip)
    const known = socials.current.get(id)
    if (known) return known
    const before = newest.get(id)
    const social = observable({
      likeCount: before?.likeCount ?? clip.likes,
      commentCount: before?.commentCount ?? clip.comments,
      favoriteCount: before?.favoriteCount ?? clip.favorites,
      liked: false,
      favorited: false,
      following: false,
      engagementLoaded: false,
      likeChanged: false,
      favoriteChanged: false,
    })
    socials.current.set(id, social)
    newest.set(id, social)
    return social
  },

  /** Asks until all has been answered once, for one video at a time. Never fails. */
  async ensureEngagement(clip: HomeVideoClip) {
    const social = HomeVideoActions.of(clip)
    if (social.engagementLoaded) return
    if (load?.social !== social) {
      HomeVideoActions.cancelEngagement()
      const cancel = new AbortController()
      const done = ArticleEngagementRepository.load('video', articleIdOf(clip), cancel.signal)
        .then((found) => void (cancel.signal.aborted || runInAction(() => takeIn(social, found))))
        .catch(() => {})
        .finally(() => load?.cancel === cancel && (load = undefined))
      load = { social, cancel, done }
    }
    await load.done
  },

  cancelEngagement() {
    load?.cancel.abort()
    load = undefined
  },

  toggleLike(clip: HomeVideoClip) {
    const social = HomeVideoActions.of(clip)
    const { liked, likeCount } = social
    social.likeChanged = true
    return optimisticToggle(social, {
      change: { liked: !liked, likeCount: counted(likeCount, !liked) },
      send: async () => void (await ArticlesApproveRepository.toggle({ id: articleIdOf(clip), liked })),
      onFailure: () => toastUnlessExpired(text('点赞失败，请重试', "Couldn't like it. Please try again")),
    })
  },

  toggleFavorite(clip: HomeVideoClip) {
    const social = HomeVideoActions.of(clip)
    const { favorited, favoriteCount } = social
    const { title, cover, source, durationText: duration } = clip
    const item = { id: articleIdOf(clip), title, cover, source, duration }
    social.favoriteChanged = true
    return optimisticToggle(social, {
      change: { favorited: !favorited, favoriteCount: counted(favoriteCount, !favorited) },
      send: async () => void (await FavoriteRepository.toggle({ ...item, kind: 'video', favorited })),
      onFailure: () => toastUnlessExpired(text('收藏失败，请重试', "Couldn't save it. Please try again")),
    })
  },

  /** The list of favourites has let it go. */
  alignUnfavorited(id: string) {
    const social = socials.current.get(id)
    if (!social?.favorited) return
    social.favorited = false
    social.favoriteCount = counted(social.favoriteCount, false)
  },

  toggleFollow(clip: HomeVideoClip) {
    const social = HomeVideoActions.of(clip)
    social.following = !social.following
  },

  /** Comments are accepted, but neither sent nor kept. */
  addComment: (words: string) => words.trim() !== '',
}

/** The same film may also have been liked on its article's page. */
ArticleEngagementHub.listen(({ id, liked }) => {
  const social = socials.current.get(id)
  if (!social || social.liked === liked) return
  social.liked = liked
  social.likeCount = counted(social.likeCount, liked)
})

const counted = (count: number, isIn: boolean) => Math.max(count + (isIn ? 1 : -1), 0)

/** What got no answer stays as it was. */
function takeIn(social: HomeVideoSocial, found: ArticleEngagementData) {
  const { failed } = found
  if (!failed.counts) social.commentCount = found.discussCount
  if (!social.likeChanged) {
    if (!failed.counts) social.likeCount = found.likeCount
    if (!failed.liked) social.liked = found.liked
  }
  if (!social.favoriteChanged) {
    if (!failed.counts) social.favoriteCount = found.favoriteCount
    if (!failed.favorited) social.favorited = found.favorited
  }
  social.engagementLoaded = !Object.values(failed).includes(true)
}
