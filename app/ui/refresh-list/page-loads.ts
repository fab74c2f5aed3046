import { makeAutoObservable } from 'mobx'
import { Latest } from '../../core/latest.ts'
import { outcome } from './load-outcome.ts'
import type { QvLoadResult } from './refresh-controller.ts'

export type QvRefreshFooterStatus = 'idle' | 'loading' | 'noMore' | 'failed' | 'manual'

export interface PageLoadOptions {
  onLoadMore?: () => Promise<QvLoadResult>
  loadMoreDistance: number
  autoLoadIfNotFull: boolean
  manualLoadWhenShort: boolean
  noMore: boolean
}

/** A manual footer stays until the rows overflow by more than its own height. */
const manualSlack = 64

/** Loads a list's next page when its end comes near; the footer shows how that goes. */
export class PageLoads {
  status: QvRefreshFooterStatus = 'idle'
  /** While a refresh runs, nothing else loads. */
  #paused = false
  #options?: PageLoadOptions
  #view?: HTMLElement
  #scrollTop = 0
  #check?: ReturnType<typeof setTimeout>
  #load = new Latest()

  constructor() {
    makeAutoObservable(this)
  }

  attach(view: HTMLElement) {
    this.#view = view
    const scrolled = () => {
      // To ask for the position at every frame would lay the page out twice.
      this.#check ??= setTimeout(() => this.#scrolled(), 100)
    }
    view.addEventListener('scroll', scrolled, { passive: true })
    return () => {
      view.removeEventListener('scroll', scrolled)
      clearTimeout(this.#check)
      this.#check = this.#view = undefined
    }
  }

  configure(options: PageLoadOptions) {
    const noMoreBefore = this.#options?.noMore ?? false
    this.#options = options
    if (options.noMore && !noMoreBefore) this.#abandon('noMore')
    if (!options.noMore && this.status === 'noMore' && noMoreBefore) this.status = 'idle'
    if (options.manualLoadWhenShort) this.#afterFrame(() => this.#offerWhenShort())
  }

  #scrolled() {
    this.#check = undefined
    const { scrollTop } = this.#view!
    // A footer that shrinks after a page without rows moves the list up: no reason to ask again.
    const down = scrollTop > this.#scrollTop
    this.#scrollTop = scrollTop
    this.#offerWhenShort()
    if (down) this.#loadNearEnd()
  }

  /** What a tap on the footer does. */
  act = () => {
    if (this.status === 'failed' || this.status === 'manual') void this.#loadPage()
  }

  /** Forgets the footer's state, which belongs to older rows, and a load that still runs for them. */
  reset() {
    this.#abandon('idle')
    this.#afterFrame(() => {
      this.#offerWhenShort()
      this.#loadNearEnd()
    })
  }

  pause() {
    this.#paused = true
    this.#abandon(this.status === 'noMore' ? 'noMore' : 'idle')
  }

  resume() {
    this.#paused = false
    if (!this.#options?.noMore) this.status = 'idle'
    this.#afterFrame(() => {
      if (!this.#options?.autoLoadIfNotFull) this.#offerWhenShort()
      else if (this.status === 'idle' && this.#extent() <= 0) void this.#loadPage()
    })
  }

  #loadNearEnd() {
    const extent = this.#extent()
    const near = extent > 0 && this.#view!.scrollTop >= extent - this.#options!.loadMoreDistance
    if (near && this.status === 'idle') void this.#loadPage()
  }

  async #loadPage() {
    const { onLoadMore, noMore } = this.#options!
    if (!onLoadMore || noMore || this.#paused || this.status === 'loading') return
    this.status = 'loading'
    const result = await this.#load.run(outcome((async () => onLoadMore())()))
    if (result) this.status = result === 'success' ? 'idle' : result
    this.#afterFrame(() => this.#offerWhenShort())
  }

  #abandon(status: QvRefreshFooterStatus) {
    this.#load.drop()
    this.status = status
  }

  /** How far the rows can be scrolled. */
  #extent() {
    return this.#view ? this.#view.scrollHeight - this.#view.clientHeight : 0
  }

  /** Rows that don't fill the view never scroll, so the footer itself offers the next page. */
  #offerWhenShort() {
    const { manualLoadWhenShort, onLoadMore, noMore } = this.#options!
    if (!manualLoadWhenShort || !onLoadMore || noMore || this.#paused) return
    if (this.status === 'idle' && this.#extent() <= 0) this.status = 'manual'
    else if (this.status === 'manual' && this.#extent() > manualSlack) this.status = 'idle'
  }

  #afterFrame(act: () => void) {
    requestAnimationFrame(() => setTimeout(() => this.#view && act()))
  }
}
