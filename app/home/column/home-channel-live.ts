import { autorun, makeAutoObservable } from 'mobx'
import type { QvRequestFailure } from '../../core/server/failures.ts'
import type { Controller } from '../../core/registry.ts'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelReveal } from '../channels/channel-signals.ts'
import { ChannelArticles } from '../feed/channel-articles.ts'
import { ChannelBanners } from './channel-banners.ts'

/** What a column channel shows: a carousel and its articles, which first appear together. */
export class HomeChannelLive implements Controller {
  readonly banners: ChannelBanners
  readonly articles: ChannelArticles
  #channel: HomeChannel
  #started = false
  #stopTelling?: () => void

  /** What was seen earlier in this run of the app shows at once. */
  constructor(channel: HomeChannel) {
    const { catid, miSubIdRoute, miSubIdRouteLabel } = channel
    this.#channel = channel
    this.banners = new ChannelBanners(catid, miSubIdRouteLabel)
    this.articles = new ChannelArticles(catid, miSubIdRoute)
    makeAutoObservable(this)
  }

  onInit() {
    this.articles.onInit()
    const { catid } = this.#channel
    this.#stopTelling = autorun(() => HomeChannelReveal[this.screenShown ? 'show' : 'hold'](catid))
  }

  onClose() {
    this.#stopTelling?.()
    this.banners.drop()
    this.articles.onClose()
  }

  get screenShown() {
    return Boolean(this.banners.items && this.articles.items)
  }

  /** Why the first screen can't show, once both parts have ended. */
  get failure(): QvRequestFailure | undefined {
    const { banners, articles } = this
    const ended = [banners, articles].every(({ items, failure }) => items || failure)
    if (this.screenShown || !ended) return undefined
    return [banners.failure, articles.failure].includes('network') ? 'network' : 'data'
  }

  /** Loads what isn't known, once. */
  ensureLoaded() {
    if (this.#started) return
    this.#started = true
    if (!this.banners.items) void this.banners.load()
    void this.loadArticles(false)
  }

  /** What shows stays until its news arrives. */
  async refresh() {
    await Promise.all([this.banners.load(), this.loadArticles(true)])
    return this.articles.failure ? 'failed' : 'success'
  }

  /** Asks again for what failed only. */
  retryFailed() {
    if (this.banners.failure) void this.banners.load()
    if (this.articles.failure) void this.loadArticles(true)
  }

  private async loadArticles(refresh: boolean) {
    if (this.#channel.miSubIdRoute) return refresh ? this.articles.refresh() : this.articles.ensureLoaded()
    console.debug(`[HOME] 文章不请求 miSubIdRoute 为空 ${this.#channel.catname}`)
    this.articles.error = new Error('The channel has no article route')
  }
}
