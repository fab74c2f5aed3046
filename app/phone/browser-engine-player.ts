import type Hls from 'hls.js'
import { EngineFeed, type EnginePlayer } from './engine-player.ts'

/** The browser's own audio, where the device has no native engine. */
export class BrowserEnginePlayer implements EnginePlayer {
  #feed = new EngineFeed()
  #audio = new Audio()
  #hls?: Hls
  /** Counts the openings, so that a slow one can't replace a newer. */
  #opening = 0

  constructor() {
    const audio = this.#audio
    audio.preload = 'auto'
    audio.onplay = () => this.#feed.change({ playing: true })
    // The pause that comes with an unloading is heard late, when the next address may already be open.
    audio.onpause = () => audio.src && audio.paused && this.#feed.change({ playing: false })
    audio.onplaying = audio.oncanplay = () => this.#feed.change({ buffering: false })
    audio.onwaiting = () => this.#feed.change({ buffering: true })
    audio.onended = () =>
      audio.ended && this.#feed.change({ playing: false, buffering: false, completed: true })
    audio.onerror = () => audio.error && this.#giveUp(audio.error.message || 'the address can’t be played')
  }

  get playing() {
    return this.#feed.state.playing
  }
  get buffering() {
    return this.#feed.state.buffering
  }
  get completed() {
    return this.#feed.state.completed
  }

  onPlaying = (listener: (playing: boolean) => void) => this.#feed.on('playing', listener)
  onBuffering = (listener: (buffering: boolean) => void) => this.#feed.on('buffering', listener)
  onCompleted = (listener: (completed: boolean) => void) => this.#feed.on('completed', listener)
  onError = (listener: (message: string) => void) => this.#feed.on('error', listener)

  /** Browsers tune themselves. */
  async setProperty() {}

  async setVolume(volume: number) {
    this.#audio.volume = Math.min(1, Math.max(0, volume / 100))
  }

  async open(url: string) {
    const { protocol, pathname } = new URL(url)
    if (protocol !== 'http:' && protocol !== 'https:') throw new Error('only web addresses are played')
    const opening = ++this.#opening
    this.#unload()
    this.#feed.change({ playing: true, buffering: true, completed: false })
    if (!pathname.endsWith('.m3u8') || !(await this.#openHls(url, opening))) {
      if (opening !== this.#opening) return
      this.#audio.src = url
    }
    if (this.playing) this.#start()
  }

  async play() {
    if (!this.#audio.src) throw new Error('nothing is open')
    this.#start()
  }

  async pause() {
    this.#audio.pause()
    this.#feed.change({ playing: false })
  }

  async stop() {
    this.#opening++
    this.#unload()
  }

  async dispose() {
    this.#feed.close()
    await this.stop()
  }

  #start() {
    this.#audio.play().catch((error: DOMException) => {
      // Media that can't be played reports itself, and a pause may well come before the start.
      if (error.name === 'NotAllowedError') this.#feed.fail(error.message)
    })
  }

  /** False where the browser plays such streams by itself, or not at all. */
  async #openHls(url: string, opening: number) {
    const { default: Hls } = await import('hls.js')
    if (opening !== this.#opening || !Hls.isSupported()) return false
    const hls = (this.#hls = new Hls())
    hls.on(Hls.Events.ERROR, (_, { fatal, details }) => {
      if (fatal && hls === this.#hls) this.#giveUp(details)
    })
    hls.loadSource(url)
    hls.attachMedia(this.#audio)
    return true
  }

  /** Nothing is open afterwards, so that playing on fails and the address gets opened again. */
  #giveUp(message: string) {
    this.#unload()
    this.#feed.fail(message)
  }

  #unload() {
    this.#hls?.destroy()
    this.#hls = undefined
    this.#audio.pause()
    this.#audio.removeAttribute('src')
    this.#audio.load()
    this.#feed.change({ playing: false, buffering: false, completed: false })
  }
}
