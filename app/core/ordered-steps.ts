type Step = () => unknown

/** What features do at one moment of the app's life, in the order of the names, whoever plugged in first. */
export class OrderedSteps<Name extends string> {
  #steps = new Map<Name, Step | undefined>()

  constructor(...names: Name[]) {
    for (const name of names) this.#steps.set(name, undefined)
  }

  plug(name: Name, step: Step) {
    this.#steps.set(name, step)
  }

  /** Starts them all, then waits for all. A failing one is told and keeps no other from running. */
  async run() {
    const work = [...this.#steps].map(async ([name, step]) => {
      try {
        await step?.()
      } catch (error) {
        console.error(`${name}: ${error}`, error)
        throw error
      }
    })
    await Promise.allSettled(work)
    await Promise.all(work)
  }
}
