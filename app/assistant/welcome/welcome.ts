import { makeAutoObservable } from 'mobx'
import { Latest } from '../../core/latest.ts'
import {
  LumioChipRepository,
  LumioSuggestRepository,
  pickLumioSuggestBatch,
  type LumioChipItem,
} from './welcome-menus.ts'

/** The ready-made questions of a chat that hasn't begun. */
export class LumioWelcome {
  status: 'loading' | 'failed' | 'ready' = 'loading'
  batch: string[] = []
  chips: LumioChipItem[] = []
  #questions: string[] = []
  #load = new Latest()
  #closed = new AbortController()

  constructor() {
    makeAutoObservable(this)
  }

  onInit() {
    void this.loadSuggestions()
    void this.#loadChips()
  }

  onClose() {
    this.#load.drop()
    this.#closed.abort()
  }

  get canRotate() {
    return this.status === 'ready' && this.batch.length > 0
  }

  async loadSuggestions() {
    this.status = 'loading'
    try {
      const questions = await this.#load.run(LumioSuggestRepository.fetchQuestions(this.#closed.signal))
      if (!questions) return
      this.#questions = questions
      this.batch = pickLumioSuggestBatch(questions)
      this.status = 'ready'
    } catch {
      this.status = 'failed'
    }
  }

  rotateSuggestions() {
    if (this.canRotate) this.batch = pickLumioSuggestBatch(this.#questions, this.batch)
  }

  async #loadChips() {
    this.chips = (await LumioChipRepository.fetchChips(this.#closed.signal).catch(() => [])).slice(0, 3)
  }
}
