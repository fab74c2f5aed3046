import { makeAutoObservable, runInAction } from 'mobx'
import { AppExitGate, exitCleanUp } from '../core/exit/app-exit-runtime.ts'
import { LumioRemoteSource } from './ask/answer-source.ts'

export type LumioAnswerPhase = 'waiting' | 'streaming' | 'done' | 'failed' | 'stopped'

/** One question and its answer. */
export class LumioTurn {
  readonly id: string
  readonly question: string
  segments: string[] = []
  phase: LumioAnswerPhase = 'waiting'
  attempts = 0
  /** The answer has just ended with text, and hasn't been offered for reading aloud yet. */
  completed = false

  constructor(id: string, question: string) {
    this.id = id
    this.question = question
    makeAutoObservable(this)
  }

  get inProgress() {
    return this.phase === 'waiting' || this.phase === 'streaming'
  }

  get plainText() {
    return this.segments
      .filter((segment) => segment)
      .reduce((text, segment) => (text.endsWith('\n') ? text + segment : `${text}\n${segment}`), '')
      .trim()
  }

  get hasText() {
    return this.segments.some((segment) => /\S/.test(segment))
  }

  /** The first piece of an attempt takes the place of what an earlier one left. */
  append(piece: string) {
    if (this.phase === 'waiting') this.segments = ['']
    this.segments[this.segments.length - 1] += piece
    this.phase = 'streaming'
  }
}

/** One conversation. At most one of its answers is in progress, and that is the last. */
export class LumioSession {
  static readonly activeSessions = new Set<LumioSession>()
  turns: LumioTurn[] = []
  #request?: AbortController

  constructor() {
    makeAutoObservable(this)
    LumioSession.activeSessions.add(this)
  }

  get last() {
    return this.turns.at(-1)
  }

  get chatting() {
    return this.turns.length > 0
  }

  get busy() {
    return this.last?.inProgress ?? false
  }

  /** Whether the question was taken. */
  send(text: string) {
    if (AppExitGate.blocksStart || !text.trim() || this.busy) return false
    const turn = new LumioTurn(`q${this.turns.length + 1}`, text.trim())
    this.turns.push(turn)
    void this.#begin(turn)
    return true
  }

  regenerate() {
    if (this.last && !this.busy) void this.#begin(this.last, { restoresOnFailure: true })
  }

  retry() {
    if (this.last?.phase === 'failed') void this.#begin(this.last)
  }

  stop() {
    if (!this.last?.inProgress) return
    this.#request?.abort()
    this.last.phase = 'stopped'
  }

  dispose() {
    LumioSession.activeSessions.delete(this)
    this.#request?.abort()
  }

  async #begin(turn: LumioTurn, { restoresOnFailure = false } = {}) {
    const { signal } = (this.#request = new AbortController())
    const before = { segments: [...turn.segments], phase: turn.phase }
    const change = (fields: Partial<LumioTurn>) =>
      signal.aborted || runInAction(() => Object.assign(turn, fields))

    change({ attempts: turn.attempts + 1, completed: false, phase: 'waiting' })
    try {
      for await (const piece of LumioRemoteSource.answer(turn.question, signal)) {
        if (signal.aborted) return
        turn.append(piece)
      }
      change({ phase: 'done', completed: turn.hasText })
    } catch {
      change(restoresOnFailure ? before : { phase: 'failed' })
    }
  }
}

exitCleanUp.plug('assistant', () => LumioSession.activeSessions.forEach((session) => session.stop()))
