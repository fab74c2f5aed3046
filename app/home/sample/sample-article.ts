/*
 * Completes six known fields to a full article with neutral values. `raw` repeats them under the
 * server's field names, for views that take the raw record.
 */
import type { HomeArticle } from '../feed/home-article.ts'

type Known = Pick<HomeArticle, 'id' | 'title' | 'cover' | 'source' | 'time' | 'viewCount'>

/** An article that no server knows. */
export const sampleArticle = (known: Known): HomeArticle => ({
  showViewCount: true,
  subId: '',
  webUrl: '',
  likeCount: 0,
  liked: false,
  collected: false,
  raw: {
    miId: known.id,
    miLtitle: known.title,
    miCover: known.cover,
    miOrigin: known.source,
    pubDate: known.time,
    miViewCnt: known.viewCount,
  },
  ...known,
})
