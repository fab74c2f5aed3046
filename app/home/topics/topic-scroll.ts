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
  readonly view = createRef<HTMLDivElement>()
  readonly bar = createRef<HTMLElement>()
  readonly hero = createRef<HTMLDivElement>()
  readonly chips = createRef<HTMLElement>()
  /** Holds the sections' blocks and nothing else. */
  readonly blocks = createRef<HTMLDivElement>()
  #gliding = false
  #stop?: () => void

  constructor() {
    makeAutoObservable(this, { view: false, bar: false, hero: false, chips: false, blocks: false })
  }

  onInit() {
    const view = this.view.current!
    view.addEventListener('scroll', this.follow, { passive: true })
    // Sections that load or go move the others without a scroll.
    const resized = new ResizeObserver(this.follow)
    resized.observe(view.firstElementChild!)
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
    if (this.#gliding || !view) return
    this.#gliding = true
    this.selected = index
    const from = view.scrollTop
    await glide(320, (share) => {
      const to = Math.min(this.#stops()[index] ?? from, view.scrollHeight - view.clientHeight)
      view.scrollTop = from + (to - from) * share
    })
    this.#gliding = false
    this.follow()
  }

  private follow = () => {
    const view = this.view.current
    if (!view?.clientHeight) return
    const { scrollTop, scrollHeight, clientHeight } = view
    const range = this.hero.current!.offsetHeight - this.bar.current!.offsetHeight
    this.collapsed = scrollTop >= collapsedFrom * range
    if (this.#gliding) return
    const stops = this.#stops()
    const atEnd = scrollTop > 0 && scrollTop >= scrollHeight - clientHeight - 1
    this.selected = Math.max(0, atEnd ? stops.length - 1 : stops.findLastIndex((at) => at <= scrollTop + 1))
  }

  /** The scroll positions at which each section touches the pinned chips. */
  #stops() {
    const blocks = [...(this.blocks.current?.children ?? [])] as HTMLElement[]
    const pinLine = (this.bar.current?.offsetHeight ?? 0) + (this.chips.current?.offsetHeight ?? 0)
    return blocks.map(({ offsetTop }) => offsetTop - pinLine)
  }
}
