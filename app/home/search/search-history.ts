import { flag, Kept, texts } from '../../core/kept.ts'
import { signInScope } from '../../core/sign-in-scope.ts'

const mostTerms = 20
const scope = () => signInScope('guest')
const kept = new Kept('home_search_history_', scope, texts)
const everKept = new Kept('home_search_history_seeded_', scope, flag)

/** What was searched for, newest first. Each sign-in begins a history of its own; guests share one. */
export const HomeSearchStore = {
  get terms() {
    return kept.value
  },

  add(typed: string) {
    const term = typed.trim()
    if (term) change((terms) => [term, ...terms.filter((known) => known !== term)].slice(0, mostTerms))
  },

  /** Whose history it is now: who is asked something first clears no other's. */
  get owner() {
    return kept.owner
  },

  clear: (owner: string) => change(() => [], owner),
}

function change(next: (terms: readonly string[]) => string[], owner = kept.owner) {
  kept.change(next, owner)
  everKept.change(() => true, owner)
}
