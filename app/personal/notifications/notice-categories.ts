import { makeAutoObservable, observableRef } from 'mobx'
import { isFields, parseJson } from '../../core/server/fields.ts'
import { QvStorage } from '../../core/storage.ts'

const key = 'message_notice_categories'

export interface NoticeCategoryState {
  readonly news: boolean
  readonly live: boolean
  readonly interaction: boolean
}

export const allCategories = (on: boolean): NoticeCategoryState => ({ news: on, live: on, interaction: on })

/** Which kinds of notices the user has left on. */
class CategoryPrefs {
  state = allCategories(true)
  #loaded = false

  constructor() {
    makeAutoObservable(this, { state: observableRef })
  }

  get deliveryEnabled() {
    return Object.values(this.state).includes(true)
  }

  async ensureLoaded() {
    if (!this.#loaded) await QvStorage.ensureReady()
    // What the user chose meanwhile is newer than what is stored.
    if (!this.#loaded) this.show(storedState())
  }

  /** For this run only. */
  show(state: NoticeCategoryState) {
    this.state = state
    this.#loaded = true
  }

  /** False, and nothing changes, when it can't be stored. */
  async save(state: NoticeCategoryState) {
    const saved = (await QvStorage.ensureReady()) && (await QvStorage.set(key, JSON.stringify(state)))
    if (saved) this.show(state)
    return saved
  }
}

export const NoticeCategoryPrefs = new CategoryPrefs()

function storedState(): NoticeCategoryState {
  const stored = parseJson(QvStorage.get(key, 'text'))
  if (!isFields(stored)) return allCategories(true)
  return { news: stored.news === true, live: stored.live === true, interaction: stored.interaction === true }
}
