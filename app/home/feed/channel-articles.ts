import { reaction } from 'mobx'
import { editionText } from '../../core/home-edition.ts'
import { PagedList } from '../../core/paged-list.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { ArticleEngagementHub, type ArticleEngagement } from '../../personal/likes/engagement-hub.ts'
import { HomeChannelArticleQuery } from './channel-article-query.ts'
import type { HomeArticle } from './home-article.ts'
import { homeArticlesWithEngagement } from './home-article-engagement.ts'

/** The articles of one channel or column. It goes on with what they have shown before in this run of the app. */
export class ChannelArticles extends PagedList<HomeArticle> {
  #remember: () => () => void
  #stopRemembering?: () => void

  constructor(id: string, route = '') {
    const start = HomeChannelArticleQuery.peek(id, route)
    // Only the very first load may take a page that another list has asked for.
    let begun = start !== undefined
    super({
      start,
      fetch: (page) => {
        const refresh = page === 1 && begun
        begun = true
        return HomeChannelArticleQuery.fetch(page, id, { miSubIdRoute: route, refresh })
      },
      onKeptRows: () => QvToast.show(editionText('加载失败，请重试', "Couldn't load. Please try again")),
    })
    this.#remember = () =>
      reaction(
        () => this.progress,
        (progress) => progress && HomeChannelArticleQuery.remember(progress, id, route),
      )
  }

  onInit() {
    ArticleEngagementHub.listen(this.#engaged)
    this.#stopRemembering = this.#remember()
  }

  override onClose() {
    ArticleEngagementHub.unlisten(this.#engaged)
    this.#stopRemembering?.()
    super.onClose()
  }

  #engaged = (change: ArticleEngagement) => {
    this.items = homeArticlesWithEngagement(this.items ?? [], change) ?? this.items
  }
}
