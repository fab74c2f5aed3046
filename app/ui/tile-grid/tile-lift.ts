import { makeAutoObservable } from 'mobx'
import type { PointerEvent } from 'react'
import { scrollAtEdge, scrollerOf } from './edge-scroll.ts'
import { columns, glide } from './tile-grid.tsx'

/** Milliseconds after which a resting finger lifts a tile, or asks something of a fixed one. */
const patience = { loose: 120, fixed: 500 }
/** A finger that strays farther before that wants to scroll. */
const slop = 18

export interface TileRules {
  count: number
  isFixed(place: number): boolean
  /** A finger rested on the tile; a loose one is lifted now. */
  onHold(place: number): void
  onDrop(from: number, to: number): void
}

/** One tile under the finger, from the press that lifts it until it falls into its new place. */
export class TileLift {
  /** The place from which a tile is lifted. */
  from?: number
  /** The place into which it would fall. */
  to = 0
  #rules: TileRules
  #box!: HTMLElement
  #scroller?: HTMLElement
  #pointer?: number
  #timer?: ReturnType<typeof setTimeout>
  #held = false
  #start = { x: 0, y: 0 }
  #finger = { x: 0, y: 0 }
  /** Where on the tile the finger holds it. */
  #grip = { x: 0, y: 0 }

  constructor(rules: TileRules) {
    this.#rules = rules
    makeAutoObservable(this)
  }

  obey(rules: TileRules) {
    this.#rules = rules
  }

  attach = (box: HTMLElement | null) => {
    if (!box) return undefined
    this.#box = box
    // Once a finger holds a tile, the browser neither scrolls nor clicks.
    const keep = (event: TouchEvent) => this.#held && event.cancelable && event.preventDefault()
    const touches = ['touchmove', 'touchend'] as const
    for (const type of touches) box.addEventListener(type, keep, { passive: false })
    return () => {
      clearTimeout(this.#timer)
      this.from = undefined
      for (const type of touches) box.removeEventListener(type, keep)
    }
  }

  down(event: PointerEvent) {
    const place = [...this.#box.children].findIndex((tile) => tile.contains(event.target as Node))
    if (this.#pointer !== undefined || event.button !== 0 || place < 0) return
    this.#pointer = event.pointerId
    this.#held = false
    this.#start = this.#finger = { x: event.clientX, y: event.clientY }
    const isFixed = this.#rules.isFixed(place)
    this.#timer = setTimeout(() => this.hold(place), isFixed ? patience.fixed : patience.loose)
  }

  move(event: PointerEvent) {
    if (event.pointerId !== this.#pointer) return
    this.#finger = { x: event.clientX, y: event.clientY }
    const way = Math.hypot(this.#finger.x - this.#start.x, this.#finger.y - this.#start.y)
    if (!this.#held && way > slop) clearTimeout(this.#timer)
  }

  hold(place: number) {
    this.#held = true
    if (!this.#rules.isFixed(place)) {
      this.#box.setPointerCapture(this.#pointer!)
      this.#scroller = scrollerOf(this.#box)
      this.from = this.to = place
      this.#tile.dataset.lifted = ''
      const { x, y } = this.#measure()
      this.#grip = { x: this.#finger.x - x, y: this.#finger.y - y }
      this.follow()
    }
    this.#rules.onHold(place)
  }

  /** The place from which the tile is lifted, and the size of the grid's cells, on the screen as it is now. */
  #measure() {
    const box = this.#box.getBoundingClientRect()
    const { offsetWidth, offsetHeight } = this.#tile
    const gap = (box.width - columns * offsetWidth) / (columns - 1)
    const cell = { width: offsetWidth + gap, height: offsetHeight + gap }
    const column = this.from! % columns
    const row = Math.floor(this.from! / columns)
    return { x: box.x + column * cell.width, y: box.y + row * cell.height, column, row, cell }
  }

  get #tile() {
    return this.#box.children[this.from!] as HTMLElement
  }

  /** Keeps the tile under the finger while that moves, the page scrolls, or the grid shifts. */
  follow() {
    if (this.from === undefined) return
    scrollAtEdge(this.#scroller, this.#box, this.#finger.y)
    const { x, y, column, row, cell } = this.#measure()
    const way = { x: this.#finger.x - this.#grip.x - x, y: this.#finger.y - this.#grip.y - y }
    const content = this.#tile.firstElementChild as HTMLElement
    content.style.transform = `translate(${way.x}px, ${way.y}px) scale(1.06)`

    const toColumn = Math.min(Math.max(Math.round(column + way.x / cell.width), 0), columns - 1)
    const toRow = Math.max(Math.round(row + way.y / cell.height), 0)
    const to = Math.min(toRow * columns + toColumn, this.#rules.count - 1)
    if (!this.#rules.isFixed(to)) this.to = to
    requestAnimationFrame(() => this.follow())
  }

  release(event: PointerEvent) {
    if (event.pointerId !== this.#pointer) return
    clearTimeout(this.#timer)
    this.#pointer = undefined
    const { from, to } = this
    if (from === undefined) return
    const content = this.#tile.firstElementChild as HTMLElement
    const { transform } = content.style
    content.style.transform = ''
    content.animate([{ transform }, { transform: 'none' }], glide)
    delete this.#tile.dataset.lifted
    this.#tile.animate({ zIndex: [1, 1] }, glide)
    this.from = undefined
    if (event.type === 'pointerup' && to !== from) this.#rules.onDrop(from, to)
  }
}
