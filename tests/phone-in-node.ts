import { configure } from 'mobx'
import { beforeEach, inject } from 'vitest'
import { setApiRoad } from '../app/phone/network.ts'

// Logic runs without a browser: this much of a phone it needs.
const values = new Map<string, string>()
globalThis.localStorage = {
  getItem: (key: string) => values.get(key) ?? null,
  setItem: (key: string, value: string) => void values.set(key, value),
  removeItem: (key: string) => void values.delete(key),
  clear: () => values.clear(),
  key: (i: number) => [...values.keys()][i] ?? null,
  get length() {
    return values.size
  },
}

configure({ enforceActions: 'never' })
setApiRoad(inject('api'))
beforeEach(() => values.clear())

declare module 'vitest' {
  export interface ProvidedContext {
    /** The address of the tests' studio. */
    api: string
  }
}
