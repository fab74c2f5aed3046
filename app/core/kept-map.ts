/*
 * Keeps named values in one stored record, each with the time it was set. Reading hides entries
 * that are a day old, and setting any entry drops them from the record.
 */
import { json, Kept } from './kept.ts'
import { fieldsFrom, isFields } from './server/fields.ts'

const day = 24 * 60 * 60_000

interface Entry<Value> {
  value: Value
  /** When it was set, in milliseconds. */
  time: number
}

type Entries<Value> = Record<string, Entry<Value>>

/** A small map that the phone keeps, each entry for a day. */
export class KeptMap<Value> {
  readonly #kept: Kept<Entries<Value>>

  constructor(name: string) {
    this.#kept = new Kept(name, 'phone', json(fieldsFrom as (stored: unknown) => Entries<Value>))
  }

  get(name: string) {
    return this.#fresh(this.#kept.value)[name]?.value
  }

  set(name: string, value: Value) {
    // Built from the record that change hands in, not from an earlier reading, so entries set
    // elsewhere are kept.
    this.#kept.change((all) => ({ ...this.#fresh(all), [name]: { value, time: Date.now() } }))
  }

  delete(name: string) {
    this.#kept.change((all) => {
      // This is the whole entry, not its value, so a stored 0 or empty text is deleted as well.
      const { [name]: gone, ...others } = all
      return gone ? others : all
    })
  }

  #fresh(all: Entries<Value>): Entries<Value> {
    // An entry without a usable time gives NaN, which fails the comparison, so damaged entries
    // drop out too.
    const isFresh = (entry: unknown) => isFields(entry) && Number(entry.time) > Date.now() - day
    return Object.fromEntries(Object.entries(all).filter(([, entry]) => isFresh(entry)))
  }
}
