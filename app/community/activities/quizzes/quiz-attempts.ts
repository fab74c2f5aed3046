import { daysAgoAt } from '../../../core/formats/days.ts'
import { PerSignIn } from '../../../core/per-sign-in.ts'
import { readRows } from '../../../core/server/fields.ts'
import { QvStorage } from '../../../core/storage.ts'
import { KeptState } from '../kept-state.ts'
import { QuizAttempt } from './quiz-attempt.ts'
import { TavrinQuizCatalog } from './quiz-catalog.ts'

/** The quizzes that one sign-in has completed. They lie on the phone only, and begin with two samples. */
export class QuizAttempts {
  static #all = new PerSignIn(() => new QuizAttempts())

  static get current() {
    return QuizAttempts.#all.current
  }

  list: readonly QuizAttempt[] = []
  #kept = new KeptState('quiz')
  #loaded = false

  find(id: string) {
    return this.list.find((attempt) => attempt.id === id)
  }

  async ensure() {
    if (!(await QvStorage.ensureReady())) throw new Error(QvStorage.lastError ?? 'storage unavailable')
    if (this.#loaded) return
    this.#loaded = true
    const { demoSeeded, attempts } = this.#kept.read() ?? {}
    const stored = demoSeeded === true ? readRows(attempts, QuizAttempt.fromJson) : undefined
    this.list = stored?.filter(({ submitted }) => submitted) ?? seedQuizAccount()
    if (this.list.length !== stored?.length) await this.#persist()
  }

  async reload() {
    this.#loaded = false
    await this.ensure()
  }

  async #persist() {
    const written = await this.#kept.write({ demoSeeded: true, attempts: this.list.map(QuizAttempt.toJson) })
    if (!written) throw new Error('quiz persist failed')
  }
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
