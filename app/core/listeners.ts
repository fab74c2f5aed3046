/** Callbacks in the order in which they came, each held once. */
export class Listeners<Event = void> {
  #callbacks = new Set<(event: Event) => void>()

  add = (callback: (event: Event) => void) => {
    this.#callbacks.add(callback)
    return () => this.remove(callback)
  }

  remove = (callback: (event: Event) => void) => void this.#callbacks.delete(callback)

  /**
   * Calls those that are registered now; changes made meanwhile count from the next time.
   * One that fails is reported and keeps nobody else from hearing.
   */
  notify(event: Event) {
    for (const callback of [...this.#callbacks]) {
      try {
        callback(event)
      } catch (error) {
        console.error(error)
      }
    }
  }
}
