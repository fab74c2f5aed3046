import { reaction } from 'mobx'
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { RadioPlaybackPhase } from './session/radio-playback-session.ts'

const patience = 8000

/** Tells a user who waits for the sound that none has come: at most once after each start. */
export class SilenceHint {
  #phase: () => RadioPlaybackPhase | undefined
  #soundHeard = false
  #timer?: ReturnType<typeof setTimeout>

  /** `phase` answers nothing while nobody looks. */
  constructor(phase: () => RadioPlaybackPhase | undefined) {
    this.#phase = phase
  }

  /** Answers what ends it. */
  follow() {
    const unfollow = reaction(this.#phase, () => this.#sync())
    return () => {
      unfollow()
      this.#cancel()
    }
  }

  restart() {
    this.#soundHeard = false
    this.#cancel()
    this.#sync()
  }

  #sync() {
    const phase = this.#phase()
    if (phase === 'playing') this.#soundHeard = true
    if (this.#soundHeard || (phase !== 'loading' && phase !== 'buffering')) return this.#cancel()
    this.#timer ??= setTimeout(() => {
      this.#soundHeard = true
      QvToast.show(text('暂未听到声音，请检查网络后重试', 'No sound yet. Check the network and try again.'))
    }, patience)
  }

  #cancel() {
    clearTimeout(this.#timer)
    this.#timer = undefined
  }
}
