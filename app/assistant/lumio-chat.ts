import { makeAutoObservable, reaction } from 'mobx'
import { LoginGuard } from '../account/login-guard.ts'
import { text } from '../core/language.ts'
import { QvToast } from '../core/screen/toast.ts'
import { Keyboard } from '../phone/keyboard.ts'
import { AppLifecycle } from '../phone/lifecycle.ts'
import { normalizeLumioAnswer } from './answer/normalize-answer.ts'
import { ChatScroll } from './chat/chat-scroll.ts'
import { LumioSession, type LumioTurn } from './lumio-session.ts'
import { LumioSpeechController, type LumioSpeechNotice } from './speech/speech-controller.ts'

const notices: Record<LumioSpeechNotice, [zh: string, en: string]> = {
  failed: ['朗读失败，请再试一次', "Couldn't read that aloud. Try again."],
  unavailable: ['当前没有可用的语音', 'No voice is available'],
  autoplayBlocked: ['请点击朗读', 'Tap Read to play'],
  empty: ['没有可朗读的内容', 'Nothing to read'],
}

/** What the assistant's page holds. Nothing of the conversation outlives it. */
export class LumioChat {
  readonly session = new LumioSession()
  readonly speech = new LumioSpeechController()
  readonly scroll = new ChatScroll()
  draft = ''
  #listening: (() => void)[] = []
  #closed = false

  constructor() {
    makeAutoObservable(this)
  }

  onInit() {
    const { session, speech } = this
    this.#listening = [
      AppLifecycle.listen((state) => {
        if (state !== 'hidden' && state !== 'paused') return
        session.stop()
        speech.stop()
      }),
      reaction(
        () => session.last?.completed,
        () => this.#maybeAutoSpeak(),
      ),
      reaction(
        () => speech.notice,
        (notice) => notice && QvToast.show(text(...notices[speech.takeNotice()!])),
      ),
    ]
  }

  onUserChange() {
    this.speech.stop()
  }

  onClose() {
    this.#closed = true
    for (const end of this.#listening) end()
    this.speech.dispose()
    this.session.dispose()
  }

  /** The one way of a question into the chat. Where it isn't sent, the field keeps its text. */
  async ask(question: string) {
    if (!question.trim() || this.session.busy) return false
    this.speech.expectAnswer()
    if (!(await this.#mayAsk()) || !this.session.send(question)) return false
    this.speech.stop()
    // A ready-made question leaves what the user is writing.
    if (question === this.draft) this.draft = ''
    this.scroll.followBottom()
    Keyboard.hide()
    return true
  }

  toggleBroadcast() {
    const enabled = !this.speech.enabled
    if (enabled) QvToast.show(text('语音播报已开启', 'Voice reading is on'))
    this.speech.setEnabled(enabled, this.session.last)
  }

  async retry() {
    if (await this.#mayAsk()) this.session.retry()
  }

  async redo(turn: LumioTurn) {
    if (this.session.busy || !(await this.#mayAsk())) return
    if (this.speech.activeKey === turn.id) this.speech.stop()
    this.session.regenerate()
  }

  async copyAnswer(turn: LumioTurn) {
    try {
      await navigator.clipboard.writeText(normalizeLumioAnswer(turn.plainText))
      if (!this.#closed) QvToast.show(text('已复制', 'Copied'))
    } catch (error) {
      console.warn(error)
    }
  }

  /** Also for asking again: the session may have expired since. */
  async #mayAsk() {
    return (await LoginGuard.ensureLoggedIn('lumio')) && !this.#closed
  }

  #maybeAutoSpeak() {
    const turn = this.session.last
    if (!turn?.completed) return
    turn.completed = false
    this.speech.onAnswerCompleted(turn)
  }
}
