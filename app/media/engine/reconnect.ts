import type { AppVideoEngine } from './video-engine.ts'

const delay = 2000
const longestDelay = 10_000

/**
 * What broke off after its first picture is loaded again until it goes on, or somebody pauses. Each try at the same
 * place waits longer, within limits: a damaged film will never get past it.
 */
export class Reconnect {
  #engine: AppVideoEngine
  #timer?: ReturnType<typeof setTimeout>
  #brokeAt = -Infinity
  #tries = 0

  constructor(engine: AppVideoEngine) {
    this.#engine = engine
  }

  /** To be called at each error. */
  begin() {
    this.end()
    const { position } = this.#engine.state
    const hasGoneOn = Math.abs(position - this.#brokeAt) > 2000
    this.#tries = hasGoneOn ? 1 : this.#tries + 1
    this.#brokeAt = position
    const retry = () => this.#engine.state.interrupted && this.#engine.play()
    this.#timer = setTimeout(retry, Math.min(this.#tries * delay, longestDelay))
  }

  end() {
    clearTimeout(this.#timer)
  }
}
