import { makeAutoObservable, observableRef } from 'mobx'
import { LoginGuard } from '../../../../account/login-guard.ts'
import { text } from '../../../../core/language.ts'
import type { Layer } from '../../../../core/navigator/layer.ts'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import type { Controller } from '../../../../core/registry.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { toastUnlessExpired } from '../../../../core/server/failures.ts'
import { fieldText } from '../../../../core/server/fields.ts'
import { QvScore } from '../../../../core/server/score.ts'
import { QvDialog } from '../../../../ui/modals/dialog.tsx'
import { TavrinPoints } from '../../points.ts'
import type { PaperArguments } from '../open-paper.ts'
import { surveyVoteAlreadySubmitted, SurveyVoteRepository } from '../survey-vote-repository.ts'
import { SurveyVoteException } from '../survey-vote.ts'
import { QuestionInputs } from './question-inputs.ts'

const source = 'tavrin-quiz'

const wordsOf = (error: unknown) => (error instanceof SurveyVoteException ? error.message : '')

/** One way through a server's quiz or survey: question by question, never back, and all answers at the end. */
export class PaperPlay implements Controller {
  title: string
  backgroundUrl: string
  questions: QuestionInputs[] = []
  index = 0
  loading = false
  /** Why there are no questions; empty where there is nothing more to tell than that. */
  failure = ''
  submitting = false
  alreadySubmitted = false
  readonly #id: string
  readonly #page: Layer
  /** The answers of the last try. */
  #tried = ''
  #closed = false

  constructor(given: Partial<PaperArguments>, page: Layer) {
    this.#id = fieldText(given.id)
    this.#page = page
    this.title = fieldText(given.title)
    this.backgroundUrl = fieldText(given.backgroundUrl)
    this.loading = Boolean(this.#id)
    makeAutoObservable(this, { questions: observableRef })
  }

  onInit() {
    this.#closed = false
    void TavrinPoints.refreshOnEnter()
    void this.boot()
  }

  onClose() {
    this.#closed = true
  }

  get shown() {
    return this.questions[this.index]
  }

  get isLast() {
    return this.index === this.questions.length - 1
  }

  /** What is on its way, or can't be sent any more, isn't changed. */
  get locked() {
    return this.submitting || this.alreadySubmitted
  }

  get canGoOn() {
    return !this.locked && Boolean(this.shown?.complete)
  }

  get holdsAnswers() {
    return !this.alreadySubmitted && this.questions.some(({ touched }) => touched)
  }

  boot = async () => {
    if (!this.#id) return
    this.loading = true
    try {
      if (await LoginGuard.ensureLoggedIn(source)) await this.load()
      else return QvNavigator.close(this.#page)
    } catch (error) {
      this.failure = wordsOf(error)
    }
    this.loading = false
  }

  async next() {
    if (!this.canGoOn) return
    if (this.isLast) await this.submit()
    else this.index++
  }

  private async load() {
    const submitted = await SurveyVoteRepository.hasSubmitted(this.#id)
    if (this.#page.leaving) return
    const { title, backgroundImage, questions } = await SurveyVoteRepository.fetchDetail(this.#id)
    this.title = title || this.title
    this.backgroundUrl = backgroundImage || this.backgroundUrl
    this.questions = questions.map((question) => new QuestionInputs(question))
    this.failure = questions.length ? '' : text('暂无题目', 'No questions')
    if (submitted) void this.promptAlreadySubmitted()
  }

  private async submit() {
    const answers = new Map(this.questions.map(({ question, answer = '' }) => [question.key, answer]))
    const questions = this.questions.map(({ question }) => question)
    const written = JSON.stringify([...answers])
    const isAgain = written === this.#tried
    this.submitting = true
    try {
      // The session may have ended since the questions came.
      if (!(await LoginGuard.ensureLoggedIn(source)) || this.#closed) return
      this.#tried = written
      this.finish(await SurveyVoteRepository.submit(answers, this.#id, questions))
    } catch (error) {
      const isTaken = surveyVoteAlreadySubmitted(error)
      // The first try has arrived, and only its answer was lost.
      if (isTaken && isAgain) return this.finish('提交成功')
      if (this.#page.leaving) return
      if (isTaken) void this.promptAlreadySubmitted()
      else toastUnlessExpired(wordsOf(error) || text('提交失败，请稍后重试', "Couldn't submit. Try again"))
    } finally {
      this.submitting = false
    }
  }

  private finish(said: string) {
    // The server has the answers, so the points are due also to one who has left.
    void QvScore.set('参与答题积分')
    if (this.#page.leaving) return
    QvToast.show(said)
    QvNavigator.close(this.#page, true)
  }

  private async promptAlreadySubmitted() {
    if (this.#page.leaving) return
    this.alreadySubmitted = true
    await QvDialog.alert(text('返回', 'Back'), text('已经提交过，无法再次作答', 'Already submitted'))
    QvNavigator.close(this.#page)
  }
}
