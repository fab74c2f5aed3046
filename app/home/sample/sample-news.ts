/*
 * Holds what one sample channel shows. The constructor fills headlines, banners, flashes and
 * activities at once by channel id, while articles arrive by page through a PagedList. showBanner
 * moves the index that cover reads.
 */
import { makeAutoObservable } from 'mobx'
import { PagedList } from '../../core/paged-list.ts'
import { HomeFeedMock } from './home-feed-mock.ts'
import { HomeFeedRepository } from './home-feed-repository.ts'

/** A news channel that no server fills. */
export class SampleNews {
  bannerIndex = 0
  readonly articles
  readonly headlines
  readonly banners
  readonly flashes
  readonly activities

  constructor(channelId: string) {
    this.articles = new PagedList({ fetch: (page) => HomeFeedRepository.loadArticles(channelId, page === 1) })
    this.headlines = { items: HomeFeedMock.headlines(channelId) }
    this.banners = { items: HomeFeedMock.banners(channelId) }
    this.flashes = HomeFeedMock.flashes(channelId)
    this.activities = HomeFeedMock.activities(channelId)
    // headlines and banners are filled once and stay plain, so it is bannerIndex that makes cover
    // change.
    makeAutoObservable(this, { headlines: false, banners: false })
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
}
