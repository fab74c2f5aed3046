interface Options {
  timeout: number
  maxRetries: number
  onRetry(): void
  onTimeout(attempts: number): void
}

/** Waits for a stream's first picture, has it opened again in silence, and gives up in the end. */
export class LiveFirstFrameTimeoutController {
  #options: Options
  #timer?: ReturnType<typeof setTimeout>
  #retries = 0
  #settled = false

  constructor(options: Options) {
    this.#options = options
  }

  arm() {
    this.cancel()
    if (!this.#settled) this.#timer = setTimeout(() => this.#handleTimeout(), this.#options.timeout)
  }

  cancel() {
    clearTimeout(this.#timer)
  }

  /** The picture has come, or nobody waits for it any longer. */
  settle() {
    this.cancel()
    this.#settled = true
  }

  reset() {
    this.cancel()
    this.#retries = 0
    this.#settled = false
  }

  #handleTimeout() {
    const { maxRetries, onRetry, onTimeout } = this.#options
    if (this.#retries++ < maxRetries) return onRetry()
    this.settle()
    onTimeout(this.#retries)
  }
}
