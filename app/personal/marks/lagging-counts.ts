import { observable } from 'mobx'

/** How long a server may take to count what the user has added. */
const patience = 10 * 60_000

/** Counts to which users add. The server's own may lag behind: it never takes away what was just added here. */
export class LaggingCounts {
  #shown = observable.map<string, number>()
  #added = new Map<string, { count: number; until: number }>()

  /** Observable; nothing until the server has told. */
  get = (id: string) => this.#shown.get(id)

  /** Answers what is to be shown. */
  take(id: string, told: number) {
    const added = this.#added.get(id)
    const lags = added !== undefined && told < added.count && Date.now() < added.until
    if (!lags) this.#added.delete(id)
    const count = lags ? added.count : told
    this.#shown.set(id, count)
    return count
  }

  /** After a change by the user, who has `added` to it or taken something away. */
  put(id: string, count: number, added: boolean) {
    this.#shown.set(id, count)
    if (added) this.#added.set(id, { count, until: Date.now() + patience })
    else this.#added.delete(id)
  }
}
