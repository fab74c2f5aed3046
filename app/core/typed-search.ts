import { makeAutoObservable } from 'mobx'

const typingPause = 300

/** The text of a search field, which is searched for once the typing pauses. Its owner cancels it at the end. */
export class TypedSearch {
  /** What stands in the field. */
  typed = ''
  #onSearch: (keyword: string) => unknown
  #pause?: ReturnType<typeof setTimeout>

  /** `onSearch` is told the trimmed text. */
  constructor(onSearch: (keyword: string) => unknown) {
    this.#onSearch = onSearch
    makeAutoObservable(this)
  }

  type = (typed: string, composing: boolean) => {
    this.typed = typed
    this.cancel()
    if (!composing) this.#pause = setTimeout(this.submit, typingPause)
  }

  submit = () => {
    this.cancel()
    void this.#onSearch(this.typed.trim())
  }

  clear = () => {
    this.typed = ''
    this.submit()
  }

  cancel() {
    clearTimeout(this.#pause)
  }
}
