/*
 * Keeps one observable object per article and signed-in user, and changes it on behalf of the
 * rails. Likes and favourites live in shared stores that the object reads through getters, so a
 * change made elsewhere shows here too; the comment count and the follow mark are its own. A
 * single load at a time fills in what the server knows, and a load for another video cancels the
 * one before.
 */
import { observable, runInAction } from 'mobx'
import { text } from '../../../core/language.ts'
import { PerSignIn } from '../../../core/per-sign-in.ts'
import { toastUnlessExpired } from '../../../core/server/failures.ts'
import { favoriteKey, favorites } from '../../../personal/favorites/favorites.ts'
import { articleLikes } from '../../../personal/likes/article-likes.ts'
import { ArticleEngagementRepository } from '../../../personal/likes/engagement-repository.ts'
import { articleIdOf, type HomeVideoClip } from '../home-video-clip.ts'

/** A video's counts, and what the user has done with it. */
export interface HomeVideoSocial {
  readonly likeCount: number
  commentCount: number
  readonly favoriteCount: number
  readonly liked: boolean
  readonly favorited: boolean
  /** Only remembered: no service stands behind it. */
  following: boolean
  /**
   * Turns true only when a load came back with no part failed; until then each call of
   * ensureEngagement may ask again.
   */
  engagementLoaded: boolean
}

const socials = new PerSignIn(() => new Map<string, HomeVideoSocial>())
let load: { social: HomeVideoSocial; cancel: AbortController; done: Promise<void> } | undefined

const source = 'home-video'
const keyOf = (id: string) => favoriteKey({ kind: 'video', id })

/** What the rails show and change, for as long as the app runs. */
export const HomeVideoActions = {
  /** Observable; another one after a change of user. */
  of(clip: HomeVideoClip): HomeVideoSocial {
    const id = articleIdOf(clip)
    const known = socials.current.get(id)
    if (known) return known
    const social = observable({
      get likeCount() {
        // The clip's number stands in only while the store has none. A stored 0 is shown as 0,
        // which || would replace.
        return articleLikes.count(id) ?? clip.likes
      },
      commentCount: clip.comments,
      get favoriteCount() {
        return favorites.count(keyOf(id)) ?? clip.favorites
      },
      get liked() {
        return articleLikes.has(id)
      },
      get favorited() {
        return favorites.has(keyOf(id))
      },
      following: false,
      engagementLoaded: false,
    })
    socials.current.set(id, social)
    return social
  },

  /** Asks until all has been answered once, for one video at a time. Never fails. */
  async ensureEngagement(clip: HomeVideoClip) {
    // Named through HomeVideoActions and not this, because these methods are also passed around as
    // bare functions.
    const [social, id] = [HomeVideoActions.of(clip), articleIdOf(clip)]
    if (social.engagementLoaded) return
    articleLikes.offerCount(id, clip.likes)
    favorites.offerCount(keyOf(id), clip.favorites)
    // A second call for the same video joins the running request; a call for another video aborts
    // it and starts anew.
    if (load?.social !== social) {
      HomeVideoActions.cancelEngagement()
      const cancel = new AbortController()
      const done = ArticleEngagementRepository.load('video', id, cancel.signal)
        .then(({ discussCount, failed }) =>
          runInAction(() => {
            // Parts can fail singly: if the counts came but another part failed, the new comment
            // count is kept and the flag stays false.
            if (!failed.counts) social.commentCount = discussCount
            social.engagementLoaded = !Object.values(failed).includes(true)
          }),
        )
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
    return articleLikes.want({ id: articleIdOf(clip) }, !HomeVideoActions.of(clip).liked, {
      source,
      onFailure: () => toastUnlessExpired(text('点赞失败，请重试', "Couldn't like it. Please try again")),
    })
  },

  toggleFavorite(clip: HomeVideoClip) {
    const { title, cover, source: author, durationText: duration } = clip
    const item = { kind: 'video', id: articleIdOf(clip), title, cover, source: author, duration } as const
    return favorites.want(item, !HomeVideoActions.of(clip).favorited, {
      source,
      onFailure: () => toastUnlessExpired(text('收藏失败，请重试', "Couldn't save it. Please try again")),
    })
  },

  toggleFollow(clip: HomeVideoClip) {
    const social = HomeVideoActions.of(clip)
    social.following = !social.following
  },

  /** Comments are accepted, but neither sent nor kept. */
  addComment: (words: string) => words.trim() !== '',
}
