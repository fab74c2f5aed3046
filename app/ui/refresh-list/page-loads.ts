import { makeAutoObservable } from 'mobx'
import { Latest } from '../../core/latest.ts'
import { outcome } from './load-outcome.ts'
import type { QvLoadResult } from '../../core/paged-list.ts'

export type QvRefreshFooterStatus = 'idle' | 'loading' | 'noMore' | 'failed' | 'manual'

export interface PageLoadOptions {
  itemCount: number
  onLoadMore?: () => Promise<QvLoadResult>
  loadMoreDistance: number
  autoLoadIfNotFull: boolean
  manualLoadWhenShort: boolean
  /** Rows that don't fill the view load on by themselves, as long as that brings more. */
  loadWhileShort: boolean
  /** After a failed page, scrolling on tries again, as a tap on the footer does. */
  retryNearEnd: boolean
  noMore: boolean
}

/** A manual footer stays until the rows overflow by more than its own height. */
const manualSlack = 64

/** The rows of a page are drawn between the frames of a scroll; so long, the end only seems near. */
const drawing = 300

/** Loads a list's next page when its end comes near; the footer shows how that goes. */
export class PageLoads {
  status: QvRefreshFooterStatus = 'idle'
  /** While a refresh runs, nothing else loads. */
  #paused = false
  #options?: PageLoadOptions
  #view?: HTMLElement
  #scrollTop = 0
  /** How high the rows were when they last loaded on by themselves. */
  #shortHeight?: number
  #check?: ReturnType<typeof setTimeout>
  #load = new Latest()
  #drawnAt = -Infinity

  constructor() {
    makeAutoObservable(this)
  }

  attach(view: HTMLElement) {
    this.#view = view
    // To ask for the position at every frame would lay the page out twice.
    const scrolled = () => this.#checkAfter(100, () => this.#scrolled())
    view.addEventListener('scroll', scrolled, { passive: true })
    // A list that was hidden, or had less room, may turn out short only now.
    const resized = new ResizeObserver(() => this.#afterFrame(() => this.#offerWhenShort()))
    resized.observe(view)
    return () => {
      resized.disconnect()
      view.removeEventListener('scroll', scrolled)
      clearTimeout(this.#check)
      this.#check = this.#view = undefined
    }
  }

  configure(options: PageLoadOptions) {
    const { noMore: noMoreBefore = false, itemCount: countBefore = 0 } = this.#options ?? {}
    this.#options = options
    if (options.noMore && !noMoreBefore) this.#abandon('noMore')
    if (!options.noMore && this.status === 'noMore' && noMoreBefore) this.status = 'idle'
    if (options.manualLoadWhenShort || options.loadWhileShort) this.#afterFrame(() => this.#offerWhenShort())
    // Without the rows that were taken out, the list may stand at its end, where a swipe scrolls nothing.
    if (options.itemCount < countBefore) this.reset()
  }

  #checkAfter(wait: number, check: () => void) {
    // Within a frame the page is laid out anyway.
    const inFrame = () => {
      this.#check = undefined
      if (this.#view) check()
    }
    this.#check ??= setTimeout(() => requestAnimationFrame(inFrame), wait)
  }

  #scrolled() {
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
    this.#shortHeight = undefined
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
    const wait = this.#drawnAt - performance.now()
    if (wait > 0) return this.#checkAfter(wait, () => this.#loadNearEnd())
    const extent = this.#extent()
    const near = extent > 0 && this.#view!.scrollTop >= extent - this.#options!.loadMoreDistance
    const isFree = this.status === 'idle' || (this.status === 'failed' && this.#options!.retryNearEnd)
    if (near && isFree) void this.#loadPage()
  }

  async #loadPage() {
    const { onLoadMore, noMore } = this.#options!
    if (!onLoadMore || noMore || this.#paused || this.status === 'loading') return
    this.status = 'loading'
    const result = await this.#load.run(outcome((async () => onLoadMore())()))
    if (result) this.status = result === 'success' ? 'idle' : result
    if (result === 'success') this.#drawnAt = performance.now() + drawing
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

  /** Rows that don't fill the view never scroll, so the next page comes by itself or the footer offers it. */
  #offerWhenShort() {
    const { manualLoadWhenShort, loadWhileShort, onLoadMore, noMore } = this.#options!
    if (!(manualLoadWhenShort || loadWhileShort) || !onLoadMore || noMore || this.#paused) return
    if (this.status === 'manual' && this.#extent() > manualSlack) this.status = 'idle'
    // Rows that are deleted may make the list as short as it once was.
    if (this.#extent() > 0) this.#shortHeight = undefined
    if (this.status !== 'idle' || this.#extent() > 0 || !this.#view?.clientHeight) return
    const height = this.#view.firstElementChild!.clientHeight
    if (loadWhileShort && height !== this.#shortHeight) void this.#loadPage()
    else this.status = 'manual'
    this.#shortHeight = height
  }

  #afterFrame(act: () => void) {
    requestAnimationFrame(() => setTimeout(() => this.#view && act()))
  }
}
