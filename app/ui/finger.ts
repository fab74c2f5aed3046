import { useLayoutEffect, useState, type MouseEvent, type PointerEvent, type TouchEvent } from 'react'

export interface Way {
  x: number
  y: number
}

/** The times are the finger's own: a busy page hears of it late. */
export interface FingerFollower {
  down(time: number): void
  /** Called once the finger has strayed too far for a tap: the way from where it went down, and the last step. */
  drag(way: Way, step: Way, time: number): void
  /** The finger went up, or the browser took the touch for scrolling. */
  up(time: number): void
  /** Keyboards and screen readers tap without a finger. */
  tap(byFinger: boolean): void
}

/** How far a finger may stray and still tap. */
const slop = 18

/** Follows the first finger on a view that is both dragged and tapped, and tells the two apart. */
export function useFinger(follower: FingerFollower) {
  const [finger] = useState(() => new Finger(follower))
  useLayoutEffect(() => finger.lead(follower))
  return finger.handlers
}

const place = (event: PointerEvent) => ({ x: event.clientX, y: event.clientY })
const between = (from: Way, to: Way) => ({ x: to.x - from.x, y: to.y - from.y })

class Finger {
  #follower: FingerFollower
  #id?: number
  #start = { x: 0, y: 0 }
  #last = this.#start
  #strayed = false
  #tapped = false

  constructor(follower: FingerFollower) {
    this.#follower = follower
  }

  lead(follower: FingerFollower) {
    this.#follower = follower
  }

  readonly handlers = {
    onPointerDown: (event: PointerEvent) => {
      if (this.#id !== undefined || event.button !== 0) return
      this.#id = event.pointerId
      event.currentTarget.setPointerCapture(event.pointerId)
      this.#start = this.#last = place(event)
      this.#strayed = this.#tapped = false
      this.#follower.down(event.timeStamp)
    },
    onPointerMove: (event: PointerEvent) => {
      if (event.pointerId !== this.#id) return
      const way = between(this.#start, place(event))
      const step = this.#strayed ? between(this.#last, place(event)) : way
      this.#last = place(event)
      this.#strayed ||= Math.hypot(way.x, way.y) > slop
      if (this.#strayed) this.#follower.drag(way, step, event.timeStamp)
    },
    onPointerUp: (event: PointerEvent) => this.#release(event, !this.#strayed),
    onPointerCancel: (event: PointerEvent) => this.#release(event, false),
    onTouchEnd: (event: TouchEvent) => {
      // The click that follows a touch could hit what the tap has just opened.
      if (event.defaultPrevented) this.#tapped = false
      else if (this.#tapped && event.cancelable) event.preventDefault()
      this.#tap()
    },
    onClick: (event: MouseEvent) => {
      if (event.detail === 0) this.#follower.tap(false)
      else this.#tap()
    },
  }

  #release(event: PointerEvent, tapped: boolean) {
    if (event.pointerId !== this.#id) return
    this.#id = undefined
    this.#tapped = tapped
    this.#follower.up(event.timeStamp)
  }

  #tap() {
    if (this.#tapped) this.#follower.tap(true)
    this.#tapped = false
  }
}
