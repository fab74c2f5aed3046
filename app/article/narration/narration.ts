import { makeAutoObservable } from 'mobx'
import { fractionOf } from '../../core/formats/clock.ts'
import { reachable } from '../../phone/network.ts'

export type ArticleNarrationStatus = 'idle' | 'playing' | 'paused' | 'ended' | 'error'

const speeds = [0.75, 1, 1.25, 1.5, 2]

/** The spoken version of an article. It neither silences other players nor gives way to them. Times are milliseconds. */
export class ArticleNarration {
  status: ArticleNarrationStatus = 'idle'
  speed = 1
  position = 0
  /** Zero until the file has told it. */
  duration = 0
  #voiceUrl = ''
  #audio?: HTMLAudioElement
  #listening?: AbortController

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get progress() {
    return fractionOf(this.position, this.duration)
  }

  /** Another voice begins anew, at the same speed. */
  bindVoiceUrl(url: string) {
    if (url === this.#voiceUrl) return
    this.#voiceUrl = url
    this.dispose()
    this.status = 'idle'
    this.position = this.duration = 0
  }

  /** Phones only play when this is called within the tap. */
  toggle() {
    if (!this.#voiceUrl) return
    if (this.status === 'playing') return this.pause()
    const audio = this.#audio ?? this.open()
    if (this.status !== 'paused') audio.currentTime = this.position = 0
    this.status = 'playing'
    audio.play().catch(({ name }: DOMException) => {
      if (audio !== this.#audio || name === 'AbortError') return
      if (name === 'NotAllowedError') this.pause()
      else this.fail()
    })
  }

  pause() {
    if (this.status !== 'playing') return
    this.status = 'paused'
    this.#audio?.pause()
  }

  seek(position: number) {
    if (!this.duration) return
    this.position = fractionOf(position, this.duration) * this.duration
    if (this.position === this.duration) {
      this.pause()
      this.status = 'ended'
      return
    }
    if (this.status !== 'playing') this.status = 'paused'
    const audio = this.#audio ?? this.open()
    audio.currentTime = this.position / 1000
  }

  cycleSpeed() {
    this.speed = speeds[(speeds.indexOf(this.speed) + 1) % speeds.length]!
    if (this.#audio) this.#audio.playbackRate = this.#audio.defaultPlaybackRate = this.speed
  }

  /** Lets go of the sound and of its connection. */
  dispose() {
    this.#listening?.abort()
    this.#audio?.removeAttribute('src')
    this.#audio?.load()
    this.#audio?.remove()
    this.#audio = undefined
  }

  private open() {
    const audio = (this.#audio = new Audio(reachable(this.#voiceUrl)))
    // In the page, where the buttons of the system's notification find it.
    document.body.append(audio)
    // Loading puts the rate back to its default.
    audio.playbackRate = audio.defaultPlaybackRate = this.speed
    const { signal } = (this.#listening = new AbortController())
    const on = (type: keyof HTMLMediaElementEventMap, act: () => unknown) =>
      audio.addEventListener(type, act, { signal })
    const measure = () => {
      if (audio.duration > 0 && audio.duration < Infinity) this.duration = audio.duration * 1000
    }
    on('durationchange', measure)
    on('timeupdate', () => {
      if (this.status === 'playing') this.position = audio.currentTime * 1000
      // In WebKit, `durationchange` may come only while the length is still 0.
      measure()
    })
    // A headset or a call starts and stops it too. Events come late, so the element is asked how it is now.
    on('play', () => !audio.paused && (this.status = 'playing'))
    on('pause', () => audio.paused && !audio.ended && this.pause())
    on('ended', () => {
      this.status = 'ended'
      this.position = this.duration
    })
    on('error', this.fail)
    return audio
  }

  private fail() {
    this.dispose()
    this.status = 'error'
  }
}
