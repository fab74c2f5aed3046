import { makeAutoObservable, observableRef } from 'mobx'
import { QvDate } from '../../core/formats/date.ts'

/** One clock for all labels that tell how long ago something was. It runs no faster than they need. */
class Clock {
  now = new Date()
  #attached = 0
  #seconds = 0
  #timer?: ReturnType<typeof setTimeout>

  constructor() {
    makeAutoObservable(this, { now: observableRef })
  }

  /** For a label that has come; it tells whether it counts seconds. */
  attach(seconds: boolean) {
    if (!this.#attached) document.addEventListener('visibilitychange', this.#shown)
    this.#attached++
    if (seconds) this.#seconds++
    this.#schedule()
  }

  setSeconds(before: boolean, after: boolean) {
    if (before === after) return
    this.#seconds = Math.max(this.#seconds + (after ? 1 : -1), 0)
    this.#schedule()
  }

  detach(seconds: boolean) {
    this.#attached = Math.max(this.#attached - 1, 0)
    if (seconds) this.#seconds = Math.max(this.#seconds - 1, 0)
    if (!this.#attached) document.removeEventListener('visibilitychange', this.#shown)
    this.#schedule()
  }

  tick() {
    this.now = new Date()
  }

  #shown = () => {
    if (!document.hidden) this.tick()
  }

  #schedule() {
    clearTimeout(this.#timer)
    if (!this.#attached) return
    const wait = this.#seconds ? 1000 : QvDate.durationUntilNextShanghaiDay(new Date())
    this.#timer = setTimeout(() => {
      this.tick()
      this.#schedule()
    }, wait)
  }
}

export const ArticleListClock = new Clock()
