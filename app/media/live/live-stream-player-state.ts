import { makeAutoObservable, observableRef, reaction, untracked } from 'mobx'
import { Fullscreen } from '../../phone/fullscreen.ts'
import { AudibleSource } from '../audible-source.ts'
import { Reconnect } from '../engine/reconnect.ts'
import { LiveFirstFrameTimeoutController } from './first-frame-watchdog.ts'
import { LiveStreamPlayerSession } from './live-stream-session.ts'
import {
  isIgnorableLivePlayerLog,
  type LivePlaybackFailure,
  type LivePlaybackFailureKind,
  type LivePlaybackStatus,
} from './playback-status.ts'

/** Times are milliseconds. */
export interface LiveStreamOptions {
  url: string
  isReplay?: boolean
  paused?: boolean
  muted?: boolean
  /** The host's, to hand the stream from player to player; without one the player has its own. Read once. */
  session?: LiveStreamPlayerSession
  /** Where a replay begins. */
  initialPosition?: number
  /** 8 s and one silent retry, unless given. Read once. */
  firstFrameTimeLimit?: number
  firstFrameRetries?: number
  onPlayingChanged?(playing: boolean): void
  onBufferingChanged?(buffering: boolean): void
  /** From the first picture on. */
  onPosition?(position: number, duration: number): void
  onFirstFrame?(): void
  onCompleted?(): void
  onStatusChanged?(status: LivePlaybackStatus): void
  /** The player only keeps its cover up: the host says what happened and offers `retry`. */
  onFailure?(failure: LivePlaybackFailure): void
}

/** Plays one live stream or replay for a `LiveStreamPlayer`, whose `ref` leads the host here. */
export class LiveStreamPlayerState {
  readonly session: LiveStreamPlayerSession
  readonly fullscreen = new Fullscreen(() => this.leftFullscreen())
  firstFrameShown: boolean
  failure?: LivePlaybackFailure = undefined
  #options: LiveStreamOptions
  #box: () => HTMLElement | null
  #ownsSession: boolean
  #lease = 0
  #watchdog: LiveFirstFrameTimeoutController
  /** Has opened its stream or taken it over: what the engine reported before was another's. */
  #begun = false
  /** Full screen keeps the stream playing, whatever the host asks for. */
  #audibleHold = false
  #reconnect: Reconnect
  #endings: (() => void)[] = []
  #closed = false

  constructor(options: LiveStreamOptions, box: () => HTMLElement | null) {
    this.#options = options
    this.#box = box
    this.#ownsSession = !options.session
    this.session = options.session ?? new LiveStreamPlayerSession()
    this.#reconnect = new Reconnect(this.engine)
    // A stream that is handed over shows no cover, not even for one frame.
    this.firstFrameShown = this.session.canReuse(options.url) && untracked(() => this.engine.state.firstFrame)
    this.#watchdog = new LiveFirstFrameTimeoutController({
      timeout: options.firstFrameTimeLimit ?? 8000,
      maxRetries: options.firstFrameRetries ?? 1,
      onRetry: () => this.open(),
      onTimeout: (attempts) => this.fail('firstFrameTimeout', attempts),
    })
    makeAutoObservable(this, { session: false, fullscreen: false, failure: observableRef })
  }

  get engine() {
    return this.session.engine
  }

  get status(): LivePlaybackStatus {
    if (this.failure) return 'failed'
    if (!this.firstFrameShown) return 'loading'
    return this.engine.state.buffering || this.engine.state.interrupted ? 'buffering' : 'playing'
  }

  /** Claims the session at once: a player that leaves in the same moment must find its lease stale. */
  start() {
    this.#lease = this.session.claim()
    const { streams, state } = this.engine
    this.#endings = [
      streams.playing.add((playing) => this.#options.onPlayingChanged?.(playing)),
      streams.buffering.add((buffering) => this.#options.onBufferingChanged?.(buffering)),
      streams.completed.add(() => this.#options.onCompleted?.()),
      streams.position.add((position) => {
        if (this.firstFrameShown && this.holdsStream()) this.#options.onPosition?.(position, state.duration)
      }),
      streams.error.add((message) => this.onError(message)),
      reaction(
        () => state.firstFrame,
        (decoded) => (decoded ? this.markFirstFrame() : (this.firstFrameShown = false)),
      ),
      reaction(
        () => this.status,
        (status) => this.#options.onStatusChanged?.(status),
      ),
    ]
    void AudibleSource.claim().then(() => this.begin())
  }

  close() {
    this.#closed = true
    this.#watchdog.settle()
    this.#reconnect.end()
    for (const end of this.#endings) end()
    this.fullscreen.exit()
    if (this.#ownsSession) this.session.dispose()
    else this.session.release(this.#lease)
  }

  /** Follows what the host asks for now. */
  update(options: LiveStreamOptions) {
    const before = this.#options
    this.#options = options
    const changed = (key: 'isReplay' | 'paused' | 'muted') => Boolean(before[key]) !== Boolean(options[key])
    if (before.url !== options.url || changed('isReplay')) return this.retry()
    if (!this.#begun) return
    if (changed('muted')) this.applyVolume()
    if (changed('paused')) this.applyPaused()
  }

  playMedia() {
    if (!this.#begun) return
    // The host has reset the session meanwhile.
    if (!this.session.requestedUrl) return this.retry()
    if (!this.firstFrameShown && !this.failure) this.#watchdog.arm()
    this.engine.play()
  }

  pauseMedia() {
    this.#watchdog.cancel()
    this.engine.pause()
  }

  /** Answers whether it got there. Playing or paused, it stays so. */
  seekTo(position: number) {
    return this.engine.seek(position)
  }

  /** A fresh start of the address. */
  retry() {
    this.#watchdog.reset()
    this.session.attempts = 0
    this.open()
  }

  /** To be called within the tap, before any `await`. False when nothing changed. */
  openFullscreen({ ensurePlaying = false, ensureAudible = false } = {}) {
    const box = this.#box()
    if (!box || this.fullscreen.active) return false
    this.#audibleHold = ensurePlaying || ensureAudible
    if (ensurePlaying && this.firstFrameShown) this.engine.play()
    else if (ensurePlaying) this.retry()
    if (ensureAudible) this.engine.setVolume(100)
    this.fullscreen.enter(box, this.engine.state)
    return true
  }

  private leftFullscreen() {
    this.#audibleHold = false
    if (this.#closed) return
    if (this.#options.paused) this.pauseMedia()
    this.applyVolume()
  }

  private holdsStream() {
    return this.#begun && this.session.requestedUrl === this.#options.url
  }

  private shouldPlay() {
    return this.#audibleHold || !this.#options.paused
  }

  private begin() {
    if (this.#closed || this.#begun) return
    if (!this.session.canReuse(this.#options.url)) return this.retry()
    this.#begun = true
    this.firstFrameShown = this.engine.state.firstFrame
    if (this.firstFrameShown) {
      this.#watchdog.settle()
      this.#options.onFirstFrame?.()
    }
    this.#options.onStatusChanged?.(this.status)
    this.applyVolume()
    this.applyPaused()
  }

  private open() {
    if (this.#closed) return
    const { url, isReplay } = this.#options
    this.#begun = true
    this.failure = undefined
    this.firstFrameShown = false
    this.applyVolume()
    this.#watchdog.arm()
    // An opening that another has replaced never fails.
    this.session.open(url, { live: !isReplay, play: this.shouldPlay() }).catch(() => this.fail('media'))
  }

  private applyVolume() {
    this.engine.setVolume(this.#options.muted ? 0 : 100)
  }

  private applyPaused() {
    if (this.shouldPlay()) this.playMedia()
    else this.pauseMedia()
  }

  /** Also after a failure: a stream that starts after all takes it back. */
  private markFirstFrame() {
    if (!this.holdsStream()) return
    const recovered = this.failure !== undefined
    const { initialPosition = 0, onFirstFrame } = this.#options
    this.#watchdog.settle()
    if (initialPosition > 0) void this.engine.seek(initialPosition)
    this.failure = this.session.failure = undefined
    this.firstFrameShown = true
    if (recovered) this.applyPaused()
    onFirstFrame?.()
  }

  private onError(message: string) {
    if (isIgnorableLivePlayerLog(message) || !this.holdsStream()) return
    if (!this.firstFrameShown) return this.fail('media')
    this.#reconnect.begin()
  }

  private fail(kind: LivePlaybackFailureKind, attempts = this.session.attempts) {
    if (this.#closed || this.failure || this.firstFrameShown || !this.holdsStream()) return
    const failure: LivePlaybackFailure = { kind: navigator.onLine ? kind : 'offline', attempts }
    this.#watchdog.cancel()
    this.engine.pause()
    this.failure = this.session.failure = failure
    // The host's words and its retry lie beside the box that has the screen.
    this.fullscreen.exit()
    // After the new status has been told.
    queueMicrotask(() => this.failure === failure && this.#options.onFailure?.(failure))
  }
}
