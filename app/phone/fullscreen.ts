import { makeAutoObservable, observable, observableRef } from 'mobx'
import { holdOrientation, preferPortrait } from './system-ui.ts'

interface Shape {
  width?: number
  height?: number
}

/** A video whose size isn't known yet counts as landscape. */
const isUpright = ({ width, height }: Shape) => Boolean(width && height && width < height)

const current = observable.box<Fullscreen | undefined>(undefined, { deep: false })

/** Drags in full screen are no business of the list in which the player lies. */
const keepInside = (event: Event) => event.stopPropagation()

/**
 * One player's way to the whole screen. It takes the player's box, never the video, and the box must fill
 * whatever holds it (`position: absolute; inset: 0`).
 */
export class Fullscreen {
  /** The box while it has the screen. */
  box?: HTMLElement = undefined
  #onExit?: () => void
  #shown?: AbortController

  /** `onExit` hears of every way out, also of the system's own. */
  constructor(onExit?: () => void) {
    this.#onExit = onExit
    makeAutoObservable(this, { box: observableRef })
  }

  /** The one that has the screen now. */
  static get current() {
    return current.get()
  }

  get active() {
    return this.box !== undefined
  }

  /** To be called within the tap, before any `await`. The screen turns to the video's shape where it may. */
  enter(box: HTMLElement, video: Shape = {}) {
    if (this.box) return
    Fullscreen.current?.exit()
    current.set(this)
    this.box = box
    const { signal } = (this.#shown = new AbortController())
    for (const type of ['touchstart', 'touchmove']) box.addEventListener(type, keepInside, { signal })
    void this.#take(box, isUpright(video) ? 'portrait' : 'landscape', signal)
  }

  exit = () => {
    const { box } = this
    if (!box) return
    this.#shown?.abort()
    this.box = undefined
    current.set(undefined)
    box.removeAttribute('popover')
    void giveBack(box)
    this.#onExit?.()
  }

  async #take(box: HTMLElement, orientation: string, signal: AbortSignal) {
    try {
      await box.requestFullscreen({ navigationUI: 'hide' })
    } catch {
      // Where the browser keeps its bars, the box still covers all of the page.
      if (signal.aborted) return
      if (!box.isConnected) return this.exit()
      box.popover = 'manual'
      box.toggleAttribute('data-turned', orientation === 'landscape')
      return box.showPopover()
    }
    if (signal.aborted) return this.box === box ? undefined : giveBack(box)
    // Android's back ends full screen with nothing but this event.
    const follow = () => document.fullscreenElement !== box && this.exit()
    document.addEventListener('fullscreenchange', follow, { signal })
    await holdOrientation(orientation)
  }
}

async function giveBack(box: HTMLElement) {
  void preferPortrait()
  if (document.fullscreenElement === box) await document.exitFullscreen().catch(() => {})
}
