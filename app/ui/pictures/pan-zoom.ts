import { makeAutoObservable } from 'mobx'
import type { KeyboardEvent, MouseEvent, PointerEvent, WheelEvent } from 'react'
import type { Size } from '../../phone/pictures.ts'
import type { Way } from '../finger.ts'

export interface ZoomLimits {
  /** The picture's size at zoom 1. */
  picture: Size
  /** What it keeps covered where it is large enough, around the middle of the view. */
  window: Size
  least: number
  most: number
}

/** For how many milliseconds a flung picture keeps the finger's speed. */
const inertia = 100
const arrows: Record<string, Way> = {
  ArrowLeft: { x: 20, y: 0 },
  ArrowRight: { x: -20, y: 0 },
  ArrowUp: { x: 0, y: 20 },
  ArrowDown: { x: 0, y: -20 },
}
const zoomKeys: Record<string, number> = { '+': 1.25, '=': 1.25, '-': 0.8 }

export const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most))

/** A picture under fingers that move and pinch it. Places count from the middle of the view. */
export class PanZoom {
  x = 0
  y = 0
  zoom = 1
  /** Fingers lead it; otherwise it glides. */
  held = false
  #fingers = new Map<number, Way>()
  #speed = { x: 0, y: 0 }
  #movedAt = 0
  readonly #limits: () => ZoomLimits
  readonly #give: number

  /** `give` is the share by which a pinch may pass the limits before it springs back. */
  constructor(limits: () => ZoomLimits, give = 0) {
    this.#limits = limits
    this.#give = give
    makeAutoObservable(this, { handlers: false })
  }

  get transform() {
    return `translate(${this.x}px, ${this.y}px) scale(${this.zoom})`
  }

  readonly handlers = {
    onPointerDown: (event: PointerEvent) => {
      if (event.button !== 0) return
      event.currentTarget.setPointerCapture(event.pointerId)
      this.#fingers.set(event.pointerId, placeOf(event))
      this.#speed = { x: 0, y: 0 }
      this.#movedAt = event.timeStamp
      this.held = true
    },
    onPointerMove: (event: PointerEvent) => this.#follow(event),
    onPointerUp: (event: PointerEvent) => this.#release(event),
    onPointerCancel: (event: PointerEvent) => this.#release(event),
    onWheel: (event: WheelEvent) => this.zoomTo(this.zoom * 0.998 ** event.deltaY, placeOf(event)),
    onKeyDown: ({ key }: KeyboardEvent) => {
      this.zoomTo(this.zoom * (zoomKeys[key] ?? 1))
      if (arrows[key]) this.moveTo(this.x + arrows[key].x, this.y + arrows[key].y)
    },
  }

  /** What lies at that place stays there. */
  zoomTo(zoom: number, around: Way = { x: 0, y: 0 }, give = 0) {
    const { least, most } = this.#limits()
    const factor = between(least * (1 - give), zoom, most * (1 + give)) / this.zoom
    this.zoom *= factor
    this.moveTo(around.x + (this.x - around.x) * factor, around.y + (this.y - around.y) * factor)
  }

  moveTo(x: number, y: number) {
    const { picture, window } = this.#limits()
    const play = (side: keyof Size) => Math.max(0, (picture[side] * this.zoom - window[side]) / 2)
    this.x = between(-play('width'), x, play('width'))
    this.y = between(-play('height'), y, play('height'))
  }

  #follow(event: PointerEvent) {
    if (!this.#fingers.has(event.pointerId)) return
    const before = this.#grip
    this.#fingers.set(event.pointerId, placeOf(event))
    const now = this.#grip
    if (before.span && now.span) this.zoomTo((this.zoom * now.span) / before.span, before, this.#give)
    const step = { x: now.x - before.x, y: now.y - before.y }
    this.moveTo(this.x + step.x, this.y + step.y)
    const time = Math.max(event.timeStamp - this.#movedAt, 1)
    this.#speed = now.span ? { x: 0, y: 0 } : { x: step.x / time, y: step.y / time }
    this.#movedAt = event.timeStamp
  }

  #release(event: PointerEvent) {
    if (!this.#fingers.delete(event.pointerId) || this.#fingers.size) return
    this.held = false
    this.zoomTo(this.zoom)
    const isFlung = event.timeStamp - this.#movedAt < 100
    if (isFlung) this.moveTo(this.x + this.#speed.x * inertia, this.y + this.#speed.y * inertia)
  }

  /** The middle between the first two fingers, and how far they are apart. */
  get #grip() {
    const [one, other = one] = [...this.#fingers.values()] as [Way, Way?]
    const span = Math.hypot(one.x - other.x, one.y - other.y)
    return { x: (one.x + other.x) / 2, y: (one.y + other.y) / 2, span }
  }
}

export function placeOf({ currentTarget, clientX, clientY }: MouseEvent): Way {
  const { left, top, width, height } = currentTarget.getBoundingClientRect()
  return { x: clientX - left - width / 2, y: clientY - top - height / 2 }
}

/** The largest size of that shape (width by height) that the room holds. */
export function fitInto(room: Size, ratio: number): Size {
  const width = Math.min(room.width, room.height * ratio)
  return { width, height: width / ratio }
}
