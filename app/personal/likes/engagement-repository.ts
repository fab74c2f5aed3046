/*
 * Gathers what an article's page shows about likes and favourites: the public counts and the
 * user's own two marks. `load` sends the three questions side by side and lets each fail alone, so
 * one broken answer doesn't cost the others. What arrived is told to the shared `articleLikes` and
 * `favorites` marks before the result is returned. Unanswered parts become zero or false there,
 * with `failed` saying which.
 */
import { fieldNumber } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { favoriteTypes, type FavoriteKind } from '../favorites/favorite-record.ts'
import { FavoriteRepository } from '../favorites/favorite-repository.ts'
import { favoriteKey, favorites } from '../favorites/favorites.ts'
import { isCancellation } from '../operation-failure.ts'
import { ArticlesApproveRepository } from './approve-repository.ts'
import { articleLikes } from './article-likes.ts'

export interface ArticleSynthesisCounts {
  discussCount: number
  praiseCount: number
  favoriteCount: number
}

/** An item's counts, and what the signed-in user did with it. */
export interface ArticleEngagementData {
  discussCount: number
  likeCount: number
  favoriteCount: number
  liked: boolean
  favorited: boolean
  /** The parts that got no answer. They read as zero or false: keep what you knew of those. */
  failed: { counts: boolean; liked: boolean; favorited: boolean }
}

export const ArticleEngagementRepository = {
  /** Asks for everything at once, and tells the user's likes and favourites. Fails only when cancelled. */
  async load(kind: FavoriteKind, id: string, cancelToken?: AbortSignal): Promise<ArticleEngagementData> {
    // Both readers are taken before the first request starts and called only when all three
    // questions are settled; a cancelled load tells them nothing.
    const [tellLikes, tellFavorites] = [articleLikes.reader(), favorites.reader()]
    // Each request has its own catch, as a single rejection would otherwise make `Promise.all`
    // drop the other answers.
    const [counts, liked, favorited] = await Promise.all([
      ArticleEngagementRepository.fetchSynthesis(id, cancelToken).catch(noAnswer),
      ArticlesApproveRepository.checkLiked(id, cancelToken).catch(noAnswer),
      FavoriteRepository.askFavorite(id, favoriteTypes[kind], cancelToken).catch(noAnswer),
    ])
    // An unanswered part is passed on as undefined, not as the zero or false returned below, so
    // silence isn't told as "not liked".
    tellLikes(id.trim(), { on: liked, count: counts?.praiseCount })
    tellFavorites(favoriteKey({ kind, id }), { on: favorited, count: counts?.favoriteCount })
    return {
      discussCount: counts?.discussCount ?? 0,
      likeCount: counts?.praiseCount ?? 0,
      favoriteCount: counts?.favoriteCount ?? 0,
      liked: liked ?? false,
      favorited: favorited ?? false,
      failed: { counts: !counts, liked: liked === undefined, favorited: favorited === undefined },
    }
  },

  async fetchSynthesis(id: string, cancelToken?: AbortSignal): Promise<ArticleSynthesisCounts> {
    const path = `/vrk-web/tv_news/get_synthesis_data/${encodeURIComponent(id.trim())}`
    // A blank id sends nothing and yields zeros, which `load` takes for an answer: `failed.counts`
    // stays false.
    const answer = id.trim() ? await QvHttp.get(path, { cancelToken }) : {}
    return {
      // The server's own spelling comes first.
      discussCount: fieldNumber(answer.dicussCount) ?? fieldNumber(answer.discussCount) ?? 0,
      praiseCount: fieldNumber(answer.praiseCount) ?? 0,
      favoriteCount: fieldNumber(answer.favouriteCount) ?? fieldNumber(answer.favoriteCount) ?? 0,
    }
  },
}

/**
 * Undefined marks the missing part for `load`. A cancellation is thrown again and so ends the
 * whole load.
 */
function noAnswer(error: unknown) {
  if (isCancellation(error)) throw error
  return undefined
}
