import { FollowedPlayer, type EnginePlayer } from './engine-player.ts'
import { reachable } from './network.ts'
import { attachHls } from './video/hls-stream.ts'
import type { Stream } from './video/stream.ts'

/** The browser's own audio, where the device has no native engine. */
export class BrowserEnginePlayer extends FollowedPlayer implements EnginePlayer {
  #audio = new Audio()
  /** Ends with what is open, so that a slow opening can't replace a newer. */
  #opened?: AbortController
  #stream?: Stream

  constructor() {
    super()
    const audio = this.#audio
    audio.preload = 'auto'
    audio.onplay = () => this.change({ playing: true })
    // The pause that comes with an unloading is heard late, when the next address may already be open.
    audio.onpause = () => this.#hasMedia && audio.paused && this.change({ playing: false })
    audio.onplaying = audio.oncanplay = () => this.change({ buffering: false })
    audio.onwaiting = () => this.change({ buffering: true })
    audio.onended = () => audio.ended && this.change({ playing: false, buffering: false, completed: true })
    audio.onerror = () => audio.error && this.#giveUp(audio.error.message || 'the address can’t be played')
  }

  /** An iPhone gets its streams in an element of their own. */
  get #hasMedia() {
    return Boolean(this.#audio.src || this.#audio.querySelector('source'))
  }

  /** Browsers tune themselves. */
  async setProperty() {}

  async setVolume(volume: number) {
    this.#audio.volume = Math.min(1, Math.max(0, volume / 100))
  }

  async open(url: string) {
    const { protocol, pathname } = new URL(url)
    if (protocol !== 'http:' && protocol !== 'https:') throw new Error('only web addresses are played')
    this.#unload()
    const { signal } = (this.#opened = new AbortController())
    this.change({ playing: true, buffering: true, completed: false })
    const onError = (message: string) => this.#giveUp(message)
    if (pathname.endsWith('.m3u8')) {
      const stream = await attachHls(this.#audio, url, { signal, onError })
      if (!signal.aborted) this.#stream = stream
    } else this.#audio.src = reachable(url)
    if (this.playing && !signal.aborted) this.#start()
  }

  async play() {
    if (!this.#hasMedia) throw new Error('nothing is open')
    this.#stream?.wake()
    this.#start()
  }

  async pause() {
    this.#stream?.rest()
    this.#audio.pause()
    this.change({ playing: false })
  }

  async stop() {
    this.#unload()
  }

  async dispose() {
    this.forgetListeners()
    await this.stop()
  }

  #start() {
    this.#audio.play().catch((error: DOMException) => {
      // Media that can't be played reports itself, and a pause may well come before the start.
      if (error.name === 'NotAllowedError') this.fail(error.message)
    })
  }

  /** Nothing is open afterwards, so that playing on fails and the address gets opened again. */
  #giveUp(message: string) {
    this.#unload()
    this.fail(message)
  }

  #unload() {
    this.#opened?.abort()
    this.#stream = undefined
    this.#audio.pause()
    this.#audio.removeAttribute('src')
    this.#audio.load()
    this.change({ playing: false, buffering: false, completed: false })
  }
}
