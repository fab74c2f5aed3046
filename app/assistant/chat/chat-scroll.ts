import { makeAutoObservable } from 'mobx'
import { Keyboard } from '../../phone/keyboard.ts'

const nearBottom = 48
/** A wheel or a key has no end as a touch has: it counts as dragging for this long. */
const nudgeTime = 250

/** Keeps the chat at its end while it grows, until the user drags it away. */
export class ChatScroll {
  jumpVisible = false
  #list?: HTMLElement
  #followBottom = false
  #dragging = false
  /** The chat grew under the user's finger. */
  #behind = false
  /** Where our own last jump led. */
  #jumpedTo?: number
  #nudge?: ReturnType<typeof setTimeout>

  constructor() {
    makeAutoObservable(this)
  }

  /** The list's only child holds the turns. */
  attach(list: HTMLElement) {
    this.#list = list
    const detached = new AbortController()
    const on = <Type extends keyof HTMLElementEventMap>(
      type: Type,
      act: (event: HTMLElementEventMap[Type]) => void,
    ) => list.addEventListener(type, act, { passive: true, signal: detached.signal })
    on('touchmove', (drag) => {
      this.#dragging = true
      Keyboard.hideOnDrag(drag)
    })
    on('touchend', () => this.#release())
    on('touchcancel', () => this.#release())
    on('wheel', () => this.#nudged())
    on('keydown', ({ key }) => /^(Arrow|Page|Home|End| )/.test(key) && this.#nudged())
    on('mousemove', ({ buttons }) => buttons && this.#nudged())
    on('scroll', () => this.#onScroll(list))
    on('scrollend', () => list.scrollTop === this.#jumpedTo || this.#syncJumpButton())

    const sizes = new ResizeObserver(() => this.#keepEnd())
    sizes.observe(list)
    sizes.observe(list.firstElementChild!)
    return () => {
      detached.abort()
      sizes.disconnect()
      clearTimeout(this.#nudge)
      this.#list = undefined
    }
  }

  followBottom() {
    this.#followBottom = true
    this.#dragging = false
    this.#keepEnd()
  }

  #keepEnd() {
    const list = this.#list
    this.#behind = this.#dragging
    if (!this.#followBottom) return this.#syncJumpButton()
    if (!list || this.#dragging) return
    this.jumpVisible = false
    list.scrollTop = list.scrollHeight
    this.#jumpedTo = list.scrollTop
  }

  #onScroll(list: HTMLElement) {
    if (!this.#dragging || list.scrollTop === this.#jumpedTo) return
    this.#jumpedTo = undefined
    this.#syncJumpButton()
    this.#followBottom = !this.jumpVisible
  }

  #nudged() {
    this.#dragging = true
    clearTimeout(this.#nudge)
    this.#nudge = setTimeout(() => this.#release(), nudgeTime)
  }

  #release() {
    this.#dragging = false
    if (this.#behind) this.#keepEnd()
  }

  #syncJumpButton() {
    const list = this.#list
    this.jumpVisible = !!list && list.scrollHeight - list.clientHeight - list.scrollTop > nearBottom
  }
}
