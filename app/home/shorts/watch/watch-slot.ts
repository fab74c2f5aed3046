import { makeAutoObservable, reaction } from 'mobx'
import type { HomeVideoClip } from '../home-video-clip.ts'
import { HomeVideoPrepareHub } from '../prepare-hub.ts'
import { patience, type HomeVideoPrepared } from '../prepared-player.ts'
import { HomeVideoDurations } from '../video-durations.ts'

/**
 * What the page wants of a slot. The clip on screen is `heard` or `paused`. Its neighbour is `waiting` while that
 * one needs the network, else on `standby` at its first picture, and runs silently once a swipe has `primed` it.
 */
export type SlotRole = 'heard' | 'paused' | 'waiting' | 'standby' | 'primed'

/** A notice that comes at once looks as if "retry" had done nothing. */
const noticeDelay = 700
/** Some browsers decode no picture before a play. */
const longestWarmUp = 2000

/** One clip's player on the watch page. It does what its role asks, loops, and notices when it is stuck. */
export class WatchSlot {
  readonly player: HomeVideoPrepared
  /** The player's own failure has stood for a moment. */
  private noticeDue = false
  private warmedUp = false
  /** Where the film stood when the patience ran out. It may still come to life. */
  private stuckAt?: string = undefined
  #role: () => SlotRole
  #stops: (() => void)[] = []

  constructor(clip: HomeVideoClip, role: () => SlotRole) {
    this.player = HomeVideoPrepareHub.obtainForWatch(clip)
    this.#role = role
    makeAutoObservable(this, { player: false })
  }

  get engine() {
    return this.player.engine
  }

  get pictureShown() {
    return this.engine.state.firstFrame
  }

  get failed() {
    return this.player.failure !== undefined || this.stuck
  }

  get noticeVisible() {
    return this.player.failure === 'timeout' || this.stuck || this.noticeDue
  }

  /** It waits for its first picture or for more of the film. */
  get struggling() {
    return !this.failed && (!this.pictureShown || this.engine.state.buffering)
  }

  /** `onRound` hears when the film has run to its end and begins again. */
  listen(onRound: () => void) {
    const { player, engine } = this
    const follow = <T>(read: () => T, act: (value: T) => unknown) =>
      this.#stops.push(reaction(read, act, { fireImmediately: true }))
    /** Acts once a value has stood for so long. */
    const after = <T>(time: number, read: () => T, act: (value: T) => unknown) => {
      let timer: ReturnType<typeof setTimeout>
      this.#stops.push(() => clearTimeout(timer))
      follow(read, (value) => {
        clearTimeout(timer)
        if (value) timer = setTimeout(() => act(value), time)
      })
    }

    follow(
      () => this.#role() !== 'waiting',
      (mayOpen) => mayOpen && player.open(),
    )
    follow(
      () => this.holdsDownloads,
      (held) => player.holdDownloads(held),
    )
    follow(
      () => this.sound,
      (sound) => {
        engine.setVolume(sound === 'loud' ? 100 : 0)
        if (sound === 'still') engine.pause()
        else engine.play()
      },
    )
    follow(
      () => engine.state.duration,
      (duration) => HomeVideoDurations.remember(player.id, duration),
    )
    after(
      longestWarmUp,
      () => this.warming,
      () => (this.warmedUp = true),
    )
    after(
      noticeDelay,
      () => player.failure,
      () => (this.noticeDue = true),
    )
    after(
      patience,
      () => this.sound === 'loud' && this.struggling && this.progress,
      () => (this.stuckAt = this.progress),
    )
    // Not `loop`, under which no end is told: each round is a play of its own.
    const replay = () => {
      if (this.sound !== 'loud' || !engine.state.duration) return
      void engine.seek(0)
      engine.play()
      onRound()
    }
    engine.streams.completed.add(replay)
    this.#stops.push(() => engine.streams.completed.remove(replay))
  }

  /** A sound player may go back to the list; all others are closed. */
  release({ giveBack = false } = {}) {
    for (const stop of this.#stops.splice(0)) stop()
    if (giveBack && this.player.phase === 'opened' && !this.failed) HomeVideoPrepareHub.giveBack(this.player)
    else this.player.closePlayer()
  }

  private get progress() {
    return `${this.pictureShown} ${this.engine.state.position}`
  }

  private get stuck() {
    return this.stuckAt !== undefined && this.stuckAt === this.progress
  }

  private get warming() {
    return (
      this.#role() === 'standby' && this.player.phase === 'opened' && !this.pictureShown && !this.warmedUp
    )
  }

  private get sound() {
    if (this.player.phase !== 'opened' || this.player.failure) return 'still'
    if (this.#role() === 'heard') return 'loud'
    return this.#role() === 'primed' || this.warming ? 'silent' : 'still'
  }

  private get holdsDownloads() {
    // An opening that is held up would run out of time.
    if (this.player.phase !== 'opened') return false
    return this.#role() === 'waiting' || (this.#role() === 'standby' && this.player.bufferReady)
  }
}
