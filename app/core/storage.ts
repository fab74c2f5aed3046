import { Preferences } from '../phone/preferences.ts'

interface Kinds {
  boolean: boolean
  integer: number
  text: string
  texts: string[]
}

const isKind: { [K in keyof Kinds]: (value: unknown) => boolean } = {
  boolean: (value) => typeof value === 'boolean',
  integer: (value) => Number.isSafeInteger(value),
  text: (value) => typeof value === 'string',
  texts: (value) => Array.isArray(value) && value.every((item) => typeof item === 'string'),
}

export const storageNotOpened = 'QvStorage 未初始化'
let store: Preferences | undefined
let lastError: string | undefined

/** The preferences themselves, opened by whoever needs them first; nothing where the browser refuses them. */
export function preferences() {
  try {
    return (store ??= Preferences.open())
  } catch {
    return undefined
  }
}

/** The few plain preferences of `core/`; everybody else has a `Kept`. Without a working store, reads give nothing and writes answer false. */
export const QvStorage = {
  async init() {
    store = Preferences.open()
  },

  get isOpen() {
    return store !== undefined
  },

  /** Why the last `ensureReady` failed. */
  get lastError() {
    return lastError
  },

  async ensureReady(): Promise<boolean> {
    lastError = undefined
    if (store) return true
    try {
      await QvStorage.init()
    } catch (error) {
      lastError = String(error)
      return false
    }
    if (!store) lastError = storageNotOpened
    return store !== undefined
  },

  /** The value under the key, if it is of the kind asked for. */
  get<K extends keyof Kinds>(key: string, kind: K): Kinds[K] | undefined {
    const value = store?.read(key)
    return isKind[kind](value) ? (value as Kinds[K]) : undefined
  },

  async set(key: string, value: Kinds[keyof Kinds]): Promise<boolean> {
    if (!store) return false
    if (!Object.values(isKind).some((fits) => fits(value))) {
      throw new TypeError(`不支持存储该类型: ${typeof value}`)
    }
    return store.write(key, value)
  },

  async remove(key: string): Promise<boolean> {
    store?.remove(key)
    return store !== undefined
  },
}
