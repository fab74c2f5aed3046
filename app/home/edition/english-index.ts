import { makeAutoObservable } from 'mobx'
import { fieldText } from '../../core/server/fields.ts'
import type { Controller } from '../../core/registry.ts'
import { pause } from '../../phone/waiting.ts'
import { homeChannelIdOk, type HomeChannel } from '../channels/channel-map.ts'
import { ChannelBanners } from '../column/channel-banners.ts'
import type { HomeContentKind } from '../../ui/status/content-status.tsx'
import { ChannelArticles } from '../feed/channel-articles.ts'
import { isEnglishIndex } from './english-channels.ts'

/** The newest articles of a channel on the English front page. */
export interface EnglishSection {
  channel: HomeChannel
  articles: ChannelArticles
}

/** How many milliseconds the page waits for what it begins with. */
const patience = 1500

/** The English front page: a carousel, then a section for each other channel. All load at once and fail alone. */
export class EnglishIndex implements Controller {
  readonly banners: ChannelBanners
  readonly sections: EnglishSection[]
  private waited = false
  #started = false

  constructor(index: HomeChannel, channels: HomeChannel[]) {
    this.banners = new ChannelBanners(index.catid, fieldText(index.sn) || fieldText(index.miSubIdRouteLabel))
    this.sections = channels
      .filter((channel) => !isEnglishIndex(channel))
      .map((channel) => ({ channel, articles: new ChannelArticles(channel.catid, channel.miSubIdRoute) }))
    makeAutoObservable(this, { sections: false })
  }

  onInit() {
    for (const { articles } of this.sections) articles.onInit()
  }

  onClose() {
    this.banners.drop()
    for (const { articles } of this.sections) articles.onClose()
  }

  get gate(): HomeContentKind | 'ready' {
    const parts = [this.banners, ...this.sections.map(({ articles }) => articles)]
    if (this.waited && parts.some(({ items }) => items?.length)) return 'ready'
    if (!parts.every(({ items, failure }) => items || failure)) return 'loading'
    const failures = parts.flatMap(({ failure }) => failure ?? [])
    if (!failures.length) return 'ready'
    return failures.includes('network') ? 'networkFailed' : 'dataFailed'
  }

  /** Loads what isn't known, once. The page opens with its head complete, unless that takes too long. */
  async ensureLoaded() {
    if (this.#started) return
    this.#started = true
    const carousel = this.banners.items ? undefined : this.banners.load()
    const [first] = this.sections.map((section) => loadSection(section, false))
    await Promise.race([Promise.all([carousel, first]), pause(patience)])
    this.waited = true
  }

  /** What shows stays until its news arrives. */
  async refresh() {
    await Promise.all([this.banners.load(), ...this.sections.map((section) => loadSection(section, true))])
  }

  /** Asks again for all that failed. */
  retryFailed = () => {
    if (this.banners.failure) void this.banners.load()
    for (const section of this.sections) if (section.articles.failure) void loadSection(section, true)
  }
}

async function loadSection({ channel, articles }: EnglishSection, refresh: boolean) {
  if (!homeChannelIdOk(channel.catid) && !channel.miSubIdRoute)
    articles.error = new Error('The channel has no articles')
  else await (refresh ? articles.refresh() : articles.ensureLoaded())
}
