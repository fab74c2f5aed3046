import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from '../../core/latest.ts'

/** One block of the hot page, which loads and fails by itself. */
export class HotBlock<Item extends { id: string }> {
  /** Nothing before the first answer; a failure leaves what was there. */
  items?: Item[]
  #name: string
  #ask: (again: boolean) => Promise<Item[]>
  #otherwise: Item[]
  #load = new Latest()

  /** `otherwise` shows when the very first answer is a failure. */
  constructor(name: string, ask: (again: boolean) => Promise<Item[]>, otherwise: Item[] = []) {
    this.#name = name
    this.#ask = ask
    this.#otherwise = otherwise
    makeAutoObservable(this, { items: observableRef })
  }

  get isEmpty() {
    return this.items?.length === 0
  }

  /** `again` wants news, not what is known already. */
  async load(again: boolean) {
    try {
      const found = await this.#load.run(this.#ask(again))
      // Servers send an item twice now and then, and some without an id.
      if (found)
        this.items = found.filter(({ id }, i) => !id || found.findIndex((one) => one.id === id) === i)
    } catch (error) {
      console.debug(`[HOME] ${this.#name} 失败 ${error}`)
      this.items ??= this.#otherwise
    }
  }

  drop() {
    this.#load.drop()
  }
}
