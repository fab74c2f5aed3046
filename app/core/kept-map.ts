import { fieldsFrom } from './server/fields.ts'
import { QvStorage } from './storage.ts'

/** A small map among the preferences. What the storage refuses still holds until the app ends. */
export class KeptMap<Value> {
  readonly #key: string
  readonly #lasts: (name: string, value: Value) => boolean
  #values?: Map<string, Value>

  /** A new start of the app forgets what no longer `lasts`. */
  constructor(key: string, lasts: (name: string, value: Value) => boolean) {
    this.#key = key
    this.#lasts = lasts
  }

  get(name: string) {
    return this.#all.get(name)
  }

  set(name: string, value: Value) {
    this.#all.set(name, value)
    this.#store()
  }

  delete(name: string) {
    if (this.#all.delete(name)) this.#store()
  }

  get #all() {
    if (this.#values) return this.#values
    const stored = Object.entries(fieldsFrom(QvStorage.get(this.#key, 'text'))) as [string, Value][]
    return (this.#values = new Map(stored.filter(([name, value]) => this.#lasts(name, value))))
  }

  #store() {
    void QvStorage.set(this.#key, JSON.stringify(Object.fromEntries(this.#all)))
  }
}
