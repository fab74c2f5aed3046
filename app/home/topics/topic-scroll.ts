import { makeAutoObservable } from 'mobx'
import { createRef } from 'react'
import type { Controller } from '../../core/registry.ts'
import { glide } from '../../ui/glide.ts'

/** From this share of its way on, the cover is too pale for a light status bar. */
const collapsedFrom = 0.72

/** Ties a topic's chips to how far its page is scrolled, in both directions. */
export class TopicScroll implements Controller {
  selected = 0
  collapsed = false
  /** On its way to a section. */
  gliding = false
  readonly view = createRef<HTMLDivElement>()
  readonly bar = createRef<HTMLElement>()
  readonly hero = createRef<HTMLDivElement>()
  readonly chips = createRef<HTMLElement>()
  /** Holds the sections' blocks and nothing else. */
  readonly blocks = createRef<HTMLDivElement>()
  /** Scroll positions: where the cover has gone, where each section touches the pinned chips, and the last. */
  #marks = { range: Infinity, stops: [] as number[], end: 0 }
  #stop?: () => void

  constructor() {
    makeAutoObservable(this, { view: false, bar: false, hero: false, chips: false, blocks: false })
  }

  onInit() {
    const view = this.view.current!
    view.addEventListener('scroll', this.follow, { passive: true })
    const resized = new ResizeObserver(() => this.measure(view))
    for (const box of [view, view.firstElementChild!]) resized.observe(box)
    this.#stop = () => {
      view.removeEventListener('scroll', this.follow)
      resized.disconnect()
    }
  }

  onClose() {
    this.#stop?.()
  }

  /** Brings a section to the lower edge of the chips; its chip stays chosen on the way. */
  async scrollToSection(index: number) {
    const view = this.view.current
    if (this.gliding || !view) return
    this.gliding = true
    this.measure(view)
    this.selected = index
    const from = view.scrollTop
    await glide(320, (share) => {
      // Sections above may still load and move it.
      const { stops, end } = this.#marks
      view.scrollTop = from + (Math.min(stops[index] ?? from, end) - from) * share
    })
    this.gliding = false
    this.follow()
  }

  private measure({ scrollHeight, clientHeight }: HTMLElement) {
    if (!clientHeight) return
    const [bar = 0, hero = 0, chips = 0] = [this.bar, this.hero, this.chips].map(
      (box) => box.current?.offsetHeight,
    )
    const blocks = [...(this.blocks.current?.children ?? [])] as HTMLElement[]
    const stops = blocks.map(({ offsetTop }) => offsetTop - bar - chips)
    this.#marks = { range: hero - bar, stops, end: scrollHeight - clientHeight }
    this.follow()
  }

  private follow = () => {
    const top = this.view.current?.scrollTop ?? 0
    const { range, stops, end } = this.#marks
    this.collapsed = top >= collapsedFrom * range
    if (this.gliding) return
    const atEnd = end > 0 && top >= end - 1
    this.selected = Math.max(0, atEnd ? stops.length - 1 : stops.findLastIndex((stop) => stop <= top + 1))
  }
}
