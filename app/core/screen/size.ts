import { makeAutoObservable } from 'mobx'
import { Keyboard } from '../../phone/keyboard.ts'

/** The room of the app on screen, and the 375-point rule by which design lengths follow it. */
class ScreenSize {
  width = 0
  height = 0
  /** How much of the height the on-screen keyboard takes. */
  keyboard = 0

  constructor() {
    makeAutoObservable(this)
  }

  /** Follows the size of the element that holds the whole app, and gives its styles the same scale. */
  follow(screen: HTMLElement) {
    const measure = () => {
      this.keyboard = Keyboard.height
      if (this.keyboard) document.activeElement?.scrollIntoView({ block: 'nearest' })
      else Object.assign(this, { width: screen.clientWidth, height: screen.clientHeight })
      screen.style.setProperty('--px', `${this.scale}px`)
    }
    /** Ends the app where a keyboard begins that lies over the page. While it goes, a border still has the app's colour. */
    const makeRoom = () => {
      const covered = Keyboard.covers(screen.parentElement!.getBoundingClientRect().bottom)
      if (!covered && !screen.style.borderBottom) return
      screen.style.borderBottom = covered ? `${covered}px solid transparent` : ''
      // The browser has pushed the page up to show the field, which only those who have zoomed in still need.
      if (visualViewport!.scale === 1) scrollTo(0, 0)
    }
    measure()
    const watcher = new ResizeObserver(measure)
    watcher.observe(screen)
    const ended = new AbortController()
    for (const change of ['resize', 'scroll'])
      visualViewport?.addEventListener(change, makeRoom, { signal: ended.signal })
    return () => {
      watcher.disconnect()
      ended.abort()
    }
  }

  get scale() {
    return Math.min(this.width, this.height) / 375
  }

  px(length: number) {
    return this.scale * length
  }
}

export const QvSize = new ScreenSize()
