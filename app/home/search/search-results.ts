/*
 * Keeps one paged list of hits in step with the keyword last searched for. search sets the keyword
 * and the list's filter together, then the list calls fetch with its filter and a page. When a
 * load fails over rows that were kept, reloadFailed decides whether they may stay.
 */
import { makeAutoObservable } from 'mobx'
import { PagedList } from '../../core/paged-list.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { tapToRetryText } from '../../ui/status/page-note.tsx'
import { HomeSearchArticlesRepository, type HomeSearchArticle } from './search-articles.ts'

/** The hits of the keyword that was searched for last. */
export class SearchResults implements Controller {
  keyword: string
  readonly hits: PagedList<HomeSearchArticle, string>
  #requests = new AbortController()

  constructor(keyword: string) {
    this.keyword = keyword.trim()
    this.hits = new PagedList({
      fetch: (page, word) => this.fetch(word, page),
      onKeptRows: () => this.reloadFailed(),
    })
    makeAutoObservable(this)
  }

  onInit() {
    void this.search(this.keyword)
  }

  onClose() {
    this.hits.onClose()
    this.#requests.abort()
  }

  /** The hits before stay until the new ones are there. */
  async search(keyword: string) {
    if (!keyword) return
    const { hits } = this
    this.keyword = hits.filter = keyword
    await (hits.items?.length ? hits.refresh() : hits.restart())
  }

  private fetch(keyword: string, page: number) {
    // Page 1 starts the list over, so it ends requests still on their way; later pages share its
    // signal.
    if (page === 1) {
      this.#requests.abort()
      this.#requests = new AbortController()
    }
    return HomeSearchArticlesRepository.fetch(keyword, page, this.#requests.signal)
  }

  /** Another word's hits would pass for this one's. */
  private reloadFailed() {
    const { hits, keyword } = this
    // After a failed pull both words agree and the rows stay; after a failed new word,
    // loadedFilter is still the former one.
    if (hits.items?.length && hits.loadedFilter === keyword) return QvToast.show(tapToRetryText())
    hits.items = undefined
    hits.hasMore = false
  }
}
