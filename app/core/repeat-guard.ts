/** Tells a second tap on the same thing from a new wish. */
export class RepeatGuard {
  readonly #within: number
  #key?: string
  #time = -Infinity

  constructor(within: number) {
    this.#within = within
  }

  /** Whether the same was asked for just now; otherwise it is remembered. */
  isRepeat(key: string) {
    const now = performance.now()
    if (key === this.#key && now - this.#time < this.#within) return true
    this.#key = key
    this.#time = now
    return false
  }
}
