import { makeAutoObservable } from 'mobx'
import { HomeHotSearchRepository } from './hot-search.ts'

/** The words that the search bar suggests by turns; none until they have loaded. */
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
