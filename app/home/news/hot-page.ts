import { makeAutoObservable } from 'mobx'
import { ArticleService } from '../../content/article-service.ts'
import { mockHomeFlashCards } from '../../content/flash-cards.ts'
import type { Controller } from '../../core/registry.ts'
import { pause } from '../../phone/waiting.ts'
import { ServiceRecommendApps } from '../../services/recommended-apps.ts'
import { SelvoraHaoRepository } from '../creators/store/repository.ts'
import type { HomeNewsHeadExtent } from '../backdrop/news-backdrop.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import { ChannelArticles } from '../feed/channel-articles.ts'
import { HotBlock } from './hot-block.ts'
import { HomeHotFeed } from './hot-feed.ts'
import { hotRows } from './hot-rows.ts'
import { homeHotMixin } from './index-mixin.ts'
import { HomeLeaderAlbums } from './leader-albums.ts'

const patience = 1000

/** All that the hot page shows: the articles, and blocks that come and fail each by itself. */
export class HotPage implements Controller {
  readonly headlines = new HotBlock('app_index_toutiao', HomeHotFeed.headlines)
  readonly banners = new HotBlock('app_banner_index', HomeHotFeed.banners)
  readonly flashes = new HotBlock('app_index_kuaixun', HomeHotFeed.flashes)
  readonly leaders = new HotBlock('app_index_person', async (again) =>
    again ? HomeLeaderAlbums.load() : (HomeLeaderAlbums.peek() ?? HomeLeaderAlbums.load()),
  )
  readonly services = new HotBlock('服务快捷入口', async () => this.askForServices())
  readonly ads = new HotBlock('广告', HomeHotFeed.carouselAds)
  readonly editorPicks = new HotBlock('app_index_jingxuan', HomeHotFeed.editorPicks)
  readonly topics = new HotBlock('app_topic_list', HomeHotFeed.topics)
  readonly creators = new HotBlock('Selvora号推荐', () => SelvoraHaoRepository.fetchWorthFollowing())
  readonly flashCards = new HotBlock(
    'app_index_shanka',
    async () => this.askForFlashCards(),
    mockHomeFlashCards,
  )
  /** The flash cards are articles of another block: they open as such, not in the reader. */
  flashCardsAreArticles = false

  readonly articles: ChannelArticles
  /** The picture of the banner on screen. */
  cover = ''
  #started = false

  constructor({ catid, miSubIdRoute }: HomeChannel) {
    this.articles = new ChannelArticles(catid, miSubIdRoute)
    makeAutoObservable(this)
  }

  onInit() {
    this.articles.onInit()
  }

  onClose() {
    this.articles.onClose()
    for (const block of this.blocks) block.drop()
  }

  private get blocks() {
    const { headlines, banners, flashes, leaders, services, ads, editorPicks, topics, flashCards } = this
    return [
      headlines,
      banners,
      flashes,
      leaders,
      services,
      ads,
      editorPicks,
      flashCards,
      topics,
      this.creators,
    ]
  }

  /** The first page of articles is on its way. */
  get waiting() {
    return !this.articles.items && !this.articles.failure
  }

  get failed() {
    return Boolean(this.articles.failure) && !this.articles.items?.length
  }

  /** Nothing can be shown yet. */
  get loading() {
    if (this.failed || this.articles.items?.length) return false
    const head = [this.headlines, this.banners, this.flashes, this.leaders]
    if (head.some(({ items }) => items?.length)) return false
    return this.waiting || head.some(({ items }) => !items)
  }

  /** Everything has answered, and nobody has anything. */
  get empty() {
    const { waiting, failed, articles, headlines, banners, flashes, leaders } = this
    return (
      !waiting &&
      !failed &&
      !articles.items?.length &&
      [headlines, banners, flashes, leaders].every(({ isEmpty }) => isEmpty)
    )
  }

  get mixin() {
    return homeHotMixin()
  }

  get rows() {
    return hotRows(this.articles.items ?? [], this.mixin)
  }

  /** How far the backdrop has to reach. */
  get head(): HomeNewsHeadExtent {
    return {
      hasHeadlines: !this.headlines.isEmpty,
      headlineCount: this.headlines.items?.length ?? 0,
      hasBanners: !this.banners.isEmpty,
    }
  }

  showBanner(index: number) {
    this.cover = this.banners.items?.[index]?.image ?? ''
  }

  start() {
    if (this.#started) return
    this.#started = true
    void this.refresh(false)
  }

  /** Ends with the articles; the blocks may take a little longer. What shows stays until its own news arrives. */
  async refresh(again = true) {
    // They come first: a browser asks a server for six things at once, and slow blocks would hold them up.
    const articles = this.articles.refresh()
    const blocks = Promise.all(this.blocks.map((block) => block.load(again)))
    const result = await articles
    await Promise.race([blocks, pause(patience)])
    return result
  }

  /** Remembered services show at once. */
  private async askForServices() {
    const known = ServiceRecommendApps.top()
    if (known.length) this.services.items = known
    await ServiceRecommendApps.load()
    return ServiceRecommendApps.top()
  }

  private async askForFlashCards() {
    const cards = await HomeHotFeed.flashCards()
    const shown = cards.length ? cards : await ArticleService.fetchHomeFlashCards()
    this.flashCardsAreArticles = !cards.length && shown !== mockHomeFlashCards
    return shown
  }

  onUserChange() {
    if (!this.#started) return
    void this.leaders.load(true)
    void this.creators.load(true)
  }
}
