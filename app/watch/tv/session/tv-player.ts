import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { text } from '../../../core/language.ts'
import { Latest } from '../../../core/latest.ts'
import { AppVideoEngine } from '../../../media/engine/video-engine.ts'
import { TookTooLong, withLimit } from '../../../phone/waiting.ts'
import type { TvProgram } from '../schedule/tv-slots.ts'

export type TvPlaybackPhase = 'idle' | 'opening' | 'buffering' | 'playing' | 'paused' | 'ended' | 'error'
export type TvMediaKind = 'live' | 'replay'

/** A channel's live stream, or with `replay` the recording of one of its programmes. */
export interface TvSource {
  channelId: string
  url: string
  replay?: TvProgram
  /** Both are observed: they change with the clock. */
  title(): string
  isForbidden?(): boolean
}

const silentRetries = 3
/** A server that neither answers nor refuses would keep the picture loading for minutes: it is tried only twice. */
const openingLimit = 15_000
const bufferLimits = {
  live: { min: 3000, max: 15_000, forPlayback: 1000 },
  replay: { min: 8000, max: 50_000, forPlayback: 800 },
}
const signalTroubles =
  /source error|type_source|error_code_io|network|failed to open|playbackexception|no decoder/i

/** Plays one source of television, muted at first, and tries again by itself before it tells of a failure. */
export class TvPlayer {
  readonly engine = new AppVideoEngine('live')
  source?: TvSource = undefined
  /** The engine carries the source; not between two tries, after a failure or in a blackout. */
  sourceAttached = false
  errorText?: string = undefined
  #opening = new Latest()
  #retryCount = 0
  #retryTimer?: ReturnType<typeof setTimeout>
  /** Whether the next try plays, and where a replay broke off. */
  #resume = { play: true, position: 0 }

  constructor() {
    makeAutoObservable(this, { engine: false, source: observableRef })
    this.setMuted(true)
  }

  /** Watches the engine and the blackouts until the answer is called. */
  follow() {
    const stops = [
      this.engine.streams.error.add((message) => this.#handlePlaybackError(message)),
      reaction(
        () => this.firstFrameReady,
        (ready) => ready && (this.#retryCount = 0),
      ),
      reaction(
        () => this.forbidden,
        (forbidden) => forbidden && this.#detach(),
      ),
    ]
    return () => stops.forEach((stop) => stop())
  }

  get mediaKind(): TvMediaKind {
    return this.source?.replay ? 'replay' : 'live'
  }

  /** A blackout holds the source back: nothing is loaded, so no control anywhere can start it. */
  get forbidden() {
    return this.source?.isForbidden?.() ?? false
  }

  get firstFrameReady() {
    return this.sourceAttached && this.engine.state.firstFrame
  }

  get muted() {
    return this.engine.state.volume === 0
  }

  get phase(): TvPlaybackPhase {
    const { completed, buffering, playing } = this.engine.state
    if (!this.source) return 'idle'
    if (this.forbidden) return 'paused'
    if (this.errorText) return 'error'
    if (!this.firstFrameReady) return 'opening'
    if (completed && this.source.replay) return 'ended'
    if (buffering) return 'buffering'
    return playing ? 'playing' : 'paused'
  }

  /** It plays, or will as soon as it can. */
  get wantsToPlay() {
    if (this.phase === 'opening') return this.#resume.play
    return this.phase === 'playing' || this.phase === 'buffering'
  }

  holds({ channelId, url, replay }: TvSource) {
    const held = this.source
    return (
      this.sourceAttached &&
      held?.channelId === channelId &&
      held.url === url &&
      held.replay?.menuId === replay?.menuId
    )
  }

  open(source: TvSource, position = 0) {
    this.#detach()
    this.source = source
    this.#retryCount = 0
    this.#resume = { play: true, position }
    if (!this.forbidden) void this.#load(source)
  }

  retry() {
    if (this.source) this.open(this.source, this.#resume.position)
  }

  /** The next source starts muted again. */
  stop() {
    this.#detach()
    this.source = undefined
    this.setMuted(true)
  }

  play() {
    this.#resume.play = true
    this.engine.play()
  }

  pause() {
    this.#resume.play = false
    this.engine.pause()
  }

  togglePlay() {
    if (this.wantsToPlay) this.pause()
    else this.play()
  }

  setMuted(muted: boolean) {
    this.engine.setVolume(muted ? 0 : 100)
  }

  async #load({ url }: TvSource) {
    const { mediaKind } = this
    const { play, position } = this.#resume
    const opening = this.engine.open(url, play, {
      live: mediaKind === 'live',
      limits: bufferLimits[mediaKind],
    })
    this.sourceAttached = true
    if (position) void this.engine.seek(position)
    try {
      await this.#opening.run(withLimit(opening, openingLimit))
    } catch (error) {
      const tookTooLong = error instanceof TookTooLong
      if (tookTooLong) this.#retryCount++
      this.#handlePlaybackError(tookTooLong ? 'network' : (error as Error).message)
    }
  }

  #detach() {
    clearTimeout(this.#retryTimer)
    this.#opening.drop()
    this.sourceAttached = false
    this.errorText = undefined
    this.engine.stop()
  }

  #handlePlaybackError(message: string) {
    const { source, engine } = this
    if (!source || !this.sourceAttached) return
    // Full screen and the system's buttons command the engine itself.
    this.#resume.play = engine.wantsToPlay || engine.state.interrupted
    if (source.replay && this.firstFrameReady) this.#resume.position = engine.state.position
    this.#detach()
    if (++this.#retryCount > silentRetries) this.errorText = friendlyErrorMessage(message, this.mediaKind)
    else this.#retryTimer = setTimeout(() => void this.#load(source), this.#retryCount * 250)
  }
}

export function friendlyErrorMessage(message: string, kind: TvMediaKind) {
  const words = message.trim()
  const isSignal = signalTroubles.test(words)
  if (!isSignal && words && words.length <= 80) return words
  if (kind === 'replay') return text('回放加载失败，请重试', "Couldn't load the replay. Try again.")
  return isSignal
    ? text('直播信号异常，请重试', 'No live signal. Try again.')
    : text('直播加载失败，请重试', "Couldn't load the live stream. Try again.")
}
