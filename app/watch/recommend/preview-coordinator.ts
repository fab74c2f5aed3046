import { makeAutoObservable, reaction } from 'mobx'
import type { RefObject } from 'react'
import type { Controller } from '../../core/registry.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { TvSlot } from '../tv/tv-slot.ts'

/** In the order that settles a tie. */
const slots = ['rec_preview_hero', 'rec_preview_slow', 'rec_preview_replay'] as const
export type PreviewSlot = (typeof slots)[number]

type Box = RefObject<HTMLDivElement | null>

const quietTime = 300
/** The shares of a slot that must show for it to start, and for it to go on. */
const startShare = 0.7
const keepShare = 0.4

/** Decides which one of a page's wide cards may play. It measures only once the scrolling has come to rest. */
export class RecommendPreviewCoordinator implements Controller {
  /** The page puts these on its list and its slots. */
  readonly viewport: Box = { current: null }
  readonly boxes: Record<PreviewSlot, Box> = {
    rec_preview_hero: { current: null },
    rec_preview_slow: { current: null },
    rec_preview_replay: { current: null },
  }
  activeSlot?: PreviewSlot = undefined
  private endedSlots = new Set<PreviewSlot>()
  private failedSlots = new Set<PreviewSlot>()
  pageVisible = true
  private appForeground = true
  #idleTimer?: ReturnType<typeof setTimeout>
  #unfollow: (() => void)[] = []

  constructor() {
    makeAutoObservable(this, { viewport: false, boxes: false })
  }

  onInit() {
    this.setAppForeground(!document.hidden)
    this.#unfollow = [
      AppLifecycle.listen((state) => this.setAppForeground(state === 'resumed' || state === 'inactive')),
      reaction(
        () => this.mayPlay,
        (may) => (may ? this.scheduleEvaluate() : this.pauseAll()),
      ),
    ]
  }

  onClose() {
    for (const unfollow of this.#unfollow) unfollow()
    this.setPageVisible(false)
    this.pauseAll()
  }

  private get mayPlay() {
    return this.pageVisible && this.appForeground && !TvSlot.get()?.isOn()
  }

  setPageVisible(visible: boolean) {
    this.pageVisible = visible
  }

  private setAppForeground(foreground: boolean) {
    this.appForeground = foreground
  }

  /** Every further call, as of a scroll, puts the decision off; what plays goes on meanwhile. */
  scheduleEvaluate = () => {
    clearTimeout(this.#idleTimer)
    if (this.mayPlay) this.#idleTimer = setTimeout(() => this.evaluate(), quietTime)
  }

  pauseAll() {
    clearTimeout(this.#idleTimer)
    this.activeSlot = undefined
  }

  /** What a slot's card shows and reports; for observers. */
  of(slot: PreviewSlot) {
    return {
      active: this.activeSlot === slot,
      ended: this.endedSlots.has(slot),
      failed: this.failedSlots.has(slot),
      onEnded: () => this.markEnded(slot),
      onReplay: () => this.clearEnded(slot),
      onFailed: () => this.markFailed(slot),
    }
  }

  /** Another slot may take over. */
  markFailed(slot: PreviewSlot) {
    this.failedSlots.add(slot)
    if (this.activeSlot === slot) this.activeSlot = undefined
    this.scheduleEvaluate()
  }

  /** The end itself starts no other slot. */
  markEnded(slot: PreviewSlot) {
    this.endedSlots.add(slot)
    if (this.activeSlot === slot) this.activeSlot = undefined
  }

  clearEnded(slot: PreviewSlot) {
    if (this.endedSlots.delete(slot)) this.scheduleEvaluate()
  }

  clearFailed(slot: PreviewSlot) {
    this.failedSlots.delete(slot)
  }

  clearAllFailures() {
    this.failedSlots.clear()
  }

  private evaluate() {
    const measured = slots.flatMap((slot) => this.#measure(slot) ?? [])
    // What has failed gets another chance once it was scrolled away.
    for (const { slot, share } of measured) if (share <= keepShare) this.failedSlots.delete(slot)
    const [nearest] = measured
      .filter(
        ({ slot, share }) => share >= startShare && !this.endedSlots.has(slot) && !this.failedSlots.has(slot),
      )
      .sort((a, b) => a.distance - b.distance)
    const staying = measured.find(({ slot, share }) => slot === this.activeSlot && share > keepShare)
    this.activeSlot = (nearest ?? staying)?.slot
  }

  /** How much of the slot shows, and how far its middle is from that of the list. */
  #measure(slot: PreviewSlot) {
    const view = this.viewport.current?.getBoundingClientRect()
    const box = this.boxes[slot].current?.getBoundingClientRect()
    if (!view?.height || !box?.height) return undefined
    const bottom = Math.min(view.bottom, innerHeight)
    const shown = Math.min(box.bottom, bottom) - Math.max(box.top, view.top)
    const distance = Math.abs(box.top + box.bottom - view.top - bottom) / 2
    return { slot, share: Math.max(shown, 0) / box.height, distance }
  }
}
