import { makeAutoObservable, observableRef } from 'mobx'
import type { TopicArguments } from '../../content/open-topic.ts'
import { ArticleShareLinks } from '../../content/share/article-share-links.ts'
import { Latest } from '../../core/latest.ts'
import type { QvLoadResult } from '../../core/paged-list.ts'
import type { Controller } from '../../core/registry.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import type { HomeArticle } from '../feed/home-article.ts'
import { HomeTopicDetailQuery, type HomeTopicSectionInfo } from './topic-detail-query.ts'

const sectionsAtOnce = 3

/** A section with its first articles. It loads and fails by itself. */
export class SectionFeed implements HomeTopicSectionInfo {
  readonly sectionId: string
  name = ''
  /** Nothing before the first answer. */
  articles?: HomeArticle[] = undefined
  hasMore = false
  failed = false
  #load = new Latest()

  constructor(sectionId: string) {
    this.sectionId = sectionId
    makeAutoObservable(this, { articles: observableRef })
  }

  async load(refresh: boolean) {
    this.failed = false
    try {
      const page = await this.#load.run(HomeTopicDetailQuery.fetchArticles(this.sectionId, refresh))
      if (!page) return
      this.articles = page.items
      this.hasMore = page.hasMore
      this.failed = false
    } catch (error) {
      console.debug(`[HOME] 专题文章失败 sectionId=${this.sectionId} ${error}`)
      this.failed = true
    }
  }
}

/** All that a topic's page shows. It begins with what the opener knew, and what has loaded stays. */
export class HomeTopicDetail implements Controller {
  title: string
  cover: string
  desc: string
  /** Nothing before the first answer. */
  sections?: SectionFeed[] = undefined
  /** The last load didn't get as far as the sections' articles. */
  failed = false
  #id: string
  #ownLink = ''
  #load = new Latest()
  /** The sections whose turn hasn't come yet. */
  #queue: SectionFeed[] = []

  constructor({ subId, title, cover, desc }: TopicArguments) {
    this.#id = subId
    this.title = title
    this.cover = cover
    this.desc = desc
    makeAutoObservable(this)
  }

  onInit() {
    void this.load(false)
  }

  onClose() {
    this.#load.drop()
    this.#queue.length = 0
  }

  get shareUrl() {
    const configured = ArticleShareLinks.joinConfiguredId(AppRuntimeConfig.get('topic_h5_url'), this.#id)
    return configured ?? (this.#ownLink || undefined)
  }

  refresh = () => this.load(true)

  private async load(refresh: boolean): Promise<QvLoadResult> {
    this.#queue.length = 0
    this.failed = false
    try {
      const found = await this.loadOutline(refresh)
      return found ? await this.loadArticles(found, refresh) : 'failed'
    } catch (error) {
      console.debug(`[HOME] 专题详情失败 ${error}`)
      this.failed = true
      // This load has taken the place of the one that they were waiting for.
      for (const section of this.sections ?? []) section.failed ||= !section.articles
      return 'failed'
    }
  }

  /** The topic, then its sections; nothing when a newer load has taken over. */
  private async loadOutline(refresh: boolean) {
    const detail = await this.#load.run(HomeTopicDetailQuery.fetchDetail(this.#id, refresh))
    if (!detail) return undefined
    this.title = detail.name || detail.shortName || this.title
    this.cover = detail.cover || this.cover
    this.desc = detail.intro || this.desc
    this.#ownLink = detail.shareUrl
    if (!homeChannelIdOk(detail.subjectId)) return []
    return this.#load.run(HomeTopicDetailQuery.fetchSections(detail.subjectId, refresh))
  }

  private async loadArticles(found: HomeTopicSectionInfo[], refresh: boolean) {
    const sections = found.map(({ sectionId, name }) => {
      const known = this.sections?.find((section) => section.sectionId === sectionId)
      return Object.assign(known ?? new SectionFeed(sectionId), { name })
    })
    this.sections = sections
    const queue = (this.#queue = [...sections])
    const work = async () => {
      while (queue.length) await queue.shift()!.load(refresh)
    }
    await Promise.all(Array.from({ length: sectionsAtOnce }, work))
    return sections.some(({ failed }) => failed) ? 'failed' : 'success'
  }
}
