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
    measure()
    const watcher = new ResizeObserver(measure)
    watcher.observe(screen)
    return () => watcher.disconnect()
  }

  get scale() {
    return Math.min(this.width, this.height) / 375
  }

  px(length: number) {
    return this.scale * length
  }
}

export const QvSize = new ScreenSize()
