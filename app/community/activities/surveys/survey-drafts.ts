import { makeAutoObservable } from 'mobx'
import { PerSignIn } from '../../../core/per-sign-in.ts'
import { QvStorage } from '../../../core/storage.ts'
import { KeptState } from '../kept-state.ts'
import { TourismSurveyCatalog } from './survey-catalog.ts'
import type { SurveyMineRecord } from './survey-record.ts'
import {
  newSheet,
  readSheets,
  seededSheets,
  sheetVersion,
  writeSheets,
  type SurveySheet,
  type TourismSurveyAnswer,
} from './survey-sheet.ts'
import { now } from '../../../core/formats/now.ts'

/** One sign-in's sheets of the built-in surveys. They lie on the phone only; `ensure` comes before all else. */
export class TourismSurveyDrafts {
  static #all = new PerSignIn(() => new TourismSurveyDrafts())

  static get current() {
    return TourismSurveyDrafts.#all.current
  }

  private sheets = new Map<string, SurveySheet>()
  #kept = new KeptState('survey')
  /** What the storage held when the sheets last agreed with it. */
  #seen = ''

  constructor() {
    makeAutoObservable(this)
  }

  async ensure() {
    await QvStorage.ensureReady()
    if (this.takeOver() || this.sheets.size) return
    this.sheets = seededSheets()
    await this.persist()
  }

  /** In the catalogue's order, as of now. */
  records(): SurveyMineRecord[] {
    return TourismSurveyCatalog.items.flatMap(({ id, questionCount, rewardPoints, deadline }) => {
      const sheet = this.sheets.get(id)
      if (!sheet) return []
      const { participationId, submitted, reward, savedAt, submittedAt } = sheet
      return {
        id: participationId,
        surveyId: id,
        submitted,
        closed: this.isClosed(id),
        questionCount,
        answeredCount: this.answeredCount(id),
        rewardPoints,
        rewardStatus: reward,
        savedAt,
        submittedAt,
        deadline,
      }
    })
  }

  isClosed(surveyId: string) {
    const sheet = this.sheets.get(surveyId)
    if (!sheet || sheet.submitted) return false
    const deadline = TourismSurveyCatalog.find(surveyId)?.deadline
    return sheet.closed || (deadline !== undefined && now() >= deadline)
  }

  isSubmitted(surveyId: string) {
    return this.readable(surveyId)?.submitted ?? false
  }

  answeredCount(surveyId: string) {
    const sheet = this.readable(surveyId)
    if (sheet?.submitted) return TourismSurveyCatalog.find(surveyId)?.questionCount ?? 0
    return [...(sheet?.answers.values() ?? [])].filter(({ option }) => option !== undefined).length
  }

  answerFor(surveyId: string, questionId: string) {
    return this.isSubmitted(surveyId) ? undefined : this.readable(surveyId)?.answers.get(questionId)
  }

  firstUnanswered(surveyId: string) {
    const index = TourismSurveyCatalog.questionsOf(surveyId).findIndex(
      ({ id }) => this.answerFor(surveyId, id)?.option === undefined,
    )
    return index < 0 ? undefined : index
  }

  resumeIndex(surveyId: string) {
    if (this.isSubmitted(surveyId) || this.isClosed(surveyId)) return 0
    return (
      this.firstUnanswered(surveyId) ?? Math.max(TourismSurveyCatalog.questionsOf(surveyId).length - 1, 0)
    )
  }

  save(surveyId: string, questionId: string, given: Partial<TourismSurveyAnswer>) {
    const sheet = this.sheet(surveyId)
    if (sheet.version !== sheetVersion || sheet.submitted || sheet.closed) return
    sheet.answers.set(questionId, { comment: '', ...sheet.answers.get(questionId), ...given })
    sheet.savedAt = new Date()
    void this.persist()
  }

  async markClosed(surveyId: string) {
    const sheet = this.sheet(surveyId)
    if (sheet.submitted) return
    sheet.closed = true
    await this.persist()
  }

  async submit(surveyId: string) {
    const sheet = this.sheet(surveyId)
    if (sheet.submitted || this.isClosed(surveyId)) return
    sheet.submitted = true
    sheet.submittedAt = new Date()
    if (sheet.reward === 'eligible') sheet.reward = 'pending'
    sheet.answers.clear()
    await this.persist()
  }

  private readable(surveyId: string) {
    const sheet = this.sheets.get(surveyId)
    return sheet?.version === sheetVersion ? sheet : undefined
  }

  /** Another window of the app may have saved answers meanwhile. False where none are stored. */
  private takeOver() {
    const stored = this.#kept.read()
    if (stored?.demoSeeded !== true) return false
    const found = JSON.stringify(stored)
    if (found !== this.#seen) this.sheets = readSheets(stored.surveys)
    this.#seen = found
    return true
  }

  private sheet(surveyId: string) {
    this.takeOver()
    if (!this.sheets.has(surveyId)) this.sheets.set(surveyId, newSheet(surveyId))
    return this.sheets.get(surveyId)!
  }

  /** Where the storage takes nothing, the sheets last as long as the app runs. */
  private persist() {
    const written = this.#kept.write({ demoSeeded: true, surveys: writeSheets(this.sheets) })
    this.#seen = JSON.stringify(this.#kept.read())
    return written
  }
}
