export type RootBackEffect = 'ignore' | 'dismissKeyboard' | 'switchHome' | 'hint' | 'leave'

interface Situation {
  isHome: boolean
  keyboardVisible: boolean
  launchDone: boolean
  /** Milliseconds on a steady clock. */
  now: number
}

const secondBackWithin = 2000

/** Decides what a back on the root page means: the second one within two seconds leaves the app. */
export class RootBackGate {
  #armedAt?: number
  /** The leave in progress. A newer number tells a late result that it is no longer meant. */
  #leave?: number
  #count = 0

  onCommittedBack({ isHome, keyboardVisible, launchDone, now }: Situation): RootBackEffect {
    if (this.#leave !== undefined || !launchDone) return 'ignore'
    const armedAt = this.#armedAt
    this.#armedAt = undefined
    if (keyboardVisible) return 'dismissKeyboard'
    if (!isHome) return 'switchHome'
    if (armedAt !== undefined && now - armedAt <= secondBackWithin) {
      this.#leave = ++this.#count
      return 'leave'
    }
    this.#armedAt = now
    return 'hint'
  }

  get leaveToken() {
    return this.#leave
  }

  /** The next back is a first one again. */
  cancelArmed() {
    this.#armedAt = undefined
  }

  /** The leave with this token has ended; false when it was dropped meanwhile. */
  endLeave(token: number | undefined) {
    if (this.#leave === undefined || this.#leave !== token) return false
    this.reset()
    return true
  }

  reset() {
    this.#armedAt = undefined
    this.#leave = undefined
  }
}
