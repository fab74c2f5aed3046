import { pause } from '../../phone/waiting.ts'
import type { HomeArticle } from '../feed/home-article.ts'
import { HomeFeedMock } from './home-feed-mock.ts'

const pageSize = 4
/** How many articles of a channel were handed out, for as long as the app runs. */
const served = new Map<string, number>()

export const HomeFeedRepository = {
  /** The next sample articles; they take a moment, like a server's. */
  async loadArticles(
    channelId: string,
    refresh: boolean,
  ): Promise<{ items: HomeArticle[]; hasMore: boolean }> {
    await pause(280)
    const start = refresh ? 0 : (served.get(channelId) ?? 0)
    const all = HomeFeedMock.articlesOf(channelId)
    const end = Math.min(start + pageSize, all.length)
    served.set(channelId, end)
    return { items: all.slice(start, end), hasMore: end < all.length }
  },
}
