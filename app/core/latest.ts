/** Runs loads of which only the newest may answer: an older one, or one after `drop`, answers nothing. */
export class Latest {
  #generation = 0

  async run<T>(load: Promise<T>): Promise<T | undefined> {
    const generation = ++this.#generation
    try {
      const answer = await load
      return generation === this.#generation ? answer : undefined
    } catch (error) {
      if (generation === this.#generation) throw error
      return undefined
    }
  }

  drop() {
    this.#generation++
  }
}
