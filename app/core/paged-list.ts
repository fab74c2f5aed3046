import { action, computed, makeObservable, observable, observableRef } from 'mobx'
import { Latest } from './latest.ts'
import type { Controller } from './registry.ts'
import { painted } from '../phone/waiting.ts'
import { classifyRequestFailure, type QvRequestFailure } from './server/failures.ts'

export type QvLoadResult = 'success' | 'noMore' | 'failed'

export interface ListPage<Row> {
  items: Row[]
  /** Judged by the server's own rows, before any that can't be read are dropped. */
  hasMore: boolean
}

/** How far a list has come: with it, one that is built anew goes on. */
export interface ListProgress<Row> extends ListPage<Row> {
  page: number
}

interface Options<Row, Filter> {
  /** Pages count from 1. It may answer nothing when it has dropped the page itself. */
  fetch(page: number, filter: Filter): Promise<ListPage<Row> | undefined>
  /** For rows whose `id` doesn't tell them apart. */
  idOf?(row: Row): unknown
  filter?: Filter
  start?: ListProgress<Row>
  /** A refresh or a change of filter failed, and the rows before stay: the moment for a toast. */
  onKeptRows?(error: unknown): void
}

/** News at the server's top push known rows onto the next pages, which then add nothing. */
const mostKnownPages = 5

/** The rows of a server's list, page by page. What has loaded stays, whatever fails later. */
export class PagedList<Row, Filter = void> implements Controller {
  /** Nothing before the first answer. */
  items?: Row[]
  hasMore = false
  /** The last page that was loaded. */
  page = 1
  /** What the chips show: the user's choice at once, and that of the rows again if it fails. */
  filter: Filter
  /** What the rows were asked with. */
  loadedFilter: Filter
  /** A first page is on its way. */
  loading = false
  /** Why the last first page failed. */
  error?: unknown = undefined
  /** Counts the first pages that came. */
  renewals = 0
  #options: Options<Row, Filter>
  #firstPage = new Latest()
  #nextPage = new Latest()
  #pageSize: number
  /** Answers that were on their way may still hold these. */
  #removed = new Set<unknown>()
  /** By how many rows the server's list has moved up since the last page. */
  #moved = 0

  constructor(options: Options<Row, Filter>) {
    this.#options = options
    this.filter = this.loadedFilter = options.filter as Filter
    Object.assign(this, options.start)
    this.#pageSize = Math.floor((this.items?.length ?? 0) / this.page)
    // Spelled out, so that a list with more to it can extend this one.
    makeObservable<this, 'load' | 'begin' | 'take' | 'fail'>(this, {
      items: observableRef,
      hasMore: observable,
      page: observable,
      filter: observableRef,
      loadedFilter: observableRef,
      loading: observable,
      error: observableRef,
      renewals: observable,
      progress: computed,
      load: action,
      restart: action,
      begin: action,
      take: action,
      fail: action,
    })
  }

  onClose() {
    this.#firstPage.drop()
    this.#nextPage.drop()
    this.loading = false
  }

  get failure(): QvRequestFailure | undefined {
    return this.error === undefined ? undefined : (classifyRequestFailure(this.error) ?? 'data')
  }

  /** The rows are still those of the filter before. */
  get isOutdated() {
    return Boolean(this.items) && this.loading && this.filter !== this.loadedFilter
  }

  get progress(): ListProgress<Row> | undefined {
    return this.items && { items: this.items, page: this.page, hasMore: this.hasMore }
  }

  async ensureLoaded() {
    if (!this.items && !this.loading) await this.refresh()
  }

  /** Loads the first page. Never fails. */
  refresh = (): Promise<QvLoadResult> => this.load(1)

  /** Loads all pages that are there: who signs in half-way down a list keeps their place. Never fails. */
  renew = (): Promise<QvLoadResult> => this.load(this.items ? this.page : 1)

  private async load(pages: number): Promise<QvLoadResult> {
    const { filter } = this
    this.#nextPage.drop()
    this.#removed.clear()
    this.error = undefined
    this.loading = true
    try {
      const answer = await this.#firstPage.run(this.askFirst(filter, pages))
      // Overtaken: the newer load tells how it ends, and this one has nothing to call done.
      if (!answer) return 'failed'
      if (answer.found) this.begin(answer.found, filter, pages)
      this.loading = false
      return 'success'
    } catch (error) {
      this.fail(error)
      return 'failed'
    }
  }

  /** The rows before stay until the new ones are there. */
  async setFilter(filter: Filter) {
    if (filter === this.filter && (this.items || this.loading)) return
    this.filter = filter
    await this.refresh()
  }

  /** Forgets the rows first: for another user, or for a search whose old hits would mislead. */
  async restart(...chosen: [] | [filter: Filter]) {
    this.items = undefined
    this.hasMore = false
    // `undefined` is a filter too: that of a tab with all rows.
    if (chosen.length) this.filter = chosen[0]
    await this.refresh()
  }

  /** Asks for nothing while a first page is on its way. Never fails. */
  loadMore = async (): Promise<QvLoadResult> => {
    const shown = this.items?.length
    for (let tries = 0; tries < mostKnownPages && this.hasMore && !this.loading; tries++) {
      const moved = this.#moved
      const page = Math.max(1, this.page + 1 - Math.ceil(moved / Math.max(this.#pageSize, 1)))
      try {
        const found = await this.#nextPage.run(this.askFurther(page))
        if (!found) return 'success'
        this.#moved -= moved
        this.take(this.items ?? [], found, page)
      } catch {
        return 'failed'
      }
      if (this.items?.length !== shown) break
    }
    return this.hasMore ? 'success' : 'noMore'
  }

  /** Takes out rows that the server has deleted. */
  remove(...rows: Row[]) {
    this.serverDeleted(...rows)
    this.items = this.items?.filter((row) => !this.isDeleted(row))
  }

  /** The same for rows that stay listed until the next `remove` or refresh. */
  protected serverDeleted(...rows: Row[]) {
    const known = this.#removed.size
    for (const row of rows) this.#removed.add(this.idOf(row))
    this.serverDropped(this.#removed.size - known)
  }

  protected isDeleted(row: Row) {
    return this.#removed.has(this.idOf(row))
  }

  /** The server's later rows have moved up, so the next page begins earlier. */
  protected serverDropped(count: number) {
    this.#moved += count
  }

  /** Puts a row that the user has just made at the top. */
  prepend(row: Row) {
    this.items = [row, ...(this.items ?? []).filter((other) => this.idOf(other) !== this.idOf(row))]
  }

  private async askFirst(filter: Filter, pages: number) {
    const asked = Array.from({ length: pages }, (_, i) => this.#options.fetch(i + 1, filter))
    const found = (await Promise.all(asked)).filter((page) => page !== undefined)
    if (found.length < pages) return { found: undefined }
    return { found: { ...found.at(-1)!, items: found.flatMap(({ items }) => items) } }
  }

  private async askFurther(page: number) {
    const found = await this.#options.fetch(page, this.loadedFilter)
    // In the middle of a scroll, reading the answer and showing its rows are too much for one frame.
    await painted()
    return found
  }

  private begin(found: ListPage<Row>, filter: Filter, pages: number) {
    this.#pageSize = Math.floor(found.items.length / pages)
    this.#moved = this.#removed.size
    this.loadedFilter = filter
    this.renewals++
    this.take([], found, pages)
  }

  private take(before: Row[], found: ListPage<Row>, page: number) {
    const { items, hasMore } = found
    const known = new Set([...this.#removed, ...before.map((row) => this.idOf(row))])
    const added = items.filter((row) => !known.has(this.idOf(row)) && known.add(this.idOf(row)))
    this.items = [...before, ...added]
    this.hasMore = hasMore
    this.page = page
    this.took?.(found)
  }

  /** Hears the pages that count, and none that was overtaken. */
  protected took?(found: ListPage<Row>): void

  private fail(error: unknown) {
    this.loading = false
    this.error = error
    if (!this.items) return
    this.filter = this.loadedFilter
    this.#options.onKeptRows?.(error)
  }

  idOf(row: Row): unknown {
    return this.#options.idOf ? this.#options.idOf(row) : (row as { id?: unknown }).id
  }
}
