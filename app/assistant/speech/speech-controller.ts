import { makeAutoObservable } from 'mobx'
import { flag, Kept } from '../../core/kept.ts'
import type { LumioTurn } from '../lumio-session.ts'
import { LumioSpeechUnavailable, LumioSystemSpeechEngine, type LumioSpeechEngine } from './speech-engine.ts'
import { prepareLumioSpeech } from './speech-text.ts'

export type LumioSpeechPhase = 'idle' | 'preparing' | 'playing' | 'paused'
export type LumioSpeechNotice = 'failed' | 'unavailable' | 'autoplayBlocked' | 'empty'

const autoSpeak = new Kept('lumio_auto_speak', 'phone', flag)
const prepareLimit = 8000

/** Reads answers aloud, sentence by sentence: on request, or by itself while its switch is on. */
export class LumioSpeechController {
  phase: LumioSpeechPhase = 'idle'
  /** The id of the turn that is being read. */
  activeKey?: string = undefined
  /** Waits for the page to take it. */
  notice?: LumioSpeechNotice = undefined
  /** What is still to be said, the present sentence first. Each reading has a list of its own. */
  #chunks: string[] = []
  #autoRead = new Set<string>()
  #prepareTimer?: ReturnType<typeof setTimeout>
  #engine: LumioSpeechEngine = new LumioSystemSpeechEngine({
    start: () => this.#onStart(),
    complete: () => this.#onComplete(),
    cancel: () => this.phase !== 'preparing' && this.stop(),
    pause: () => this.#onEnginePause(),
    error: (message) => this.#fail(/not-?allowed|autoplay/i.test(message) ? 'autoplayBlocked' : 'failed'),
  })

  constructor() {
    makeAutoObservable(this)
  }

  get enabled() {
    return autoSpeak.value
  }

  /** Switching on reads the given answer at once, if it is finished. */
  setEnabled(enabled: boolean, turn?: LumioTurn) {
    autoSpeak.change(() => enabled)
    if (!enabled) return this.stop()
    if (!turn || !isFinished(turn)) return
    this.#autoRead.add(attemptOf(turn))
    void this.#start(turn, { byUser: true })
  }

  /** Reading by hand switches auto-speak on as well. */
  read(turn: LumioTurn) {
    const phase = this.phaseFor(turn.id)
    if (phase === 'paused') return this.resume()
    if (phase !== 'idle') return this.stop()
    autoSpeak.change(() => true)
    void this.#start(turn, { byUser: true })
  }

  /** In the tap that asks: the answer comes when no tap may be near. */
  expectAnswer() {
    if (this.enabled && this.phase === 'idle') this.#engine.unlock()
  }

  onAnswerCompleted(turn: LumioTurn) {
    if (!this.enabled || !isFinished(turn) || this.#autoRead.has(attemptOf(turn))) return
    this.#autoRead.add(attemptOf(turn))
    void this.#start(turn, { byUser: false })
  }

  resume() {
    if (this.phase !== 'paused') return
    try {
      this.#engine.resume(this.#chunks[0]!)
      this.phase = 'playing'
    } catch {
      this.stop()
    }
  }

  stop() {
    clearTimeout(this.#prepareTimer)
    this.#chunks = []
    this.activeKey = undefined
    this.phase = 'idle'
    this.#engine.stop()
  }

  takeNotice() {
    const { notice } = this
    this.notice = undefined
    return notice
  }

  phaseFor(id: string): LumioSpeechPhase {
    return id === this.activeKey ? this.phase : 'idle'
  }

  dispose() {
    this.stop()
  }

  async #start(turn: LumioTurn, { byUser }: { byUser: boolean }) {
    const { language, chunks } = prepareLumioSpeech(turn.plainText)
    this.stop()
    if (!chunks.length) {
      if (byUser) this.notice = 'empty'
      return
    }
    this.#chunks = chunks
    this.activeKey = turn.id
    this.phase = 'preparing'
    this.#prepareTimer = setTimeout(() => this.#fail('failed'), prepareLimit)
    try {
      await this.#engine.setLanguage(language)
      if (chunks === this.#chunks) this.#speak()
    } catch (error) {
      if (chunks === this.#chunks)
        this.#fail(error instanceof LumioSpeechUnavailable ? 'unavailable' : 'failed')
    }
  }

  #speak() {
    try {
      this.#engine.speak(this.#chunks[0]!)
    } catch {
      this.#fail('failed')
    }
  }

  #onStart() {
    clearTimeout(this.#prepareTimer)
    if (this.phase === 'preparing') this.phase = 'playing'
  }

  #onComplete() {
    if (this.phase === 'paused') return
    this.#chunks.shift()
    if (this.#chunks.length) this.#speak()
    else this.stop()
  }

  #onEnginePause() {
    if (this.phase !== 'playing') return
    if (this.#engine.holdsPause) this.phase = 'paused'
    else this.stop()
  }

  #fail(notice: LumioSpeechNotice) {
    this.stop()
    this.notice = notice
  }
}

const isFinished = (turn: LumioTurn) => turn.phase === 'done' && turn.hasText

/** An answer that was made anew is read anew. */
const attemptOf = (turn: LumioTurn) => `${turn.id}:${turn.attempts}`
