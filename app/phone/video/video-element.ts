import { isWebKit } from '../web-kit.ts'
import type { Stream } from './stream.ts'
import { attachSource, type VideoSource } from './video-source.ts'

/** Times are milliseconds. */
export interface VideoValue {
  /** Only with something to show: a stream that never begins never plays. */
  playing: boolean
  buffering: boolean
  /** It stands at its end. */
  completed: boolean
  /** An error has stopped it while it was meant to play, and nobody has paused it since. */
  interrupted: boolean
  /** The first picture of this media is decoded. */
  firstFrame: boolean
  position: number
  /** Zero until it is known, and for a live stream. */
  duration: number
  /** The end of the last buffered range. */
  buffered: number
  width: number | undefined
  height: number | undefined
  rate: number
}

export const emptyVideoValue: VideoValue = {
  playing: false,
  buffering: false,
  completed: false,
  interrupted: false,
  firstFrame: false,
  position: 0,
  duration: 0,
  buffered: 0,
  width: undefined,
  height: undefined,
  rate: 1,
}

interface Follower {
  onChange(): void
  /** An error after the media was opened; one before that fails `open`. */
  onError(message: string): void
}

const changes =
  'loadeddata canplay play playing pause waiting seeking seeked ended timeupdate durationchange progress suspend resize ratechange'
/** A seek that ends further from its target has failed, as with a server that sends no ranges. */
const seekTolerance = 2000
/** The element itself would wait for a silent server for ever. */
const openingLimit = 30_000

let parking: HTMLElement | undefined

/** A video that is taken out of the page pauses: between two views it waits here. */
function parkingPlace() {
  parking ??= Object.assign(document.createElement('div'), { hidden: true })
  if (!parking.isConnected) document.body.append(parking)
  return parking
}

/**
 * Elements of films that are closed. WebKit starts one with sound only where a tap has loaded or played it before, so
 * that none would play after a swipe.
 */
const spares: HTMLVideoElement[] = []

/** One `<video>` with whatever feeds it. Commands take effect at once, so the last one always holds. */
export class VideoElement {
  element = spares.pop() ?? document.createElement('video')
  #life = new AbortController()
  #follower: Follower
  #phase: 'empty' | 'loading' | 'open' | 'broken' = 'empty'
  #source?: VideoSource
  #stream?: Stream
  /** Ends with the loaded media. */
  #loaded?: AbortController
  #playWhenOpen = false
  #hasFrame = false
  /** What is told while no media is open: after an error, where it stood. */
  #kept = emptyVideoValue
  /** Where a dragging finger has gone while the element still seeks. */
  #nextSeek?: number
  #endSeek?: (arrived: boolean) => void
  /** Where it last stood with no seek under way. */
  #reached = 0
  #hosts: HTMLElement[] = []

  constructor(follower: Follower) {
    this.#follower = follower
    this.element.playsInline = true
    const { signal } = this.#life
    for (const type of changes.split(' ')) this.element.addEventListener(type, this.#changed, { signal })
  }

  get value(): VideoValue {
    const interrupted = this.#phase === 'broken' && this.#playWhenOpen
    if (this.#phase !== 'open') return { ...this.#kept, interrupted, buffering: this.#phase === 'loading' }
    const { paused, seeking, readyState, currentTime, duration, buffered } = this.element
    const ended = this.element.ended || this.#standsAtEnd
    const starved = readyState < HTMLMediaElement.HAVE_FUTURE_DATA
    return {
      playing: !paused && !ended && this.#hasFrame,
      buffering: !ended && starved && (!paused || seeking),
      completed: ended,
      interrupted,
      firstFrame: this.#hasFrame || this.#kept.firstFrame,
      position: this.#nextSeek ?? Math.round(currentTime * 1000),
      duration: this.#source?.live || !Number.isFinite(duration) ? 0 : Math.round(duration * 1000),
      buffered: buffered.length && Math.round(buffered.end(buffered.length - 1) * 1000),
      width: this.element.videoWidth || undefined,
      height: this.element.videoHeight || undefined,
      rate: this.element.playbackRate,
    }
  }

  /** After a leap to its last segment, a DASH stream is only paused at its end: the element never says `ended`. */
  get #standsAtEnd() {
    const { paused, currentTime, duration } = this.element
    return paused && currentTime > 0 && currentTime >= duration
  }

  /** It plays, or will as soon as it can. */
  get wantsToPlay() {
    return this.#phase === 'open' ? !this.element.paused : this.#phase === 'loading' && this.#playWhenOpen
  }

  /** Ends when the media's length and size are known, or quietly when something else has taken its place. */
  open(source: VideoSource, play: boolean) {
    this.#kept = emptyVideoValue
    this.#source = source
    this.element.defaultPlaybackRate = this.element.playbackRate = 1
    return this.#load(source, play)
  }

  /** Lets go of the media and ends its downloads. */
  close() {
    this.#kept = emptyVideoValue
    this.#source = undefined
    this.#unload()
    this.#follower.onChange()
  }

  play() {
    this.element.preload = 'auto'
    this.#playWhenOpen = true
    // An element never recovers from an error by itself.
    if (this.#phase === 'broken')
      this.#load(this.#source!, true).catch((error: Error) => this.#follower.onError(error.message))
    if (this.#phase !== 'open') return
    if (this.#standsAtEnd) this.element.currentTime = 0
    // Never awaited: on a dead stream it doesn't settle. Refused or interrupted, the video just stays paused.
    this.element.play().catch(() => {})
    this.#changed()
  }

  pause() {
    this.#playWhenOpen = false
    this.element.pause()
    this.#changed()
  }

  /** Answers whether it got there; a seek that a newer command overtakes has not failed. */
  async seek(position: number): Promise<boolean> {
    if (!this.#endSeek) this.#reached = this.value.position
    this.#finishSeek(true)
    this.#nextSeek = undefined
    if (this.#phase === 'empty') return true
    if (this.#phase !== 'open') {
      this.#kept = { ...this.#kept, position }
      this.#follower.onChange()
      return true
    }
    const target = Math.max(0, Math.min(position, this.element.duration * 1000))
    const arrival = new Promise<boolean>((end) => (this.#endSeek = end))
    const ended = this.#endSeek
    this.element.onseeked = () => {
      if (this.#endSeek !== ended || this.element.seeking) return
      if (this.#nextSeek !== undefined) void this.seek(this.#nextSeek)
      else this.#finishSeek(Math.abs(this.element.currentTime * 1000 - target) <= seekTolerance)
    }
    this.element.currentTime = target / 1000
    // Media that can't be sought at all doesn't even begin to.
    if (!this.element.seeking) this.#finishSeek(false)
    this.#changed()
    return arrival
  }

  /** Seeks for a dragging finger: one seek after the other, or no picture would ever come. */
  scrub(position: number) {
    if (!this.#endSeek) return void this.seek(position)
    this.#nextSeek = position
    this.#changed()
  }

  /** From 0 to 1. Only a muted video may start without a touch. */
  setVolume(volume: number) {
    this.element.muted = volume === 0
    if (volume) this.element.volume = volume
  }

  setRate(rate: number) {
    this.element.defaultPlaybackRate = this.element.playbackRate = rate
    this.#changed()
  }

  /** Shows the picture in the host until the answer is called; then it goes back to the host before. */
  showIn(host: HTMLElement) {
    this.#hosts.push(host)
    host.append(this.element)
    return () => {
      this.#hosts = this.#hosts.filter((other) => other !== host)
      if (this.element.parentElement === host) (this.#hosts.at(-1) ?? parkingPlace()).append(this.element)
    }
  }

  dispose() {
    this.close()
    this.element.remove()
    if (!isWebKit) return
    // The next film inherits the element, but no late command to this one, and no style.
    this.#life.abort()
    this.element.onseeked = null
    for (const name of this.element.getAttributeNames()) this.element.removeAttribute(name)
    this.setVolume(1)
    spares.push(this.element)
    this.element = document.createElement('video')
  }

  #load(source: VideoSource, play: boolean) {
    this.#unload()
    this.#phase = 'loading'
    this.#playWhenOpen = play
    const video = this.element
    const { signal } = (this.#loaded = new AbortController())
    video.preload = play || source.eager ? 'auto' : 'metadata'
    let patience: ReturnType<typeof setTimeout>
    const opening = new Promise<void>((done, fail) => {
      const failed = (reason: string) => {
        if (signal.aborted || this.#phase === 'broken') return
        const message = `Source error: ${reason}`
        const wasOpen = this.#phase === 'open'
        if (!wasOpen) fail(new Error(message))
        this.#break()
        if (wasOpen) this.#follower.onError(message)
      }
      const opened = () => {
        this.#phase = 'open'
        if (this.#kept.position && !source.live) video.currentTime = this.#kept.position / 1000
        if (this.#playWhenOpen) this.play()
        else this.#changed()
        done()
      }
      patience = setTimeout(() => failed('no answer'), openingLimit)
      signal.addEventListener('abort', () => done())
      video.addEventListener('loadedmetadata', opened, { signal, once: true })
      video.addEventListener('error', () => failed(video.error?.message || 'unplayable'), { signal })
      attachSource(video, source, signal, failed).then(
        (stream) => void (signal.aborted || (this.#stream = stream)),
        (error: Error) => failed(error.message),
      )
    })
    this.#follower.onChange()
    return opening.finally(() => clearTimeout(patience))
  }

  /** The last picture stays, and the next play loads again from there. */
  #break() {
    const { value } = this
    this.#kept = { ...value, playing: false, position: this.#endSeek ? this.#reached : value.position }
    this.#finishSeek(false)
    this.#nextSeek = undefined
    if (this.#phase === 'loading') this.#unload()
    this.#phase = 'broken'
    this.element.pause()
    this.#follower.onChange()
  }

  #unload() {
    this.#phase = 'empty'
    this.#hasFrame = false
    this.#stream = this.#nextSeek = undefined
    this.#finishSeek(true)
    if (!this.#loaded) return
    this.#loaded.abort()
    this.#loaded = undefined
    this.element.removeAttribute('src')
    this.element.load()
  }

  #finishSeek(arrived: boolean) {
    this.#endSeek?.(arrived)
    this.#endSeek = undefined
  }

  #changed = () => {
    if (this.#phase === 'open') {
      // Others may pause it too, such as the system; but an error pauses it before anybody hears of it.
      if (!this.element.error) this.#playWhenOpen = !this.element.paused
      this.#hasFrame ||= this.element.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA
      const live = this.#source?.live || this.element.duration === Infinity
      if (!this.element.paused) this.#stream?.wake()
      else if (live && this.#hasFrame) this.#stream?.rest()
    }
    this.#follower.onChange()
  }
}
