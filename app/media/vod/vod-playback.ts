/*
 * Drives one on-demand video: opens its address, waits for the first picture, turns taps, slider
 * and drags into calls on the engine, and pauses while the app or the page is away. An open that
 * may start sets the phase to opening, from where it goes to revealed or failed; a signal for each
 * open keeps a late result of an earlier one from changing the phase. onInit connects the engine's
 * streams to this state, and onClose takes the player out of everything it joined. One module
 * variable is shared by all players, so that starting one pauses the other.
 */
import { makeAutoObservable, observableRef, when } from 'mobx'
import { AppExitGate } from '../../core/exit/app-exit-runtime.ts'
import { VideoPlaybackHub } from '../../core/exit/video-playback-hub.ts'
import type { Controller } from '../../core/registry.ts'
import { Fullscreen } from '../../phone/fullscreen.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { AudibleSource } from '../audible-source.ts'
import { AutoHide } from '../controls/auto-hide.ts'
import type { SurfaceDrag } from '../controls/gesture-surface.tsx'
import { Reconnect } from '../engine/reconnect.ts'
import { AppVideoEngine } from '../engine/video-engine.ts'
import { isIgnorableLivePlayerLog } from '../live/playback-status.ts'

export type VodGestureKind = 'seek' | 'volume' | 'brightness'

const firstFrameLimit = 15_000
/**
 * Limits a value to the range from 0 to max: within(1.3) is 1, and within(-40, 200) is 0.
 */
const within = (value: number, max = 1) => Math.min(max, Math.max(0, value))

/** An article can hold several videos: the one that began last has the ear. */
let sounding: AppVideoEngine | undefined

/** One on-demand video: what happens to its media, and what its controls draw. */
export class VodPlayback implements Controller {
  readonly engine = new AppVideoEngine('vod')
  readonly fullscreen = new Fullscreen()
  readonly controls = new AutoHide(() => this.engine.state.playing && !this.scrubbing && !this.gesture)
  phase: 'opening' | 'revealed' | 'failed' = 'opening'
  coverVisible = true
  /** Where the finger holds the slider. */
  sliderPosition?: number = undefined
  gesture?: VodGestureKind = undefined
  /** A page can't set the screen's own, so 1 is the picture undimmed. */
  brightness = 1
  #media = { url: '', autoplay: false }
  #opening?: AbortController
  /**
   * Both reasons can hold at once, and playback goes on only when the last of them is gone.
   */
  #away = new Set<'app' | 'page'>()
  #resumeOnReturn = false
  #reconnect = new Reconnect(this.engine)
  #unfollow?: () => void

  constructor() {
    // The fields with # are out of reach for makeAutoObservable, so a change to them alone redraws
    // nothing.
    makeAutoObservable(this, { engine: observableRef, fullscreen: observableRef, controls: observableRef })
  }

  onInit() {
    VideoPlaybackHub.add(this.stop)
    this.controls.start()
    this.#unfollow = AppLifecycle.listen((state) => {
      // The inactive state neither pauses nor resumes, since the video can still be seen under a
      // system dialog.
      if (state !== 'inactive') this.setAway('app', state !== 'resumed')
    })
    this.engine.streams.playing.add((playing) => playing && this.began())
    this.engine.streams.error.add((message) => {
      if (isIgnorableLivePlayerLog(message)) return
      // An error before the first picture ends in failure. A later one leaves the phase alone, so
      // the picture stays while the reconnecting works.
      if (this.phase === 'opening') this.phase = 'failed'
      else this.#reconnect.begin()
    })
  }

  onClose() {
    VideoPlaybackHub.remove(this.stop)
    this.#unfollow?.()
    this.controls.stop()
    this.#reconnect.end()
    this.fullscreen.exit()
    this.stop()
  }

  get position() {
    // A held slider goes before the engine, also at 0, which ?? lets through.
    return this.sliderPosition ?? this.engine.state.position
  }

  get scrubbing() {
    return this.sliderPosition !== undefined
  }

  get spinner() {
    if (this.gesture || this.phase === 'failed') return false
    const { buffering, interrupted } = this.engine.state
    return this.phase === 'opening' || buffering || interrupted
  }

  async open(url: string, autoplay: boolean) {
    this.#media = { url, autoplay }
    this.#opening?.abort()
    const { signal } = (this.#opening = new AbortController())
    void AudibleSource.claim()
    if (AppExitGate.blocksStart) return
    this.phase = 'opening'
    this.coverVisible = true
    // Autoplay that comes while something is away is only noted here; setAway starts it on the
    // return.
    this.#resumeOnReturn = autoplay && this.#away.size > 0
    const { engine } = this
    try {
      await engine.open(url, autoplay && !this.#away.size)
    } catch {
      // Without an address the engine has kept what it played before.
      if (!url) engine.stop()
      if (!signal.aborted) this.phase = 'failed'
      return
    }
    // Some phones decode nothing until the first play.
    const shows = () => engine.state.firstFrame || (Boolean(engine.state.width) && !engine.wantsToPlay)
    // The timeout is swallowed like an abort, so after 15 s the player counts as revealed even
    // without a picture. The next line sorts out the aborted and the failed.
    await when(shows, { timeout: firstFrameLimit, signal }).catch(() => {})
    if (signal.aborted || this.phase !== 'opening') return
    this.phase = 'revealed'
    if (autoplay) this.coverVisible = false
  }

  /** The user has asked for it, so it plays also where it waited at first. */
  retry = () => void this.open(this.#media.url, true)

  togglePlay = () => {
    if (this.phase === 'failed') return this.retry()
    const { playing, completed, position, duration } = this.engine.state
    if (playing) this.engine.pause()
    else {
      void AudibleSource.claim()
      if (this.phase === 'revealed') this.coverVisible = false
      if (completed || (duration > 0 && position >= duration)) void this.engine.seek(0)
      this.engine.play()
    }
    this.controls.show()
  }

  tap = () => (this.controls.visible ? this.togglePlay() : this.controls.show())

  slideTo = (position: number) => void (this.sliderPosition = position)

  seekTo = (position: number) => {
    // Released before the check of the duration, or the clock would stay at the finger's place
    // when there is nothing to seek in.
    this.sliderPosition = undefined
    const { duration } = this.engine.state
    if (!duration) return
    this.coverVisible = false
    void this.engine.seek(within(position, duration))
    this.controls.show()
  }

  /** Across the whole picture is through the whole video. */
  dragPosition = () => {
    // Both are read once at the start of the drag, and each share counts from there: at 60 s of
    // 200 s, a share of -0.5 gives -40, which is limited to 0.
    const { position, duration } = this.engine.state
    return this.drag('seek', (share) => {
      if (!duration) return
      this.coverVisible = false
      this.engine.scrub(within(position + duration * share, duration))
    })
  }

  dragLevel = (half: 'left' | 'right') => {
    const { brightness } = this
    // The engine's volume runs to 100 and the brightness to 1, hence the factor: from volume 100,
    // a share of -0.5 gives 50.
    const { volume } = this.engine.state
    return half === 'left'
      ? this.drag('brightness', (share) => (this.brightness = within(brightness + share)))
      : this.drag('volume', (share) => this.engine.setVolume(volume + share * 100))
  }

  /** Pauses while the app is put away or another page covers this one, and goes on afterwards. */
  setAway(what: 'app' | 'page', away: boolean) {
    if (away) {
      this.#away.add(what)
      const { wantsToPlay, state } = this.engine
      // Read before the pause below, which would wipe out the wish to play. The ||= keeps what the
      // first reason noted when a second one finds the engine already paused.
      this.#resumeOnReturn ||= wantsToPlay || (this.phase === 'revealed' && state.interrupted)
      this.engine.pause()
    } else if (this.#away.delete(what) && !this.#away.size && this.#resumeOnReturn) {
      this.#resumeOnReturn = false
      void AudibleSource.claim()
      this.engine.play()
    }
  }

  private began() {
    this.coverVisible = false
    if (sounding !== this.engine) sounding?.pause()
    sounding = this.engine
  }

  private drag(kind: VodGestureKind, move: SurfaceDrag['move']): SurfaceDrag | undefined {
    // No drag begins before the video is revealed or after it has failed.
    if (this.phase !== 'revealed') return undefined
    this.gesture = kind
    return { move, end: () => (this.gesture = undefined) }
  }

  private stop = () => {
    // Given up first, so that the next video to begin doesn't pause an engine that is disposed of.
    if (sounding === this.engine) sounding = undefined
    this.#opening?.abort()
    this.engine.pause()
    this.engine.dispose()
  }
}
