import { makeAutoObservable, observableRef } from 'mobx'
import type { Controller } from '../../core/registry.ts'
import { HomeFeatureGuideStore } from '../../home/guide/feature-guide-store.ts'
import { pause } from '../../phone/waiting.ts'
import {
  arrangeFor,
  findTarget,
  isOnScreen,
  noTarget,
  reasonOfMissing,
  showPageTop,
  showSelectedTab,
} from './guide-targets.ts'

/** How long a step looks for what it points at. The services may still be loading. */
const patience = [2000, 2000, 5000, 2000]

/** The guide takes the taps while it fades: the second of two must not reach the page beneath. */
const fadeOut = 400

/** Leads through the steps of the feature guide and follows their targets on the screen. */
export class FeatureGuide implements Controller {
  step = 0
  /** Where the step's target lies; nothing while it is looked for. */
  target?: DOMRect = undefined
  completing = false
  /** Whether something lies over the home page: then the search waits. */
  #covered: () => boolean
  #foundAny = false
  #lookedFor = 0
  #lastLook = performance.now()
  #frame = 0

  constructor(covered: () => boolean) {
    this.#covered = covered
    makeAutoObservable(this, { target: observableRef })
  }

  onInit() {
    const follow = () => {
      this.look()
      this.#frame = requestAnimationFrame(follow)
    }
    this.#frame = requestAnimationFrame(follow)
  }

  onClose() {
    cancelAnimationFrame(this.#frame)
    showSelectedTab()
    showPageTop()
  }

  get isLast() {
    return this.step === patience.length - 1
  }

  next() {
    if (this.completing || !this.target) return
    if (this.isLast) void this.complete()
    else this.goOn()
  }

  /** Ends the guide for good, or for this run if that can't be stored. */
  async complete() {
    if (this.completing) return
    this.completing = true
    await pause(fadeOut)
    HomeFeatureGuideStore.markCompleted()
  }

  private goOn() {
    this.step++
    this.target = undefined
    this.#lookedFor = 0
    this.look()
  }

  /** Finds the target where it is now, and gives up on one that doesn't come. */
  private look() {
    const now = performance.now()
    const passed = now - this.#lastLook
    this.#lastLook = now
    if (this.completing || this.#covered()) return
    const missing = noTarget(this.step)
    if (missing) return this.skip(missing)
    // What still loads above it moves it, and so does a turn of the phone.
    if (differ(findTarget(this.step), this.target)) arrangeFor(this.step)
    const target = findTarget(this.step)
    if (isOnScreen(target)) {
      this.#foundAny = true
      this.#lookedFor = 0
      if (differ(target, this.target)) this.target = target
    } else if ((this.#lookedFor += passed) >= patience[this.step]!) this.skip(reasonOfMissing(this.step))
  }

  private skip(reason: string) {
    console.debug(`[GUIDE] ${reason}`)
    if (!this.isLast) return this.goOn()
    console.debug(`[GUIDE] ${this.#foundAny ? '后续步骤没有目标' : '四步都没有目标'}，本次关闭`)
    HomeFeatureGuideStore.yieldThisSession()
  }
}

const differ = (a?: DOMRect, b?: DOMRect) =>
  !a || !b || (['left', 'top', 'right', 'bottom'] as const).some((edge) => Math.abs(a[edge] - b[edge]) >= 0.5)
