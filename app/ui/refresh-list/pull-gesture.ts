import { swallowClick } from '../../phone/mouse-swipe.ts'
import type { PullRefresh } from './pull-refresh.ts'

/** So far a finger moves before its direction counts. */
const slop = 18
/** A pull goes down this much more than sideways. */
const verticalBias = 1.35

interface Finger {
  id: number
  startX: number
  startY: number
  lastY: number
  axis?: 'horizontal' | 'vertical'
}

interface List {
  pull: PullRefresh
  atTop: () => boolean
}

/** Reads one finger, or a drag with the mouse, as a pull on the list's header. */
export class PullGesture {
  #list: List
  #finger?: Finger

  constructor(list: List) {
    this.#list = list
  }

  /** Listens to the whole area of the list. */
  attach(area: HTMLElement) {
    const listening = new AbortController()
    const { signal } = listening
    const listen = <Kind extends keyof HTMLElementEventMap>(
      kind: Kind,
      heard: (event: HTMLElementEventMap[Kind]) => void,
    ) => area.addEventListener(kind, heard, { signal, passive: kind !== 'touchmove' })

    listen('touchstart', ({ touches, changedTouches: [touch] }) => {
      // A row that vanished under the last finger took the end of its touch along.
      if (touches.length === 1) this.#finger = undefined
      if (touch) this.#down(touch.identifier, touch)
    })
    listen('touchmove', (event) => {
      const touch = this.#mine(event)
      // The browser is busy scrolling when it can't be kept from it.
      if (touch && this.#move(touch, event.cancelable) && event.cancelable) event.preventDefault()
    })
    listen('touchend', (event) => this.#mine(event) && this.#up(true))
    listen('touchcancel', (event) => this.#mine(event) && this.#up(false))

    const mouse = ({ pointerType, pointerId }: PointerEvent) =>
      pointerType === 'mouse' && pointerId === this.#finger?.id
    listen('pointerdown', (event) => {
      if (event.pointerType !== 'mouse' || event.button !== 0) return
      this.#finger = undefined
      this.#down(event.pointerId, event)
    })
    listen('pointermove', (event) => {
      if (!mouse(event) || !event.buttons) return
      this.#move(event, true)
      // The list takes the mouse, so that letting go opens no row.
      if (this.#list.pull.height > 0) area.setPointerCapture(event.pointerId)
    })
    listen('pointerup', (event) => {
      if (!mouse(event)) return
      // WebKit clicks what lies under the mouse all the same.
      if (area.hasPointerCapture(event.pointerId)) swallowClick()
      this.#up(true)
    })
    listen('pointercancel', (event) => mouse(event) && this.#up(false))
    return () => listening.abort()
  }

  #mine({ changedTouches }: TouchEvent) {
    return [...changedTouches].find(({ identifier }) => identifier === this.#finger?.id)
  }

  #down(id: number, { clientX, clientY }: Touch | MouseEvent) {
    if (this.#finger || this.#list.pull.refreshing) return
    this.#list.pull.hold()
    this.#finger = { id, startX: clientX, startY: clientY, lastY: clientY }
  }

  /** Answers whether the pull takes this move, so that nothing else may follow it. */
  #move({ clientX: x, clientY: y }: Touch | MouseEvent, free: boolean) {
    const { pull, atTop } = this.#list
    const finger = this.#finger!
    const delta = y - finger.lastY
    finger.lastY = y
    if (pull.refreshing) return false
    if (pull.height > 0) {
      pull.pullBy(delta)
      // Closed by the finger, it opens again only for a new way down.
      if (pull.height === 0) finger.startY = y
      return true
    }
    if (!atTop()) {
      // Only what follows after the list has come to its top is a pull.
      finger.startX = x
      finger.startY = y
      return false
    }
    const [across, down] = [Math.abs(x - finger.startX), y - finger.startY]
    finger.axis ??= axisOf(across, Math.abs(down))
    if (!free || down <= 0 || finger.axis === 'horizontal') return false
    if (finger.axis) pull.pullTo(down)
    // The browser would begin to scroll a little before the direction counts, and then keep the touch.
    return finger.axis === 'vertical' || down > verticalBias * across
  }

  #up(completed: boolean) {
    this.#finger = undefined
    this.#list.pull.release(completed)
  }
}

function axisOf(across: number, along: number) {
  if (across < slop && along < slop) return undefined
  return along > verticalBias * across ? 'vertical' : 'horizontal'
}
