import { createAtom } from 'mobx'
import { Preferences } from '../phone/preferences.ts'
import { signIn } from './per-sign-in.ts'
import { oneOf, parseJson } from './server/fields.ts'
import { preferences } from './storage.ts'

/** How a value lies among the preferences. `read` gets whatever is found there, and nothing where nothing is. */
interface Format<Value> {
  read(stored: unknown): Value
  /** Nothing removes the preference. */
  write(value: Value): unknown
}

/** A record or a list, as JSON text. */
export const json = <Value>(
  read: (stored: unknown) => Value,
  write: (value: Value) => unknown = (value) => value,
): Format<Value> => ({
  read: (stored) => read(typeof stored === 'string' ? parseJson(stored) : undefined),
  write: (value) => JSON.stringify(write(value)),
})

/** A boolean, a whole number, a text or a list of texts as it is. */
export const plain = <Value>(read: (stored: unknown) => Value): Format<Value> => ({
  read,
  write: (value) => value,
})

export const flag = plain((stored) => stored === true)

export const texts = plain((stored): readonly string[] =>
  Array.isArray(stored) ? stored.filter((item) => typeof item === 'string') : [],
)

/** One of a few names; the first, until another is chosen. */
export const choice = <Name extends string>(...names: [Name, ...Name[]]) =>
  plain((stored) => oneOf(names, stored) ?? names[0])

/**
 * A value that the phone keeps, the same in all windows of the app: views follow it, and it is only ever changed
 * from what is stored now. Under its name lies the phone's value, or one for each owner, whose id ends the name.
 */
export class Kept<Value> {
  readonly #name: string
  readonly #whose: 'phone' | (() => string)
  readonly #format: Format<Value>
  readonly #changes = createAtom('kept value')
  /** By owner: the value, and what the storage held when it was read or changed. */
  readonly #known = new Map<string, { written: string | null | undefined; value: Value }>()

  constructor(name: string, whose: 'phone' | (() => string), format: Format<Value>) {
    this.#name = name
    this.#whose = whose
    this.#format = format
    Preferences.watchOthers((key) => key.startsWith(name) && this.#changes.reportChanged())
  }

  /** Whose value it is at present. Work that takes a while asks first, so that its outcome reaches nobody else. */
  get owner() {
    if (this.#whose === 'phone') return ''
    signIn.reportObserved()
    return this.#whose()
  }

  get value() {
    return this.of(this.owner)
  }

  /** The value of an owner who was asked for earlier. Observable too. */
  of(owner: string): Value {
    this.#changes.reportObserved()
    const key = this.#name + owner
    const written = preferences()?.written(key)
    const known = this.#known.get(owner)
    if (known && known.written === written) return known.value
    const value = this.#format.read(preferences()?.read(key))
    this.#known.set(owner, { written, value })
    return value
  }

  /** What the storage refuses holds until the app ends. */
  change(next: (now: Value) => Value, owner = this.owner) {
    const now = this.of(owner)
    const value = next(now)
    if (value === now) return
    this.#write(value, owner)
    this.#hold(value, owner)
  }

  /** For what the user is told to be safe: false, and nothing changes, where the storage refuses it. */
  save(next: (now: Value) => Value, owner = this.owner): boolean {
    const value = next(this.of(owner))
    const saved = this.#write(value, owner)
    if (saved) this.#hold(value, owner)
    return saved
  }

  #write(value: Value, owner: string) {
    return preferences()?.write(this.#name + owner, this.#format.write(value)) ?? false
  }

  #hold(value: Value, owner: string) {
    this.#known.set(owner, { written: preferences()?.written(this.#name + owner), value })
    this.#changes.reportChanged()
  }
}
