import { autorun, makeAutoObservable, observableRef } from 'mobx'
import { classifyRequestFailure, type QvRequestFailure } from '../../core/failures.ts'
import { Latest } from '../../core/latest.ts'
import type { Controller } from '../../core/registry.ts'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelReveal } from '../channels/channel-signals.ts'
import { ChannelArticles } from '../feed/channel-articles.ts'
import type { HomeBanner } from '../feed/home-banner.ts'
import { HomePortCarousel } from './column-carousel.ts'

/** What a column channel shows: a carousel and its articles, which first appear together. */
export class HomeChannelLive implements Controller {
  /** Nothing before the first answer. */
  banners?: HomeBanner[]
  /** Why the last load of the carousel failed. */
  bannersFailure?: QvRequestFailure
  readonly articles: ChannelArticles
  #channel: HomeChannel
  #started = false
  #bannerLoad = new Latest()
  #stopTelling?: () => void

  /** What was seen earlier in this run of the app shows at once. */
  constructor(channel: HomeChannel) {
    const { catid, miSubIdRoute, miSubIdRouteLabel } = channel
    this.#channel = channel
    this.articles = new ChannelArticles(catid, miSubIdRoute)
    this.banners = miSubIdRouteLabel ? HomePortCarousel.peek(catid, miSubIdRouteLabel) : []
    makeAutoObservable(this, { banners: observableRef })
  }

  onInit() {
    this.articles.onInit()
    const { catid } = this.#channel
    this.#stopTelling = autorun(() => HomeChannelReveal[this.screenShown ? 'show' : 'hold'](catid))
  }

  onClose() {
    this.#stopTelling?.()
    this.#bannerLoad.drop()
    this.articles.onClose()
  }

  get screenShown() {
    return Boolean(this.banners && this.articles.items)
  }

  /** Why the first screen can't show, once both parts have ended. */
  get failure(): QvRequestFailure | undefined {
    const { banners, bannersFailure, articles } = this
    const ended = (banners || bannersFailure) && (articles.items || articles.failure)
    if (this.screenShown || !ended) return undefined
    return [bannersFailure, articles.failure].includes('network') ? 'network' : 'data'
  }

  /** Loads what isn't known, once. */
  ensureLoaded() {
    if (this.#started) return
    this.#started = true
    if (!this.banners) void this.loadBanners()
    void this.loadArticles(false)
  }

  /** What shows stays until its news arrives. */
  async refresh() {
    await Promise.all([this.loadBanners(), this.loadArticles(true)])
  }

  /** Asks again for what failed only. */
  retryFailed() {
    if (this.bannersFailure) void this.loadBanners()
    if (this.articles.failure) void this.loadArticles(true)
  }

  async loadBanners() {
    const { catid, miSubIdRouteLabel } = this.#channel
    if (!miSubIdRouteLabel) return
    this.bannersFailure = undefined
    try {
      const load = HomePortCarousel.load(catid, miSubIdRouteLabel)
      this.banners = (await this.#bannerLoad.run(load)) ?? this.banners
    } catch (error) {
      this.bannersFailure = classifyRequestFailure(error) ?? 'data'
    }
  }

  private async loadArticles(refresh: boolean) {
    if (this.#channel.miSubIdRoute) return refresh ? this.articles.load(true) : this.articles.ensureLoaded()
    console.debug(`[HOME] 文章不请求 miSubIdRoute 为空 ${this.#channel.catname}`)
    this.articles.failure = 'data'
  }
}
