import { makeAutoObservable } from 'mobx'
import { HomeHotSearchRepository } from './hot-search.ts'

/** The words that others search for, as the search bar and the search page suggest them; none until they have loaded. */
export class SearchHints {
  words: string[] = []
  #request = new AbortController()

  constructor() {
    makeAutoObservable(this)
  }

  async onInit() {
    this.#request = new AbortController()
    const { signal } = this.#request
    const words = await HomeHotSearchRepository.fetch(signal).catch(() => undefined)
    if (words && !signal.aborted) this.words = words
  }

  onClose() {
    this.#request.abort()
  }
}
