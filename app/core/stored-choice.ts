import { QvStorage } from './storage.ts'

/** A choice kept under one key. Writes follow each other, and one that is no longer the choice is skipped. */
export class StoredChoice {
  readonly #key: string
  #newest = 0
  #writing: Promise<unknown> = Promise.resolve()

  constructor(key: string) {
    this.#key = key
  }

  read() {
    return QvStorage.get(this.#key, 'text')
  }

  keep(value: string): Promise<unknown> {
    const mine = ++this.#newest
    this.#writing = this.#writing.then(() => mine === this.#newest && QvStorage.set(this.#key, value))
    return this.#writing
  }
}
