import { makeAutoObservable } from 'mobx'
import { pause } from '../../phone/waiting.ts'
import { retryFailedPictures } from '../picture.tsx'
import { outcome } from './load-outcome.ts'
import type { PageLoads } from './page-loads.ts'
import type { QvLoadResult } from '../../core/paged-list.ts'

export type QvRefreshHeaderState = 'idle' | 'pulling' | 'readyToRefresh' | 'refreshing' | 'done'

export const triggerDistance = 80
export const holdHeight = 60
export const maxHeight = 2.5 * triggerDistance
const duration = 280

interface Options {
  /** Answers a promise, or nothing when the page calls `finish` itself. */
  onRefresh?: () => unknown
  doneHoldDuration: number
}

/** The header that a pull opens above a list, and the refresh that follows. */
export class PullRefresh {
  height = 0
  state: QvRefreshHeaderState = 'idle'
  refreshing = false
  #options?: Options
  #loads: PageLoads
  #frame = 0
  #finish?: (result: QvLoadResult) => void

  constructor(loads: PageLoads) {
    this.#loads = loads
    makeAutoObservable(this)
  }

  configure(options: Options) {
    this.#options = options
  }

  get open() {
    return this.height > 0 || this.refreshing
  }

  /** Opens the header for a finger that has come this far down. */
  pullTo(distance: number) {
    this.#moveTo(distance / 2)
  }

  /** Follows the finger on an open header: half as far down, but all the way back up. */
  pullBy(delta: number) {
    this.#moveTo(this.height + (delta > 0 ? delta / 2 : delta))
  }

  /** A touch that the browser took away only closes the header. */
  release(completed: boolean) {
    if (this.refreshing) return
    if (completed && this.height >= triggerDistance) void this.#refresh()
    else void this.#slideTo(0)
  }

  /** A finger on the header stops it where it is. */
  hold() {
    cancelAnimationFrame(this.#frame)
  }

  finish(result: QvLoadResult) {
    this.#finish?.(result)
  }

  async #refresh() {
    this.refreshing = true
    this.state = 'refreshing'
    this.#loads.pause()
    await this.#slideTo(holdHeight)
    const result = await this.#answer()
    retryFailedPictures()
    if (result !== 'failed') {
      this.state = 'done'
      await pause(this.#options?.doneHoldDuration ?? 0)
    }
    await this.#slideTo(0)
    this.refreshing = false
    this.state = 'idle'
    this.#loads.resume()
  }

  #answer() {
    return outcome(
      new Promise((end, fail) => {
        this.#finish = end
        const answer = this.#options?.onRefresh?.()
        if (answer instanceof Promise) answer.then(end, fail)
      }),
    )
  }

  /** Never ends when a finger stops it. */
  #slideTo(target: number) {
    this.hold()
    const from = this.height
    if (from === target) return Promise.resolve()
    const start = performance.now()
    return new Promise<void>((arrived) => {
      const step = (now: number) => {
        const part = Math.min(Math.max((now - start) / duration, 0), 1)
        this.#moveTo(from + (target - from) * (1 - (1 - part) ** 2))
        if (part < 1) this.#frame = requestAnimationFrame(step)
        else arrived()
      }
      this.#frame = requestAnimationFrame(step)
    })
  }

  #moveTo(height: number) {
    this.height = Math.min(Math.max(height, 0), maxHeight)
    if (this.refreshing) return
    this.state = this.height >= triggerDistance ? 'readyToRefresh' : this.height > 0 ? 'pulling' : 'idle'
  }
}
