import { makeAutoObservable, observableRef } from 'mobx'
import { PerSignIn } from '../../core/per-sign-in.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
import { QvStorage } from '../../core/storage.ts'

const mostTerms = 20

class SearchHistory {
  /** Newest first. */
  terms: string[]
  #scope = signInScope('guest')

  constructor() {
    this.terms = QvStorage.get(`home_search_history_${this.#scope}`, 'texts') ?? []
    makeAutoObservable(this, { terms: observableRef })
  }

  async add(typed: string) {
    const term = typed.trim()
    if (term) await this.keep([term, ...this.terms.filter((known) => known !== term)].slice(0, mostTerms))
  }

  clear() {
    return this.keep([])
  }

  private async keep(terms: string[]) {
    this.terms = terms
    await QvStorage.set(`home_search_history_${this.#scope}`, terms)
    await QvStorage.set(`home_search_history_seeded_${this.#scope}`, true)
  }
}

/** What was searched for. Each sign-in begins a history of its own; guests share one. */
export const HomeSearchStore = new PerSignIn(() => new SearchHistory())
