import { makeAutoObservable, reaction } from 'mobx'
import { isWebKit } from '../../phone/web-kit.ts'
import { easeOut } from '../easing.ts'
import { endSwipe } from '../end-swipe.ts'
import { limited, type QvTabsController } from './tabs-controller.ts'

const timing = { duration: 320, easing: easeOut, fill: 'both' } as const

const nextFrame = () => new Promise(requestAnimationFrame)

/** Keeps the scrolling box of a `QvTabsView` and its controller at one. */
export class TabsPager {
  controller: QvTabsController
  count: number
  /** Of the pages, from left to right. */
  #keys: string[]
  #box?: HTMLElement
  #width = 0
  #scrolling = false
  /** Then the box may take a jump only a part of the way, and the browser picks a page: that is no swipe. */
  #hidden = false
  /** The page where a swipe begins. */
  #start = 0
  /** A touchpad's swing goes on whatever the page does: sent back to a page, it would run on from there. */
  #byFinger = false
  /** The running animated move. */
  #glide?: Animation

  constructor(controller: QvTabsController, keys: string[]) {
    this.controller = controller
    this.count = keys.length
    this.#keys = keys
    makeAutoObservable(this)
  }

  get active() {
    return this.controller.within(this.count)
  }

  get position() {
    return this.controller.pagerAttached ? this.controller.page : this.active
  }

  /** Whether any part of that page is in view. */
  shows(index: number) {
    return Math.abs(this.position - index) < 1
  }

  attach(box: HTMLElement, controller: QvTabsController) {
    this.#box = box
    this.controller = controller
    controller.pagerAttached = true
    if ('ScrollTimeline' in window) controller.timeline = new ScrollTimeline({ source: box, axis: 'x' })
    this.#jump()
    const unfollow = reaction(
      () => this.active,
      (active) => active !== Math.round(this.position) && this.#jump(),
    )
    const watcher = new ResizeObserver(([entry]) => this.#widen(entry!.contentRect.width))
    watcher.observe(box)
    // The browser leaves a swipe where it is when all around the box is hidden.
    const returns = new IntersectionObserver((changes) => {
      this.#hidden = !changes.at(-1)!.isIntersecting
      if (!this.#hidden) this.#jump()
    })
    returns.observe(box)
    return () => {
      watcher.disconnect()
      returns.disconnect()
      unfollow()
      this.#glide = undefined
      controller.timeline = undefined
      controller.pagerAttached = false
    }
  }

  /** Takes what a swipe did: the page that fills more than half of the box is selected. */
  scrolled() {
    const { scrollLeft, clientWidth } = this.#box!
    // A turn of the phone scrolls too, before the new width is known here.
    if (this.#hidden || this.#glide || Math.abs(clientWidth - this.#width) > 1) return
    this.#scrolling = true
    const position = scrollLeft / this.#width
    const way = position - this.#start
    // The first step of a swing may be so long that it misses the stop: it would run past many pages, and come back.
    if (this.#byFinger && (Math.abs(way) - 1) * this.#width > 1)
      return this.syncToIndex(this.#start + Math.sign(way))
    const nearest = Math.round(position)
    const resting = Math.abs(position - nearest) * this.#width < 1
    this.controller.page = resting ? nearest : position
    this.syncIndexFromPage()
  }

  settled() {
    // A busy phone tells late of one swipe's end, when the next is under way.
    if (!Number.isInteger(this.controller.page)) return
    this.#scrolling = false
    this.limitSwipe()
  }

  beginSwipe(by: 'finger' | 'touchpad') {
    this.#byFinger = by === 'finger'
    if (this.#byFinger) this.limitSwipe()
  }

  /**
   * A swipe ends on the page where it began or beside it. With further stops ahead, the browser lets a quick one
   * run on to the next but one whenever the phone is too busy to follow the finger. WebKit counts the stops:
   * when one before its own goes, it moves on by a page, and so on to the last.
   */
  limitSwipe() {
    this.#start = this.active
    if (isWebKit) return
    for (const { style } of this.#box!.firstElementChild!.children as HTMLCollectionOf<HTMLElement>)
      style.scrollSnapAlign = Math.abs(Number(style.order) - this.#start) > 1 ? 'none' : ''
  }

  /** Selects the page that shows now. */
  syncIndexFromPage() {
    const nearest = limited(Math.round(this.position), this.count)
    if (nearest !== this.active) this.controller.select(nearest, { animateScroll: false })
  }

  /** Shows a page at once. */
  syncToIndex(index: number, { animateTabsScroll = false } = {}) {
    this.controller.select(limited(index, this.count), { animateScroll: animateTabsScroll })
    this.#jump()
  }

  /** After pages have come, gone or moved: the browser follows the one it showed, selected or not. */
  arrange(keys: string[]) {
    const moved = this.#keys.some((key, i) => key !== keys[i] && keys.includes(key))
    this.#keys = keys
    if (!moved && keys.length === this.count) return
    this.count = keys.length
    this.syncToIndex(this.controller.index)
  }

  /** Moves to a page so that the eye can follow; settles when it has arrived. */
  async animateToIndex(index: number) {
    const from = this.position
    const to = limited(index, this.count)
    this.controller.select(to)
    if (from === to || !this.#width) return
    const box = this.#box!
    const translate = [from, to].map((page) => `${-100 * page}%`)
    const glide = (this.#glide = box.firstElementChild!.animate({ translate }, timing))
    this.#endSwipe()
    // The pages move by themselves; the box would snap.
    box.style.overflow = 'clip'
    while (this.#glide === glide && glide.playState === 'running') {
      this.controller.page = from + (to - from) * (glide.effect?.getComputedTiming().progress ?? 0)
      await nextFrame()
    }
    glide.cancel()
    if (this.#glide !== glide) return
    this.#glide = undefined
    box.style.overflow = ''
    this.#jump()
  }

  /** Another width moves all pages, so the pager goes back to the one it showed. */
  #widen(width: number) {
    if (width === this.#width) return
    this.#width = width
    this.#jump()
  }

  #jump() {
    if (this.#glide) return
    this.controller.page = this.active
    if (!this.#box) return
    this.#endSwipe()
    this.limitSwipe()
    this.#box.scrollTo({ left: this.active * this.#width, behavior: 'instant' })
  }

  #endSwipe() {
    if (this.#scrolling) endSwipe(this.#box!)
    this.#scrolling = false
  }
}
