import { ArticleEngagementHub, type ArticleEngagement } from '../../personal/likes/engagement-hub.ts'
import { HomeChannelArticleQuery } from './channel-article-query.ts'
import { ChannelList } from './channel-list.ts'
import type { HomeArticle } from './home-article.ts'
import { homeArticlesWithEngagement } from './home-article-engagement.ts'

/** The articles of one channel or column, with what the user does on their pages. */
export class ChannelArticles extends ChannelList<HomeArticle> {
  constructor(id: string, route = '') {
    super(HomeChannelArticleQuery, id, route)
  }

  override onInit() {
    ArticleEngagementHub.listen(this.#engaged)
    super.onInit()
  }

  override onClose() {
    ArticleEngagementHub.unlisten(this.#engaged)
    super.onClose()
  }

  #engaged = (change: ArticleEngagement) => {
    this.items = homeArticlesWithEngagement(this.items ?? [], change) ?? this.items
  }
}
