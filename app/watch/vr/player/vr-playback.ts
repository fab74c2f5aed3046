import { makeAutoObservable, observableRef } from 'mobx'
import type {
  PanoramaEvents,
  PanoramaOptions,
  PanoramaPlayback,
  PanoramaView,
} from '../../../phone/panorama/panorama-view.ts'
import { VrPlaybackLifecyclePolicy, VrSeekPolicy, type VrSeek } from './playback-policy.ts'

export type Panorama = Pick<PanoramaView, keyof PanoramaView>
type MakeView = (options: PanoramaOptions, events: Omit<PanoramaEvents, 'tap' | 'dragStart'>) => Panorama

type Timer = 'poll' | 'load' | 'seek' | 'resume'

const pollInterval = 500
const firstFrameLimit = 30_000
const seekLimit = 15_000
const resumeLimit = 5000
/** For so long after a return to the page, an error is put down to the absence. */
const foregroundGrace = 15_000

/** Plays one panorama and watches over it: a view that stalls is built anew, once, before the page gives up. */
export class VrPlayback {
  phase: 'entering' | 'loading' | 'ready' | 'failed' = 'entering'
  view?: Panorama = undefined
  /** The app is in the foreground and no page lies on top. */
  visible = true
  /** During a seek, its target. Times are milliseconds. */
  position = 0
  /** Zero until it is known, and for a live stream. */
  duration = 0
  buffered = 0
  /** What the button shows. */
  playing = false
  buffering = false
  muted = false
  sensorsEnabled = true
  /** The finger on the seek bar. */
  drag?: { targetMs: number; wasPlaying: boolean } = undefined
  seek?: VrSeek = undefined
  #makeView: MakeView
  #url = ''
  /** Where the next view begins. */
  #startMs = 0
  #userPaused = false
  #seekId = 0
  /** Where it stood when it was told to go on. */
  #watched?: PanoramaPlayback
  #resumeRestarted = false
  #foregroundSince?: number
  #timers: Partial<Record<Timer, ReturnType<typeof setTimeout>>> = {}

  constructor(makeView: MakeView) {
    this.#makeView = makeView
    makeAutoObservable(this, { view: observableRef, drag: observableRef, seek: observableRef })
  }

  get seekable() {
    return this.duration > 0
  }

  /** Lets go of the view; the next one begins where this one stood. */
  reset() {
    this.dropView()
    this.#foregroundSince = undefined
    this.duration = this.buffered = 0
    this.phase = 'entering'
  }

  open(url: string) {
    this.#url = url
    if (url) this.build()
    else this.phase = 'failed'
  }

  setVisible(visible: boolean) {
    if (visible === this.visible) return
    this.visible = visible
    this.view?.setActive(visible, visible && !this.#userPaused)
    if (visible) return this.restore()
    this.stopWatching()
    this.#foregroundSince = this.drag = undefined
  }

  togglePlay() {
    this.playing = !this.playing
    this.#userPaused = !this.playing
    this.view?.setPlaying(this.playing)
    this.pollSoon()
    if (this.playing) return this.watchResume()
    this.#foregroundSince = undefined
    this.endResumeWatch()
    this.finishSeek()
  }

  toggleMute() {
    this.muted = !this.muted
    this.view?.setMuted(this.muted)
  }

  toggleSensors() {
    this.sensorsEnabled = !this.sensorsEnabled
    this.view?.setSensors(this.sensorsEnabled)
  }

  dragTo = (targetMs: number) => {
    if (!this.seekable) return
    if (!this.drag) {
      // A film that is held, or taken back, hasn't stalled.
      this.endResumeWatch()
      this.view?.hold()
    }
    this.drag = { targetMs, wasPlaying: this.drag?.wasPlaying ?? this.playing }
  }

  seekTo = (targetMs: number) => {
    this.dragTo(targetMs)
    const { drag, view } = this
    if (!drag || !view) return
    const resume = drag.wasPlaying && !this.#userPaused && this.visible
    const seek = { id: ++this.#seekId, targetMs, resume, frameSerial: view.getPlayback().frameSerial }
    this.drag = undefined
    this.seek = seek
    this.position = targetMs
    this.playing = resume
    this.pollSoon()
    this.after('seek', seekLimit, () => this.restartAfterSeekStall('进度跳转超过 15 秒仍未产生新画面'))
    void view.seekTo(targetMs, resume, seek.id).then((arrived) => {
      if (!arrived && this.seek === seek) this.finishSeek()
    })
  }

  private build() {
    this.dropView()
    this.phase = 'loading'
    const view = (this.view = this.#makeView(
      { url: this.#url, startMs: this.#startMs, autoplay: !this.#userPaused, active: this.visible },
      {
        firstFrame: () => this.markReady(),
        buffering: () => this.read(),
        seekComplete: (id) => id === this.seek?.id && this.read(),
        error: (reason) => this.onError(reason),
      },
    ))
    const { error } = view.getState()
    if (error) return this.showError(error)
    view.setSensors(this.sensorsEnabled)
    view.setMuted(this.muted)
    this.watchLoad()
  }

  private markReady() {
    clearTimeout(this.#timers.load)
    this.phase = 'ready'
    this.poll()
  }

  private restore() {
    this.#resumeRestarted = false
    if (this.phase === 'loading') this.watchLoad()
    if (this.phase !== 'ready') return
    if (!this.#userPaused) this.#foregroundSince = Date.now()
    this.poll()
    this.watchResume()
  }

  private poll() {
    if (!this.visible) return
    this.read()
    // A film that the user has paused has no news.
    if (!this.#userPaused || this.seek) this.pollSoon()
  }

  private pollSoon() {
    this.after('poll', pollInterval, () => this.poll())
  }

  private read() {
    if (this.phase !== 'ready' || !this.view || this.drag) return
    const now = this.view.getPlayback()
    if (this.seek && VrSeekPolicy.isSettled(this.seek, now)) this.finishSeek()
    if (this.#watched && VrPlaybackLifecyclePolicy.hasMoved(this.#watched, now)) this.endResumeWatch()
    this.duration = now.live ? 0 : now.durationMs
    this.buffered = now.bufferedMs
    this.buffering = now.buffering
    this.playing = !this.#userPaused && (this.seek ? this.playing : now.playing || now.buffering)
    if (this.seek) return
    this.position = now.positionMs
    if (!now.live) this.#startMs = now.positionMs
  }

  private finishSeek() {
    clearTimeout(this.#timers.seek)
    this.seek = undefined
    this.buffering = false
  }

  private watchLoad() {
    if (this.visible) this.after('load', firstFrameLimit, () => this.showError('超过 30 秒仍没有首帧'))
  }

  private watchResume() {
    this.endResumeWatch()
    const now = this.view?.getPlayback()
    if (!now || !this.visible || this.#userPaused || !VrPlaybackLifecyclePolicy.shouldWatchResume(now)) return
    this.#watched = now
    this.after('resume', resumeLimit, () => {
      this.read()
      // Where the browser refused to play, it is only paused.
      const stalled = this.#watched && this.playing
      this.endResumeWatch()
      if (stalled && !this.#resumeRestarted) this.restartAfterResumeStall()
    })
  }

  private endResumeWatch() {
    clearTimeout(this.#timers.resume)
    this.#watched = undefined
  }

  private onError(reason: string) {
    if (this.seek) return this.restartAfterSeekStall(reason)
    const justBack =
      this.#foregroundSince !== undefined && Date.now() - this.#foregroundSince <= foregroundGrace
    if (!justBack || this.#resumeRestarted) return this.showError(reason)
    console.debug(`VR foreground recovery error; rebuilding player: ${reason}`)
    this.restartAfterResumeStall()
  }

  private restartAfterSeekStall(reason: string) {
    this.#startMs = this.position
    console.debug(`VR player restarted after seek stall at ${this.#startMs}ms: ${reason}`)
    this.build()
  }

  private restartAfterResumeStall() {
    this.#resumeRestarted = true
    console.debug(`VR player restarted after foreground frame stall at ${this.#startMs}ms`)
    this.build()
  }

  private showError(reason: string) {
    console.debug(`VR视频加载失败: ${reason}`)
    this.reset()
    this.phase = 'failed'
  }

  private dropView() {
    this.stopWatching()
    this.view?.dispose()
    this.view = this.drag = undefined
  }

  private stopWatching() {
    for (const timer of Object.values(this.#timers)) clearTimeout(timer)
    this.endResumeWatch()
    this.finishSeek()
  }

  private after(timer: Timer, delay: number, act: () => void) {
    clearTimeout(this.#timers[timer])
    this.#timers[timer] = setTimeout(act, delay)
  }
}
