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
  #unlisten?: () => void

  constructor(item: FourKLiveItem) {
    this.#item = item
    this.isReplay = item.group === 'replay'
    const saved = this.isReplay ? ReplayWatchProgressRepository.getProgress(item.id) : undefined
    this.position = saved && !saved.completed ? saved.positionMs : 0
  }

  onInit() {
    this.#rememberVisit()
    this.#unlisten = AppLifecycle.listen(
      (state) => state !== 'resumed' && this.#persistProgress({ force: true }),
    )
  }

  onClose() {
    this.#unlisten?.()
    clearInterval(this.#timer)
    this.#timer = undefined
    this.#persistProgress({ force: true })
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
