import { makeAutoObservable } from 'mobx'
import {
  QuestionType,
  surveyVoteJoinedAnswer,
  type SurveyVoteInputs,
  type SurveyVoteQuestion,
} from '../survey-vote.ts'

/** One question with what the user has given for it. */
export class QuestionInputs implements SurveyVoteInputs {
  readonly question: SurveyVoteQuestion
  chosen = ''
  chosenSet = new Set<string>()
  blanks: string[]
  essay = ''

  constructor(question: SurveyVoteQuestion) {
    this.question = question
    // A stem without a marker gets one blank below it.
    const count = question.type === QuestionType.blanks ? question.blankCount || 1 : 0
    this.blanks = Array.from({ length: count }, () => '')
    makeAutoObservable(this, { question: false })
  }

  get answer() {
    return surveyVoteJoinedAnswer(this.question, this)
  }

  /** Views that only ask this rest while the user types. */
  get complete() {
    return this.answer !== undefined
  }

  get touched() {
    return this.complete || this.blanks.some(Boolean)
  }

  select(value: string) {
    this.chosen = value
  }

  toggle(value: string) {
    if (!this.chosenSet.delete(value)) this.chosenSet.add(value)
  }

  fill(blank: number, text: string) {
    this.blanks[blank] = text
  }

  write(text: string) {
    this.essay = text
  }
}
