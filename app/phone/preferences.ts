/**
 * The phone's preference store: small values by text key, each kept apart,
 * so that a damaged one costs no other.
 */
export class Preferences {
  static readonly #prefix = 'tidewell.'
  readonly #store: Storage

  private constructor(store: Storage) {
    this.#store = store
  }

  /** Fails where the browser refuses storage (blocked site data). One that is full can still be read. */
  static open() {
    const store = globalThis.localStorage
    store.getItem(Preferences.#prefix)
    return new Preferences(store)
  }

  /** Calls back when another window of the app has written or removed a value. */
  static watchOthers(changed: (key: string) => void) {
    globalThis.addEventListener?.('storage', ({ key }) => {
      if (key?.startsWith(Preferences.#prefix)) changed(key.slice(Preferences.#prefix.length))
    })
  }

  /** The value as it lies there: who has read it before sees at once whether it is still the same. */
  written(key: string) {
    return this.#store.getItem(Preferences.#prefix + key)
  }

  read(key: string): unknown {
    return decoded(this.written(key))
  }

  /** False when the value can't be kept, for example because the store is full. Nothing removes what was there. */
  write(key: string, value: unknown): boolean {
    try {
      if (value === undefined) this.remove(key)
      else this.#store.setItem(Preferences.#prefix + key, JSON.stringify(value))
      return true
    } catch {
      return false
    }
  }

  remove(key: string) {
    this.#store.removeItem(Preferences.#prefix + key)
  }
}

function decoded(written: string | null): unknown {
  if (written === null) return undefined
  try {
    return JSON.parse(written)
  } catch {
    return undefined
  }
}
