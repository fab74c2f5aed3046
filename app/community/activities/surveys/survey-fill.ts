/*
 * Steps through the questions of one survey, storing what is given in the drafts at once and
 * holding just the current index itself. On entry `boot` either closes the page of an ended survey
 * or resumes at the first gap. Moving on from the last question leads back to a gap if one is
 * left, and submits otherwise.
 */
import { makeAutoObservable } from 'mobx'
import type { Layer } from '../../../core/navigator/layer.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { TavrinPoints } from '../points.ts'
import { surveyTexts } from './record-views.tsx'
import { TourismSurveyCatalog, type TourismSurveyQuestion } from './survey-catalog.ts'
import { TourismSurveyDrafts } from './survey-drafts.ts'
import type { TourismSurveyAnswer } from './survey-sheet.ts'

/** The way through a built-in survey. It only knows its place: whatever is given goes into the sheet at once. */
export class SurveyFill implements Controller {
  readonly questions: TourismSurveyQuestion[]
  index = 0
  ready = false
  readonly #surveyId: string
  readonly #page: Layer
  readonly #drafts = new TourismSurveyDrafts()

  constructor(surveyId: string, page: Layer) {
    this.#surveyId = surveyId
    this.#page = page
    this.questions = TourismSurveyCatalog.questionsOf(surveyId)
    makeAutoObservable(this, { questions: false })
  }

  onInit() {
    void TavrinPoints.refreshOnEnter()
    this.boot()
  }

  get question() {
    return this.questions[this.index]
  }

  get answer() {
    return this.question && this.#drafts.answerFor(this.#surveyId, this.question.id)
  }

  get isLast() {
    return this.index === this.questions.length - 1
  }

  get canGoBack() {
    return this.index > 0
  }

  /**
   * A comment alone does not let the user go on; option 0 does, as the test is against undefined.
   */
  get canGoOn() {
    return this.answer?.option !== undefined
  }

  give = (given: Partial<TourismSurveyAnswer>) => {
    if (this.question) this.#drafts.save(this.#surveyId, this.question.id, given)
  }

  previous() {
    if (this.canGoBack) this.index--
  }

  next() {
    if (!this.canGoOn) return
    // On the last of 8 questions with the third unanswered, `firstUnanswered` gives 2 and the user
    // lands there. Only undefined submits, so index 0 is still a gap.
    const open = this.isLast ? this.#drafts.firstUnanswered(this.#surveyId) : this.index + 1
    if (open === undefined) this.submit()
    else this.index = open
  }

  private boot() {
    // Seeding precedes the check because `isClosed` answers false for a survey without a sheet,
    // and one seeded as closed would pass as open.
    this.#drafts.ensure()
    if (this.#drafts.isClosed(this.#surveyId)) {
      QvToast.show(surveyTexts.ended())
      return QvNavigator.close(this.#page)
    }
    this.index = this.#drafts.resumeIndex(this.#surveyId)
    this.ready = true
  }

  private submit() {
    this.#drafts.submit(this.#surveyId)
    QvNavigator.close(this.#page)
  }
}
