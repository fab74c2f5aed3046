import { daysAgoAt } from '../../../core/formats/days.ts'
import { readRows } from '../../../core/server/fields.ts'
import { keptState } from '../kept-state.ts'
import { QuizAttempt } from './quiz-attempt.ts'
import { TavrinQuizCatalog } from './quiz-catalog.ts'

const kept = keptState(
  'quiz',
  ({ demoSeeded, attempts }) =>
    demoSeeded === true
      ? readRows(attempts, QuizAttempt.fromJson).filter(({ submitted }) => submitted)
      : undefined,
  (attempts) => attempts && { demoSeeded: true, attempts: attempts.map(QuizAttempt.toJson) },
)

/** The quizzes that one sign-in has completed. They lie on the phone only, and begin with two samples. */
export const QuizAttempts = {
  get list(): readonly QuizAttempt[] {
    return kept.value ?? []
  },

  find: (id: string) => QuizAttempts.list.find((attempt) => attempt.id === id),

  /** Comes before all else. */
  ensure: () => kept.change((attempts) => attempts ?? seedQuizAccount()),
}

const seedQuizAccount = () => [
  demoAttempt('knowledge', 8, 252, daysAgoAt(0, 10, 26)),
  demoAttempt('trade', 10, 308, daysAgoAt(1, 20, 16)),
]

/** Its first questions are answered rightly, the rest wrongly. */
function demoAttempt(
  categoryId: string,
  correctCount: number,
  elapsedSeconds: number,
  time: Date,
): QuizAttempt {
  const questions = TavrinQuizCatalog.questionsOf(categoryId)
  const chosen = (right: number, i: number) => (i < correctCount ? right : Number(right === 0))
  return {
    id: `quiz-demo-${categoryId}`,
    categoryId,
    version: 1,
    questions,
    answers: new Map(questions.map(({ id, correctIndex }, i) => [id, chosen(correctIndex, i)])),
    elapsedSeconds,
    resumeIndex: questions.length - 1,
    submitted: true,
    lastAnsweredAt: time,
    submittedAt: time,
    correctCount,
    pointsAwarded: 5,
  }
}
