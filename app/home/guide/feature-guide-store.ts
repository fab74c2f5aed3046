import { makeAutoObservable } from 'mobx'
import { flag, Kept } from '../../core/kept.ts'

const pending = new Kept('home_feature_guide_pending', 'phone', flag)
const completed = new Kept('home_feature_guide_completed', 'phone', flag)

/** Whether a new user still has to be shown around the home page. */
class FeatureGuideStore {
  private yielded = false

  constructor() {
    makeAutoObservable(this)
  }

  get pending() {
    return pending.value
  }

  get completed() {
    return completed.value
  }

  get shouldShow() {
    return !this.yielded && this.pending && !this.completed
  }

  markPending() {
    if (!this.completed) pending.change(() => true)
  }

  /** Never again, if it can be stored; else not again in this run. */
  markCompleted() {
    pending.change(() => false)
    completed.change(() => true)
  }

  /** Steps aside until the next start of the app. */
  yieldThisSession() {
    this.yielded = true
  }
}

export const HomeFeatureGuideStore = new FeatureGuideStore()
