import { AppExitGate, exitCleanUp } from '../../core/exit/app-exit-runtime.ts'
import { AppVideoEngine } from '../engine/video-engine.ts'
import type { LivePlaybackFailure } from './playback-status.ts'

/**
 * One engine with a record of the stream that it holds. It outlives its players, so that the next one, on
 * another card or page, takes the stream over without opening it again.
 */
export class LiveStreamPlayerSession {
  static readonly activeSessions = new Set<LiveStreamPlayerSession>()

  /** For the radio, before it starts. */
  static pauseAll() {
    for (const { engine } of [...LiveStreamPlayerSession.activeSessions]) engine.pause()
  }

  readonly engine = new AppVideoEngine('live')
  /** The address of the last opening; empty while the session holds nothing. */
  requestedUrl = ''
  failure?: LivePlaybackFailure
  /** Openings since the last fresh start. */
  attempts = 0
  isDisposed = false
  #lease = 0

  constructor() {
    LiveStreamPlayerSession.activeSessions.add(this)
  }

  /** Takes the place of an opening that is still under way, however long that one would hang. */
  async open(url: string, { live, play }: { live: boolean; play: boolean }) {
    if (this.isDisposed || AppExitGate.blocksStart) return
    this.requestedUrl = url
    this.failure = undefined
    this.attempts++
    // An empty address fails before it would replace the stream.
    if (!url) this.engine.stop()
    await this.engine.open(url, play, { live })
  }

  /** Answers the lease for `release`; all older ones are stale from now on. */
  claim() {
    return ++this.#lease
  }

  canReuse(url: string) {
    return !this.isDisposed && !this.failure && url !== '' && url === this.requestedUrl
  }

  /** The last holder pauses the stream; one that has handed it on doesn't. */
  release(lease: number) {
    if (lease !== this.#lease) return
    this.#lease++
    this.engine.pause()
  }

  /** Forgets the stream and ends its downloads. */
  reset() {
    if (this.isDisposed) return
    this.#lease++
    this.requestedUrl = ''
    this.failure = undefined
    this.attempts = 0
    this.engine.stop()
  }

  dispose() {
    LiveStreamPlayerSession.activeSessions.delete(this)
    this.isDisposed = true
    this.engine.dispose()
  }
}

exitCleanUp.plug('live streams', () => {
  for (const session of [...LiveStreamPlayerSession.activeSessions]) session.dispose()
})
