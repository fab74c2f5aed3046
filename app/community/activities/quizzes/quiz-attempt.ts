import { parseDateTime } from '../../../core/formats/date-parsing.ts'
import { fieldText, isFields, type Fields } from '../../../core/server/fields.ts'
import { newestFirst, storedTime } from '../kept-state.ts'

/** A question as it was shown. */
export interface QuizSnapshotQuestion {
  id: string
  stem: string
  options: string[]
  correctIndex: number
  explanation?: string
}

/** One quiz that the user has taken. */
export interface QuizAttempt {
  id: string
  categoryId: string
  version: number
  questions: QuizSnapshotQuestion[]
  /** The chosen option by the question's id. */
  answers: Map<string, number>
  elapsedSeconds: number
  resumeIndex: number
  submitted: boolean
  lastAnsweredAt?: Date
  submittedAt?: Date
  /** As it was counted then. */
  correctCount?: number
  pointsAwarded?: number
}

const isInteger = (value: unknown): value is number => Number.isInteger(value)

const QuizSnapshotQuestion = {
  fromJson(json: unknown): QuizSnapshotQuestion | undefined {
    if (!isFields(json)) return undefined
    const { options, correctIndex } = json
    const [id, stem] = [fieldText(json.id), fieldText(json.stem)]
    if (!id || !stem || !Array.isArray(options) || !isInteger(correctIndex) || !(correctIndex in options))
      return undefined
    const explanation = fieldText(json.explanation) || undefined
    return { id, stem, options: options.map(String), correctIndex, explanation }
  },

  toJson: (question: QuizSnapshotQuestion) => ({ ...question, explanation: question.explanation ?? null }),
}

export const QuizAttempt = {
  /** Nothing where any of it is amiss, be it one question. */
  fromJson(json: Fields): QuizAttempt | undefined {
    const { version, elapsedSeconds, resumeIndex, answers, correctCount, pointsAwarded } = json
    const [id, categoryId] = [fieldText(json.id), fieldText(json.categoryId)]
    if (!id || !categoryId || !Array.isArray(json.questions) || !isFields(answers)) return undefined
    if (!isInteger(version) || !isInteger(elapsedSeconds) || !isInteger(resumeIndex)) return undefined
    const questions = json.questions.map(QuizSnapshotQuestion.fromJson)
    if (!questions.every((question) => question !== undefined)) return undefined
    return {
      id,
      categoryId,
      version,
      questions,
      answers: new Map(
        Object.entries(answers).filter((entry): entry is [string, number] => isInteger(entry[1])),
      ),
      elapsedSeconds,
      resumeIndex,
      submitted: json.submitted === true,
      lastAnsweredAt: parseDateTime(fieldText(json.lastAnsweredAt)),
      submittedAt: parseDateTime(fieldText(json.submittedAt)),
      correctCount: isInteger(correctCount) ? correctCount : undefined,
      pointsAwarded: isInteger(pointsAwarded) ? pointsAwarded : undefined,
    }
  },

  toJson: (attempt: QuizAttempt) => ({
    ...attempt,
    questions: attempt.questions.map(QuizSnapshotQuestion.toJson),
    answers: Object.fromEntries(attempt.answers),
    lastAnsweredAt: storedTime(attempt.lastAnsweredAt),
    submittedAt: storedTime(attempt.submittedAt),
    correctCount: attempt.correctCount ?? null,
    pointsAwarded: attempt.pointsAwarded ?? null,
  }),
}

/** The completed ones, newest first. */
export const filterQuizAttempts = (attempts: readonly QuizAttempt[]) =>
  attempts.filter(({ submitted }) => submitted).toSorted(newestFirst(({ submittedAt }) => submittedAt))
