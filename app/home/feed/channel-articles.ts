import { makeAutoObservable, observableRef } from 'mobx'
import { ArticleEngagementHub, type ArticleEngagement } from '../../personal/article-engagement.ts'
import { classifyRequestFailure, type QvRequestFailure } from '../../core/server/failures.ts'
import { Latest } from '../../core/latest.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { QvLoadResult } from '../../ui/refresh-list/refresh-controller.ts'
import { editionText } from '../../core/home-edition.ts'
import { appendHomeChannelArticles, HomeChannelArticleQuery } from './channel-article-query.ts'
import type { HomeArticle } from './home-article.ts'
import { homeArticlesWithEngagement } from './home-article-engagement.ts'

/** The articles of one channel or column, page by page. What has loaded stays, whatever fails later. */
export class ChannelArticles implements Controller {
  /** Nothing before the first answer. */
  items?: HomeArticle[]
  hasMore = false
  /** Why the last load of the first page failed. */
  failure?: QvRequestFailure
  #id: string
  #route: string
  #page = 1
  #renewing = false
  #firstPage = new Latest()
  #nextPage = new Latest()

  /** Goes on with what this channel has shown before in this run of the app. */
  constructor(id: string, route = '') {
    this.#id = id
    this.#route = route
    const before = HomeChannelArticleQuery.peek(id, route)
    if (before) {
      this.items = before.items
      this.hasMore = before.hasMore
      this.#page = before.page
    }
    makeAutoObservable(this, { items: observableRef })
  }

  onInit() {
    ArticleEngagementHub.listen(this.engaged)
  }

  onClose() {
    ArticleEngagementHub.unlisten(this.engaged)
    this.#firstPage.drop()
    this.#nextPage.drop()
  }

  async ensureLoaded() {
    if (!this.items) await this.load(false)
  }

  /** Loads the first page; with `refresh` also when it is known. */
  async load(refresh: boolean) {
    this.failure = undefined
    this.#renewing = true
    try {
      const found = await this.#firstPage.run(this.ask(1, refresh))
      if (!found) return
      this.#renewing = false
      this.#nextPage.drop()
      this.take(found.items, 1, found.hasMore)
    } catch (error) {
      console.debug(`[HOME] 文章失败 ${this.#id} ${error}`)
      this.#renewing = false
      this.failure = classifyRequestFailure(error) ?? 'data'
      if (this.items) QvToast.show(editionText('加载失败，请重试', "Couldn't load. Please try again"))
    }
  }

  /**
   * Fails when the request does: the list then offers to try again.
   * Nothing is asked for while a new first page is on its way.
   */
  loadMore = async (): Promise<QvLoadResult> => {
    if (this.#renewing || !this.hasMore) return this.hasMore ? 'success' : 'noMore'
    const shown = this.items?.length
    // News at the server's top push known articles onto the next pages, which then add nothing here.
    for (let tries = 0; tries < 5 && this.items?.length === shown; tries++) {
      const page = this.#page + 1
      const found = await this.#nextPage.run(this.ask(page, false))
      if (!found) return 'success'
      this.take(appendHomeChannelArticles(this.items ?? [], found.items), page, found.hasMore)
      if (!found.hasMore) return 'noMore'
    }
    return 'success'
  }

  private ask(page: number, refresh: boolean) {
    return HomeChannelArticleQuery.fetch(page, this.#id, { miSubIdRoute: this.#route, refresh })
  }

  private take(items: HomeArticle[], page: number, hasMore: boolean) {
    this.items = items
    this.hasMore = hasMore
    this.#page = page
    HomeChannelArticleQuery.remember({ items, page, hasMore }, this.#id, this.#route)
  }

  private engaged = (change: ArticleEngagement) => {
    const changed = homeArticlesWithEngagement(this.items ?? [], change)
    if (changed) this.take(changed, this.#page, this.hasMore)
  }
}
