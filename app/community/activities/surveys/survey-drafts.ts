/*
 * Keeps the answers to built-in surveys per owner and derives progress, closing and list records
 * from them. Reads go through `#sheetOf`, or through `#readable` where the answers must fit the
 * current questions, and writes go through `#change`, which replaces the map instead of editing
 * it. `ensure` has to run first: a change made on absent state starts a map of its own, and
 * `ensure` then leaves that map without the seeded sheets.
 */
import { keptState } from '../kept-state.ts'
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

/**
 * State stored without `demoSeeded: true` reads as undefined, which is what makes `ensure` seed
 * it.
 */
const kept = keptState(
  'survey',
  ({ demoSeeded, surveys }) => (demoSeeded === true ? readSheets(surveys) : undefined),
  (sheets) => sheets && { demoSeeded: true, surveys: writeSheets(sheets) },
)

/**
 * The sheets of the built-in surveys, of whoever is signed in when this is made. They lie on the phone only;
 * `ensure` comes before all else.
 */
export class TourismSurveyDrafts {
  readonly #owner = kept.owner

  ensure() {
    kept.change((sheets) => sheets ?? seededSheets(), this.#owner)
  }

  /** In the catalogue's order, as of now. */
  records(): SurveyMineRecord[] {
    // A survey without a sheet yields an empty array, which `flatMap` drops.
    return TourismSurveyCatalog.items.flatMap(({ id, questionCount, rewardPoints, deadline }) => {
      const sheet = this.#sheetOf(id)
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

  /**
   * Submission wins over closing, so a submitted survey stays submitted after its deadline. The
   * deadline itself already counts as closed.
   */
  isClosed(surveyId: string) {
    const sheet = this.#sheetOf(surveyId)
    if (!sheet || sheet.submitted) return false
    const deadline = TourismSurveyCatalog.find(surveyId)?.deadline
    return sheet.closed || (deadline !== undefined && now() >= deadline)
  }

  isSubmitted(surveyId: string) {
    return this.#readable(surveyId)?.submitted ?? false
  }

  /**
   * `submit` empties the answers, so a submitted sheet reports the full question count. Otherwise
   * an answer with a comment but no option does not count.
   */
  answeredCount(surveyId: string) {
    const sheet = this.#readable(surveyId)
    if (sheet?.submitted) return TourismSurveyCatalog.find(surveyId)?.questionCount ?? 0
    return [...(sheet?.answers.values() ?? [])].filter(({ option }) => option !== undefined).length
  }

  answerFor(surveyId: string, questionId: string) {
    return this.isSubmitted(surveyId) ? undefined : this.#readable(surveyId)?.answers.get(questionId)
  }

  firstUnanswered(surveyId: string) {
    const index = TourismSurveyCatalog.questionsOf(surveyId).findIndex(
      ({ id }) => this.answerFor(surveyId, id)?.option === undefined,
    )
    return index < 0 ? undefined : index
  }

  /**
   * With 8 questions, 6 answered in order resume at index 6, and all 8 answered resume at index 7.
   * `Math.max` keeps an empty list at 0.
   */
  resumeIndex(surveyId: string) {
    if (this.isSubmitted(surveyId) || this.isClosed(surveyId)) return 0
    return (
      this.firstUnanswered(surveyId) ?? Math.max(TourismSurveyCatalog.questionsOf(surveyId).length - 1, 0)
    )
  }

  save(surveyId: string, questionId: string, given: Partial<TourismSurveyAnswer>) {
    this.#change(surveyId, (sheet) => {
      if (sheet.version !== sheetVersion || sheet.submitted || sheet.closed) return sheet
      // Later spreads win, so a partial answer keeps the rest: `{ option: 2, comment: '' }` given
      // `{ comment: 'ok' }` becomes `{ option: 2, comment: 'ok' }`.
      const answer = { comment: '', ...sheet.answers.get(questionId), ...given }
      return { ...sheet, savedAt: new Date(), answers: new Map([...sheet.answers, [questionId, answer]]) }
    })
  }

  markClosed(surveyId: string) {
    this.#change(surveyId, (sheet) => (sheet.submitted ? sheet : { ...sheet, closed: true }))
  }

  submit(surveyId: string) {
    if (this.isClosed(surveyId)) return
    this.#change(surveyId, (sheet) => {
      if (sheet.submitted) return sheet
      const reward = sheet.reward === 'eligible' ? 'pending' : sheet.reward
      return { ...sheet, submitted: true, submittedAt: new Date(), reward, answers: new Map() }
    })
  }

  #sheetOf(surveyId: string) {
    return kept.of(this.#owner)?.get(surveyId)
  }

  #readable(surveyId: string) {
    const sheet = this.#sheetOf(surveyId)
    return sheet?.version === sheetVersion ? sheet : undefined
  }

  /**
   * `next` must return the very same sheet to mean "no change"; the map then keeps its identity
   * too.
   */
  #change(surveyId: string, next: (sheet: SurveySheet) => SurveySheet) {
    kept.change((sheets) => {
      const sheet = sheets?.get(surveyId) ?? newSheet(surveyId)
      const changed = next(sheet)
      return changed === sheet ? sheets : new Map([...(sheets ?? []), [surveyId, changed]])
    }, this.#owner)
  }
}
