import { makeAutoObservable } from 'mobx'
import { AppExitGate } from '../../core/exit/app-exit-runtime.ts'
import { AppVideoEngine } from '../../media/engine/video-engine.ts'
import { HomeVideoBlockCache, type HomeVideoSource } from '../../media/home-video-block-cache.ts'
import { TookTooLong, withLimit } from '../../phone/waiting.ts'
import { homeVideoMediaKey, type HomeVideoClip } from './home-video-clip.ts'

export type PlaybackFailure = 'timeout' | 'network' | 'decode' | 'playback'

/** How long a film may take to open, to show its first picture, and to go on after it got stuck. */
export const patience = 15_000
const enoughBuffer = 4000

/** The player of one clip. It opens silent and paused; the list and the watch page hand it to each other. */
export class HomeVideoPrepared {
  readonly id: string
  readonly mediaKey: string
  readonly engine = new AppVideoEngine('home')
  phase: 'idle' | 'opening' | 'opened' | 'closed' = 'idle'
  failure?: PlaybackFailure = undefined
  #url: string
  #source?: HomeVideoSource

  constructor(clip: HomeVideoClip) {
    this.id = clip.id
    this.mediaKey = homeVideoMediaKey(clip)
    this.#url = clip.playUrl ?? ''
    this.#source = HomeVideoBlockCache.acquire(clip.id, this.#url)
    this.engine.setVolume(0)
    this.engine.streams.error.add(() => this.fail(this.#errorKind()))
    makeAutoObservable(this, { engine: false })
  }

  /** It has enough to start on, so that its downloads can wait until it is seen. */
  get bufferReady() {
    const { buffered, position, duration } = this.engine.state
    return duration > 0 && buffered >= Math.min(position + enoughBuffer, duration)
  }

  /** Once only. Never fails: see `failure`. */
  async open() {
    if (this.phase !== 'idle') return
    this.phase = 'opening'
    try {
      if (AppExitGate.blocksStart) throw new Error('应用正在退出')
      await withLimit(this.#load(), patience)
      if (this.#isOpening) this.phase = 'opened'
    } catch (error) {
      this.fail(error instanceof TookTooLong ? 'timeout' : this.#errorKind())
      this.engine.stop()
    }
  }

  holdDownloads(held: boolean) {
    this.#source?.holdDownloads(held)
    // For a film that doesn't come through the cache.
    this.engine.element.preload = held ? 'metadata' : 'auto'
  }

  closePlayer() {
    this.phase = 'closed'
    this.engine.dispose()
    this.#source?.release()
  }

  get #isOpening() {
    return this.phase === 'opening' && !this.failure
  }

  async #load() {
    const address = (await this.#source?.playbackUrl()) ?? this.#url
    if (this.#isOpening) await this.engine.open(address, false)
  }

  #errorKind(): PlaybackFailure {
    const code = this.engine.element.error?.code
    if (code === MediaError.MEDIA_ERR_NETWORK) return 'network'
    return code === MediaError.MEDIA_ERR_DECODE ? 'decode' : 'playback'
  }

  private fail(kind: PlaybackFailure) {
    if (this.phase === 'closed') return
    console.debug(`home-video ${this.id} fail ${kind}`)
    this.failure = kind
  }
}
