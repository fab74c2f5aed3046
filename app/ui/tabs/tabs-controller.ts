import { makeAutoObservable } from 'mobx'

/** The selection that a header of tabs and its pager share. */
export class QvTabsController {
  index = 0
  /** Whether the header glides to the latest selection. */
  animateScroll = true
  pagerAttached = false
  /** Where the pager stands: 2.37 while it is 37 % of the way from page 2 to page 3. */
  page = 0
  /** Runs as the pager scrolls, from its first page to its last. Not every browser has one. */
  timeline?: AnimationTimeline

  constructor() {
    makeAutoObservable(this, { timeline: false })
  }

  select(index: number, { animateScroll = true } = {}) {
    if (index === this.index) return
    this.index = index
    this.animateScroll = animateScroll
  }

  /** The selection, limited to so many tabs. */
  within(count: number) {
    return limited(this.index, count)
  }
}

export const limited = (index: number, count: number) => Math.max(0, Math.min(index, count - 1))
