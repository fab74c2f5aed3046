/*
 * Keeps the public list, its category chips and its search field in step. Typing and chips both
 * end in a request of the paged list, whose filter holds what the rows were asked with, while the
 * keyword is also kept here. Categories load apart from the rows and are tried again with them.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { PagedList } from '../../core/paged-list.ts'
import type { Controller } from '../../core/registry.ts'
import { TypedSearch } from '../../core/typed-search.ts'
import { onRetry, toastLoadFailure } from '../posts/post-list.ts'
import { openTipDetail, type TipPlace } from './open-tip.ts'
import type { TipReport, TipReportCategory } from './tip-report.ts'
import { allTips, TipReportRepository } from './tip-repository.ts'

/** The public tips, by category and by search. */
export class TipChannel implements Controller {
  readonly tips = new PagedList<TipReport, { categoryId: string; keyword: string }>({
    fetch: (page, { categoryId, keyword }) => TipReportRepository.fetchReports(categoryId, keyword, page),
    filter: { categoryId: allTips.id, keyword: '' },
    onKeptRows: toastLoadFailure,
  })
  categories: TipReportCategory[] = []
  readonly search = new TypedSearch((keyword) => {
    this.#keyword = keyword
    void this.refresh()
  })
  /** The last search. Unlike the chip it outlasts a failure, as it still stands in the field. */
  #keyword = ''
  /**
   * Set by onInit and called by onClose, which may also run without it.
   */
  #stopRetrying?: () => void

  constructor() {
    makeAutoObservable(this, { tips: false, search: false, categories: observableRef })
  }

  onInit() {
    void this.loadCategories()
    // A single category is just the entry for all tips, so up to one counts as not loaded.
    this.#stopRetrying = onRetry(this.tips, () => this.categories.length > 1 || this.loadCategories())
  }

  onClose() {
    this.#stopRetrying?.()
    // A search still waiting for its pause would otherwise start after the close.
    this.search.cancel()
    this.tips.onClose()
  }

  async choose(categoryId: string) {
    // Tapping the chosen chip again asks for nothing.
    if (categoryId !== this.tips.filter.categoryId)
      await this.tips.setFilter({ categoryId, keyword: this.#keyword })
  }

  refresh = () => {
    const { tips } = this
    // Set only when it differs, so a plain refresh leaves the filter object alone.
    if (tips.filter.keyword !== this.#keyword) tips.filter = { ...tips.filter, keyword: this.#keyword }
    return tips.refresh()
  }

  open = async ({ id }: TipReport, place?: TipPlace) => {
    await openTipDetail(id, place)
    const copy = TipReportRepository.peek(id)
    // Looked up after the wait, as the rows may have changed meanwhile.
    const listed = this.tips.items?.find((tip) => tip.id === id)
    if (copy && listed && (copy.viewCount !== listed.viewCount || copy.commentCount !== listed.commentCount))
      this.tips.items = this.tips.items?.map((tip) => (tip === listed ? copy : tip))
  }

  private async loadCategories() {
    // A failure yields one entry: it fills an empty list but cannot replace four loaded ones.
    const found = await TipReportRepository.fetchCategories().catch(() => [allTips])
    // The failure of an earlier try may come last.
    if (found.length > this.categories.length) this.categories = found
  }
}
