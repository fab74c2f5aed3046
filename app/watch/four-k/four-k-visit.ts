import { when } from 'mobx'
import type { Layer } from '../../core/navigator/layer.ts'
import type { Controller } from '../../core/registry.ts'
import { ReplayWatchProgressRepository } from '../../media/live/replay-watch-progress.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import type { FourKLiveItem } from './four-k-item.ts'

const saveInterval = 5000

/** Notes a visit in the history, and keeps the place in a replay. Times are milliseconds. */
export class FourKVisit implements Controller {
  readonly isReplay: boolean
  /** Where the player is; before it has told, where it is to begin. */
  position: number
  #item: FourKLiveItem
  #playerDuration = 0
  #timer?: ReturnType<typeof setInterval>
  #page: Layer
  #unfollow: (() => void)[] = []

  constructor(item: FourKLiveItem, page: Layer) {
    this.#item = item
    this.#page = page
    this.isReplay = item.group === 'replay'
    const saved = this.isReplay ? ReplayWatchProgressRepository.getProgress(item.id) : undefined
    this.position = saved && !saved.completed ? saved.positionMs : 0
  }

  onInit() {
    this.#rememberVisit()
    const save = () => this.#persistProgress({ force: true })
    this.#unfollow = [
      AppLifecycle.listen((state) => state !== 'resumed' && save()),
      // The page beneath reads it as soon as this one begins to close.
      when(() => this.#page.leaving, save),
    ]
  }

  onClose() {
    for (const unfollow of this.#unfollow) unfollow()
    clearInterval(this.#timer)
  }

  onPosition = (position: number, duration: number) => {
    this.position = position
    this.#playerDuration = duration
    this.#timer ??= setInterval(() => this.#persistProgress(), saveInterval)
  }

  get #entry() {
    const { id, title, source, coverUrl: cover } = this.#item
    return { id, title, source, cover }
  }

  #rememberVisit() {
    const { id, status, duration } = this.#item
    // A visit too short to report a place of its own keeps the one before.
    const place = { positionMs: this.position, durationMs: duration }
    if (this.isReplay) void BrowseHistoryRepository.record({ ...this.#entry, ...place, kind: 'video' })
    else if (status === 'live')
      void BrowseHistoryRepository.record({ ...this.#entry, kind: 'live', liveSubjectId: id })
  }

  #persistProgress({ force = false } = {}) {
    const durationMs = this.#playerDuration || (force ? (this.#item.duration ?? 0) : 0)
    if (!this.isReplay || durationMs < 1) return
    const positionMs = this.position
    ReplayWatchProgressRepository.saveProgress(this.#item.id, durationMs, positionMs).catch(() => {})
    void BrowseHistoryRepository.updateProgress({ ...this.#entry, durationMs, positionMs })
  }
}
