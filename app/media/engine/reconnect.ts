import type { AppVideoEngine } from './video-engine.ts'

const delay = 2000

/** What broke off after its first picture is loaded again until it goes on, or somebody pauses. */
export class Reconnect {
  #engine: AppVideoEngine
  #timer?: ReturnType<typeof setTimeout>

  constructor(engine: AppVideoEngine) {
    this.#engine = engine
  }

  /** To be called at each error. */
  begin() {
    this.end()
    this.#timer = setTimeout(() => this.#engine.state.interrupted && this.#engine.play(), delay)
  }

  end() {
    clearTimeout(this.#timer)
  }
}
