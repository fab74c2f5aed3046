import { makeAutoObservable, observableRef } from 'mobx'
import type { QvLoadResult } from '../../ui/refresh-list/refresh-controller.ts'
import type { HomeArticle } from '../feed/home-article.ts'
import { HomeFeedMock } from './home-feed-mock.ts'
import { HomeFeedRepository } from './home-feed-repository.ts'

/** A news channel that no server fills. */
export class SampleNews {
  items?: HomeArticle[]
  hasMore = false
  bannerIndex = 0
  readonly headlines
  readonly banners
  readonly flashes
  readonly activities
  #id: string

  constructor(channelId: string) {
    this.#id = channelId
    this.headlines = { items: HomeFeedMock.headlines(channelId) }
    this.banners = { items: HomeFeedMock.banners(channelId) }
    this.flashes = HomeFeedMock.flashes(channelId)
    this.activities = HomeFeedMock.activities(channelId)
    makeAutoObservable(this, { items: observableRef, headlines: false, banners: false })
  }

  get head() {
    return { hasHeadlines: true, headlineCount: this.headlines.items.length, hasBanners: true }
  }

  get cover() {
    return this.banners.items[this.bannerIndex]?.image ?? ''
  }

  showBanner = (index: number) => {
    this.bannerIndex = index
  }

  async load() {
    const { items, hasMore } = await HomeFeedRepository.loadArticles(this.#id, true)
    this.items = items
    this.hasMore = hasMore
  }

  loadMore = async (): Promise<QvLoadResult> => {
    const { items, hasMore } = await HomeFeedRepository.loadArticles(this.#id, false)
    this.items = [...(this.items ?? []), ...items]
    this.hasMore = hasMore
    return hasMore ? 'success' : 'noMore'
  }
}
