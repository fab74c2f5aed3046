import { makeAutoObservable } from 'mobx'
import { QvStorage } from '../../core/storage.ts'

const pendingKey = 'home_feature_guide_pending'
const completedKey = 'home_feature_guide_completed'

/** Whether a new user still has to be shown around the home page. */
class FeatureGuideStore {
  /** Counts the changes, since the storage can't be observed. */
  revision = 0
  #yielded = false

  constructor() {
    makeAutoObservable(this, { pending: false, completed: false, shouldShow: false })
  }

  get pending() {
    return QvStorage.get(pendingKey, 'boolean') === true
  }

  get completed() {
    return QvStorage.get(completedKey, 'boolean') === true
  }

  get shouldShow() {
    return this.revision >= 0 && !this.#yielded && this.pending && !this.completed
  }

  async markPending() {
    if (!QvStorage.isOpen || this.completed) return
    await QvStorage.set(pendingKey, true)
    this.revision++
  }

  /** Never again, if it can be stored; else not again in this run. */
  async markCompleted() {
    this.#yielded = true
    try {
      await QvStorage.set(pendingKey, false)
      await QvStorage.set(completedKey, true)
    } finally {
      this.revision++
    }
  }

  /** Steps aside until the next start of the app. */
  yieldThisSession() {
    if (this.#yielded) return
    this.#yielded = true
    this.revision++
  }
}

export const HomeFeatureGuideStore = new FeatureGuideStore()
