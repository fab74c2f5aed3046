import { observable, runInAction } from 'mobx'
import { Listeners } from '../../core/listeners.ts'
import type { BufferLimits } from '../../phone/video/stream.ts'
import { emptyVideoValue, VideoElement, type VideoValue } from '../../phone/video/video-element.ts'

export type AppVideoProfile = 'home' | 'live' | 'vod'

export interface AppVideoState extends VideoValue {
  /** From 0 to 100. */
  volume: number
}

/** The changes of an engine, for those who act on them; views simply read its `state`. */
class AppVideoStreams {
  readonly playing = new Listeners<boolean>()
  readonly buffering = new Listeners<boolean>()
  readonly position = new Listeners<number>()
  readonly duration = new Listeners<number>()
  readonly buffer = new Listeners<number>()
  readonly width = new Listeners<number | undefined>()
  readonly height = new Listeners<number | undefined>()
  /** Errors after `open`. Playback stands then, and the next `play` loads again where it stood. */
  readonly error = new Listeners<string>()
  /** Only ever true: the media has run to its end. */
  readonly completed = new Listeners<boolean>()
}

const liveLimits = { min: 3000, max: 15_000, forPlayback: 1000 }
const shortLimits = { min: 1000, max: 8000, forPlayback: 200 }
const onDemandLimits = { min: 2500, max: 30_000, forPlayback: 600 }
const progressInterval = 200

/**
 * What every video of the app plays in: MP4, HLS, DASH and the phone's own files. It knows nothing of pages,
 * other players or retries. Commands take effect in the order given, also during an `open`; only `open` fails.
 */
export class AppVideoEngine {
  readonly profile: AppVideoProfile
  readonly streams = new AppVideoStreams()
  /** Observable field by field. Times are milliseconds. */
  readonly state: Readonly<AppVideoState> = observable({ ...emptyVideoValue, volume: 100 })
  #video = new VideoElement({
    onChange: () => this.#onTick(),
    onError: (message) => this.streams.error.notify(message),
  })
  #published = { ...emptyVideoValue }
  #progressAt = -Infinity
  #progressTimer?: ReturnType<typeof setTimeout>
  #disposed = false

  constructor(profile: AppVideoProfile) {
    this.profile = profile
  }

  /** For what only the element can do: picture-in-picture, or being a panorama's texture. */
  get element() {
    return this.#video.element
  }

  /** It plays, or will as soon as it has something to show. */
  get wantsToPlay() {
    return this.#video.wantsToPlay
  }

  /** Ends when the media's length and size are known; quietly when another `open`, `stop` or `dispose` comes first. */
  async open(url: string, autoplay: boolean, options: { live?: boolean; limits?: BufferLimits } = {}) {
    if (this.#disposed) return
    if (!url) throw new Error('empty url')
    const short = this.profile === 'home'
    const { live = false, limits = live ? liveLimits : short ? shortLimits : onDemandLimits } = options
    await this.#video.open({ url, live, limits, eager: short }, autoplay)
  }

  play() {
    this.#video.play()
  }

  pause() {
    this.#video.pause()
  }

  /** The position is the target at once. Answers, once the picture has followed, whether it got there. */
  seek(position: number) {
    return this.#video.seek(position)
  }

  /** A seek for each move of a dragging finger; those that come too fast are skipped. */
  scrub(position: number) {
    this.#video.scrub(position)
  }

  /** From 0 to 100; it holds for all that is opened later. */
  setVolume(wanted: number) {
    if (this.#disposed) return
    const volume = Math.min(100, Math.max(0, wanted))
    this.#video.setVolume(volume / 100)
    this.#change({ volume })
  }

  /** Holds until the next `open`. */
  setRate(rate: number) {
    this.#video.setRate(rate)
  }

  /** Lets go of the media and ends its downloads; the engine can open another. */
  stop() {
    this.#video.close()
  }

  /** For `AppVideoView`. */
  showIn(host: HTMLElement) {
    return this.#disposed ? undefined : this.#video.showIn(host)
  }

  dispose() {
    this.#disposed = true
    clearTimeout(this.#progressTimer)
    this.#video.dispose()
  }

  #change(next: Partial<AppVideoState>) {
    runInAction(() => Object.assign(this.state, next))
  }

  #onTick() {
    if (this.#disposed) return
    this.#change(this.#video.value)
    const { streams, state } = this
    if (this.#isNews('completed') && state.completed) streams.completed.notify(true)
    const changes = [
      this.#publish('playing', streams.playing),
      this.#publish('buffering', streams.buffering),
      this.#publish('width', streams.width),
      this.#publish('height', streams.height),
      state.duration !== this.#published.duration,
    ]
    const wait = this.#progressAt + progressInterval - performance.now()
    if (changes.includes(true) || wait <= 0) this.#publishProgress()
    // What is held back may be the last change for long: a seek while paused, the end of the download.
    else this.#progressTimer ??= setTimeout(() => this.#publishProgress(), wait)
  }

  #publishProgress() {
    clearTimeout(this.#progressTimer)
    this.#progressTimer = undefined
    const { position, duration, buffer } = this.streams
    const changes = [
      this.#publish('position', position),
      this.#publish('duration', duration),
      this.#publish('buffered', buffer),
    ]
    if (changes.includes(true)) this.#progressAt = performance.now()
  }

  #publish<Key extends keyof VideoValue>(key: Key, stream: Listeners<VideoValue[Key]>) {
    const isNews = this.#isNews(key)
    if (isNews) stream.notify(this.#published[key])
    return isNews
  }

  /** Compares with what listeners last heard, and notes the new value as heard. */
  #isNews<Key extends keyof VideoValue>(key: Key) {
    const value: VideoValue = this.state
    if (this.#disposed || this.#published[key] === value[key]) return false
    this.#published[key] = value[key]
    return true
  }
}
