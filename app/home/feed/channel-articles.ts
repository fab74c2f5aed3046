import { HomeChannelArticleQuery } from './channel-article-query.ts'
import { ChannelList } from './channel-list.ts'
import type { HomeArticle } from './home-article.ts'
import { homeArticlesWithEngagement } from './home-article-engagement.ts'

/** The articles of one channel, column or section of a topic, with what the user does on their pages. */
export class ChannelArticles extends ChannelList<HomeArticle> {
  constructor(id: string, route = '', { query = HomeChannelArticleQuery, quiet = false } = {}) {
    super(query, id, route, { quiet, withEngagement: homeArticlesWithEngagement })
  }
}
