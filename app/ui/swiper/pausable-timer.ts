/** A timer that can stand still and go on with the time that is left. */
export class PausableTimer {
  #duration: number
  #ended: () => void
  #left: number
  #since = 0
  #timer?: ReturnType<typeof setTimeout>

  constructor(duration: number, ended: () => void) {
    this.#duration = duration
    this.#ended = ended
    this.#left = duration
  }

  run() {
    if (this.#timer !== undefined) return
    this.#since = performance.now()
    this.#timer = setTimeout(() => {
      this.reset()
      this.#ended()
    }, this.#left)
  }

  pause() {
    if (this.#timer === undefined) return
    clearTimeout(this.#timer)
    this.#timer = undefined
    this.#left -= performance.now() - this.#since
  }

  /** While it stands still: how long until its time begins; below zero, how much has passed. */
  get delay() {
    return this.#left - this.#duration
  }

  /** Its time begins after the delay. */
  reset(delay = 0) {
    this.pause()
    this.#left = this.#duration + delay
  }
}
