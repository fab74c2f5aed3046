import { fieldsFrom } from './server/fields.ts'
import { QvStorage } from './storage.ts'

const day = 24 * 60 * 60_000

interface Entry<Value> {
  value: Value
  /** When it was set, in milliseconds. */
  time: number
}

/** A small map among the preferences, for a day. What the storage refuses still holds until the app ends. */
export class KeptMap<Value> {
  readonly #key: string
  readonly #outlivesRun: (name: string) => boolean
  #entries?: Map<string, Entry<Value>>

  constructor(key: string, outlivesRun: (name: string) => boolean = () => true) {
    this.#key = key
    this.#outlivesRun = outlivesRun
  }

  get(name: string) {
    return this.#all.get(name)?.value
  }

  set(name: string, value: Value) {
    this.#all.set(name, { value, time: Date.now() })
    this.#store()
  }

  delete(name: string) {
    if (this.#all.delete(name)) this.#store()
  }

  get #all() {
    if (this.#entries) return this.#entries
    const stored = Object.entries(fieldsFrom(QvStorage.get(this.#key, 'text'))) as [string, Entry<Value>][]
    const lasting = stored.filter(([name, { time }]) => this.#outlivesRun(name) && time > Date.now() - day)
    return (this.#entries = new Map(lasting))
  }

  #store() {
    void QvStorage.set(this.#key, JSON.stringify(Object.fromEntries(this.#all)))
  }
}
