import { makeAutoObservable, observableRef } from 'mobx'
import { AppExitGate } from '../../../core/exit/app-exit-runtime.ts'
import { VideoPlaybackHub } from '../../../core/exit/video-playback-hub.ts'
import { AudibleSource, stopTvPlaybackForExternalVideo } from '../../../media/audible-source.ts'
import { LiveStreamPlayerSession } from '../../../media/live/live-stream-session.ts'
import { MediaEngine, type EnginePlayer } from '../../../phone/media-engine.ts'
import { SoundingVideos } from '../../../phone/video/sounding-videos.ts'
import { NativeStreamTuning } from './native-stream-tuning.ts'

export type RadioPlaybackPhase = 'idle' | 'loading' | 'buffering' | 'playing' | 'paused' | 'failed'

/** What is listened to: a station's live stream or a replay, and how it is shown. */
export interface RadioListening {
  stationId: string
  url: string
  replay: boolean
  stationName: string
  frequency: string
  programTitle: string
  coverUrl: string
}

/** `held` gives way to something else and still wants to play; `paused` is the user's will. */
type Wish = 'play' | 'held' | 'paused' | 'failed'

const retries = 2
const retryDelay = 2000
const reopens = 2

/** The app's one radio player. It outlives the page, and plays on in the background. */
export class RadioPlaybackSession {
  static readonly instance = new RadioPlaybackSession(MediaEngine.createPlayer)

  listening?: RadioListening = undefined
  /** The radio page has had its one start by itself. */
  autoStartConsumed = false
  /** Nothing starts by itself until the user starts something. */
  listeningEnded = false
  private wish: Wish = 'paused'
  private opening = false
  private awaitsRetry = false
  private engine = { playing: false, buffering: false }
  #createPlayer: () => Promise<EnginePlayer>
  #player?: EnginePlayer
  /** What the engine holds and can play on. */
  #openedUrl?: string
  /** Rises with every start, pause and stop: a step of an earlier one does nothing. */
  #generation = 0
  #errorRetries = 0
  #completionReopens = 0
  #retryTimer?: ReturnType<typeof setTimeout>
  #commandTail = Promise.resolve()
  #unfollowVideos?: () => void
  #stopForExit = () => this.pauseByUser()

  constructor(createPlayer: () => Promise<EnginePlayer>) {
    this.#createPlayer = createPlayer
    makeAutoObservable(this, { listening: observableRef })
  }

  get phase(): RadioPlaybackPhase {
    if (!this.listening) return 'idle'
    if (this.wish !== 'play') return this.wish === 'failed' ? 'failed' : 'paused'
    if (this.opening) return 'loading'
    if (this.engine.buffering) return 'buffering'
    if (this.engine.playing) return 'playing'
    return this.awaitsRetry ? 'buffering' : 'paused'
  }

  /** It sounds, or is about to. */
  get isOn() {
    return ['loading', 'buffering', 'playing'].includes(this.phase)
  }

  get stationId() {
    return this.listening?.stationId
  }

  /** Starts, or plays on what the engine still holds. Television, live streams and whatever else sounds give way. */
  async play(listening: RadioListening) {
    if (AppExitGate.blocksStart || !listening.url) return
    this.#turn('play')
    this.listening = listening
    this.listeningEnded = false
    this.opening = this.#openedUrl !== listening.url
    AudibleSource.onPauseRadio(() => this.pauseForExclusivity())
    // An exit empties the hub.
    VideoPlaybackHub.add(this.#stopForExit)
    stopTvPlaybackForExternalVideo().catch(console.error)
    LiveStreamPlayerSession.pauseAll()
    // The notification starts the radio on any page, also beside a player that had the ear before.
    SoundingVideos.pauseAll()
    this.#unfollowVideos = SoundingVideos.listen(() => void this.pauseForExclusivity())
    await this.#start()
  }

  async resumeIfWanted() {
    if (this.wish === 'play' || this.wish === 'held') await this.resume()
  }

  /** Also what the user paused, or what failed. */
  async resume() {
    if (this.listening) await this.play(this.listening)
  }

  /** For another page or player; `resumeIfWanted` goes on from here. */
  pauseForExclusivity() {
    this.#turn(this.wish === 'play' ? 'held' : this.wish)
    return this.#enqueue(() => this.#player?.pause())
  }

  pauseByUser() {
    this.#turn('paused')
    return this.#enqueue(() => this.#player?.pause())
  }

  /** Forgets the station. */
  stop() {
    this.#turn('paused')
    this.listening = this.#openedUrl = undefined
    return this.#enqueue(() => this.#player?.stop())
  }

  /** Also gives the engine back, which takes much memory. */
  endListening() {
    void this.stop()
    this.listeningEnded = true
    return this.#enqueue(() => {
      const player = this.#player
      this.#player = undefined
      this.engine = { playing: false, buffering: false }
      return player?.dispose()
    })
  }

  updateProgramTitle(programTitle: string) {
    if (this.listening && this.listening.programTitle !== programTitle)
      this.listening = { ...this.listening, programTitle }
  }

  #turn(wish: Wish) {
    this.wish = wish
    this.#generation++
    this.#errorRetries = this.#completionReopens = 0
    this.opening = this.awaitsRetry = false
    clearTimeout(this.#retryTimer)
    this.#unfollowVideos?.()
  }

  /** The engine gets one command at a time. One that fails keeps no other from running. */
  #enqueue(command: () => Promise<void> | undefined) {
    return (this.#commandTail = this.#commandTail.then(command).catch(() => {}))
  }

  #start() {
    const generation = this.#generation
    const isCurrent = () => generation === this.#generation
    return this.#enqueue(async () => {
      try {
        if (isCurrent()) await this.#playOnOrOpen(this.listening!, isCurrent)
      } catch {
        if (isCurrent()) this.#onError()
      }
      if (isCurrent()) this.opening = false
    })
  }

  async #playOnOrOpen({ url, replay }: RadioListening, isCurrent: () => boolean) {
    const player = this.#player ?? (await this.#newPlayer())
    if (this.#openedUrl === url) {
      try {
        return await player.play()
      } catch {
        // The engine has lost it meanwhile.
      }
    }
    this.#openedUrl = undefined
    if (!isCurrent()) return
    this.opening = true
    const { radioProperties, radioReplayProperties } = NativeStreamTuning
    await NativeStreamTuning.apply(player, replay ? radioReplayProperties : radioProperties)
    if (!isCurrent()) return
    await player.open(url)
    if (isCurrent()) this.#openedUrl = url
  }

  async #newPlayer() {
    const player = (this.#player = await this.#createPlayer())
    const follow = () => {
      this.engine = { playing: player.playing, buffering: player.buffering }
      if (this.phase === 'playing') this.#errorRetries = this.#completionReopens = 0
    }
    player.onPlaying(follow)
    player.onBuffering(follow)
    player.onError(() => this.#onError())
    player.onCompleted((completed) => completed && this.#onCompleted())
    await player.setVolume(100).catch(() => {})
    return player
  }

  #onError() {
    this.#openedUrl = undefined
    // An engine that goes away fails the command and reports it too.
    if (this.wish !== 'play' || this.awaitsRetry) return
    if (this.#errorRetries++ >= retries) return this.#turn('failed')
    this.awaitsRetry = true
    this.#retryTimer = setTimeout(() => {
      if (!this.#player?.playing) this.#reopen()
      this.awaitsRetry = false
    }, retryDelay)
  }

  #onCompleted() {
    // Else it is the end of what is being replaced.
    const wasOpen = this.#openedUrl === this.listening?.url
    this.#openedUrl = undefined
    if (this.wish !== 'play' || !wasOpen) return
    if (this.listening?.replay) this.#turn('paused')
    else if (this.#completionReopens++ < reopens) this.#reopen()
    else this.#turn('failed')
  }

  #reopen() {
    this.#openedUrl = undefined
    this.opening = true
    void this.#start()
  }
}
