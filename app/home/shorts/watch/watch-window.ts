import { makeAutoObservable, observable, reaction } from 'mobx'
import { VideoPlaybackHub } from '../../../core/exit/video-playback-hub.ts'
import { AudibleSource } from '../../../media/audible-source.ts'
import { AppLifecycle } from '../../../phone/lifecycle.ts'
import { homeVideoMediaKey, type HomeVideoClip } from '../home-video-clip.ts'
import { HomeVideoPrepareHub } from '../prepare-hub.ts'
import { HomeVideoPlayTracker } from './play-tracker.ts'
import type { HomeVideoWatchFeed } from './watch-feed.ts'
import { WatchSlot, type SlotRole } from './watch-slot.ts'

/** The players of a watch page: one for the clip on screen, and one that waits where the next swipe is likely to go. */
export class WatchWindow {
  readonly slots = observable.map<string, WatchSlot>(undefined, { deep: false })
  userPaused = false
  /** The bar is being dragged. */
  scrubbing = false
  /** The neighbour that a swipe has begun to show. */
  primedId?: string = undefined
  private background = document.hidden
  /** TV and radio have given way. */
  private hasSound = false
  #feed: HomeVideoWatchFeed
  #isCovered: () => boolean
  #tracker = new HomeVideoPlayTracker()
  #stops: (() => void)[] = []

  constructor(feed: HomeVideoWatchFeed, isCovered: () => boolean) {
    this.#feed = feed
    this.#isCovered = isCovered
    makeAutoObservable(this, { slots: false })
  }

  get current() {
    return this.slots.get(this.#feed.currentId)
  }

  /** Nothing but the user keeps the clip on screen from playing. */
  get mayPlay() {
    return this.hasSound && !this.background && !this.#isCovered() && !this.#feed.pastEnd
  }

  start() {
    HomeVideoPrepareHub.watchOpened()
    VideoPlaybackHub.add(this.#stopPlayback)
    void AudibleSource.claim().then(() => (this.hasSound = true))
    this.#stops = [
      () => HomeVideoPrepareHub.watchClosed(),
      () => VideoPlaybackHub.remove(this.#stopPlayback),
      AppLifecycle.listen((state) => (this.background = state === 'hidden' || state === 'paused')),
      reaction(
        () => this.#feed.currentId,
        () => {
          this.#tracker.end()
          this.userPaused = false
          // What failed out of sight may find its server again.
          if (this.current?.failed) this.retry()
          this.#trackPlay()
        },
      ),
      reaction(
        () => this.kept.map(homeVideoMediaKey).join(),
        () => this.retain(),
        { fireImmediately: true },
      ),
      reaction(
        () => this.isPlayed,
        () => this.#trackPlay(),
      ),
    ]
  }

  /** With `giveBack` the list gets the player of the clip on screen. */
  close({ giveBack = false } = {}) {
    for (const stop of this.#stops.splice(0)) stop()
    this.#tracker.end()
    for (const [id, slot] of this.slots) slot.release({ giveBack: giveBack && id === this.#feed.currentId })
    this.slots.clear()
  }

  /** Follows the player, not the last tap: the browser may have refused to play, or a headset paused it. */
  togglePlay() {
    const slot = this.current
    if (this.scrubbing || !slot?.pictureShown || slot.failed) return
    this.userPaused = slot.engine.wantsToPlay
    if (!this.userPaused) slot.engine.play()
  }

  /** Begins the clip on screen anew: with its article if it has no film, else with another player. */
  retry() {
    this.userPaused = false
    this.drop(this.#feed.currentId)
    this.retain()
    void this.#feed.ensurePlayUrl(this.#feed.current)
  }

  prime(clip: HomeVideoClip | undefined) {
    this.primedId = clip?.id
  }

  /** The bar's end of a drag; the film goes on as it was, playing or paused. */
  seek(position: number) {
    this.scrubbing = false
    void this.current?.engine.seek(position)
  }

  beginScrub() {
    this.scrubbing = true
  }

  #stopPlayback = () => this.close()

  private get kept() {
    return [this.#feed.current, this.#feed.ahead(1)].filter((clip): clip is HomeVideoClip => !!clip?.playUrl)
  }

  private get isPlayed() {
    return this.mayPlay && !this.userPaused && this.current?.pictureShown && !this.current.failed
  }

  private retain() {
    const keys = this.kept.map(homeVideoMediaKey)
    for (const [id, slot] of this.slots) if (!keys.includes(slot.player.mediaKey)) this.drop(id)
    for (const clip of this.kept) {
      if (this.slots.has(clip.id)) continue
      const slot = new WatchSlot(clip, () => this.#roleOf(clip.id))
      this.slots.set(clip.id, slot)
      slot.listen(() => {
        this.#tracker.end()
        this.#trackPlay()
      })
    }
  }

  private drop(id: string) {
    this.slots.get(id)?.release()
    this.slots.delete(id)
  }

  #roleOf(id: string): SlotRole {
    if (id === this.#feed.currentId) return this.mayPlay && !this.userPaused ? 'heard' : 'paused'
    if (!this.mayPlay) return 'waiting'
    if (id === this.primedId && !this.userPaused) return 'primed'
    return this.current?.struggling ? 'waiting' : 'standby'
  }

  #trackPlay() {
    if (this.isPlayed) this.#tracker.tryStart(this.#feed.current)
  }
}
