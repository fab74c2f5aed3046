import { fieldsFrom } from './server/fields.ts'
import { QvStorage } from './storage.ts'

const day = 24 * 60 * 60_000

interface Entry<Value> {
  value: Value
  /** When it was set, in milliseconds. */
  time: number
}

/**
 * A small map among the preferences, for a day, shared with the app's other windows. What the storage refuses still
 * holds until the app ends.
 */
export class KeptMap<Value> {
  readonly #key: string
  readonly #outlivesRun: (name: string) => boolean
  /** What was set here. */
  #own = new Map<string, Entry<Value>>()

  constructor(key: string, outlivesRun: (name: string) => boolean = () => true) {
    this.#key = key
    this.#outlivesRun = outlivesRun
  }

  get(name: string) {
    return (this.#own.get(name) ?? this.#stored.get(name))?.value
  }

  set(name: string, value: Value) {
    this.#own.set(name, { value, time: Date.now() })
    this.#store(this.#stored)
  }

  delete(name: string) {
    const stored = this.#stored
    if ([this.#own.delete(name), stored.delete(name)].includes(true)) this.#store(stored)
  }

  /** Read anew each time: another window may have written. */
  get #stored() {
    const stored = Object.entries(fieldsFrom(QvStorage.get(this.#key, 'text'))) as [string, Entry<Value>][]
    return new Map(stored.filter(([name, { time }]) => this.#outlivesRun(name) && time > Date.now() - day))
  }

  #store(others: Map<string, Entry<Value>>) {
    void QvStorage.set(this.#key, JSON.stringify(Object.fromEntries([...others, ...this.#own])))
  }
}
