import { formatClock, fractionOf } from '../../core/formats/clock.ts'
import { flag, json, Kept } from '../../core/kept.ts'
import { fieldsFrom, isFields } from '../../core/server/fields.ts'

export interface ReplayWatchProgress {
  positionMs: number
  durationMs: number
  completed: boolean
  /** From 0 to 1. */
  fraction: number
}

/** All accounts on the phone share it. */
const kept = new Kept('replay_watch_progress_v1:guest', 'phone', json(fieldsFrom))
const sampleKept = new Kept('replay_watch_progress_demo_seed', 'phone', flag)
/** What is left after this share is the credits. */
const watchedShare = 0.95

/** How far the viewer got in each replay. */
export const ReplayWatchProgressRepository = {
  getProgress(contentId: string): ReplayWatchProgress | undefined {
    const entry = kept.value[contentId]
    if (!isFields(entry)) return undefined
    const [position, duration] = [entry.positionMs ?? 0, entry.durationMs ?? 0]
    if (typeof position !== 'number' || typeof duration !== 'number') return undefined
    const [positionMs, durationMs] = [Math.trunc(position), Math.trunc(duration)]
    const fraction = fractionOf(positionMs, durationMs)
    return { positionMs, durationMs, completed: entry.completed === true, fraction }
  },

  /** A finished replay stays finished, until `completed` is given as false. */
  async saveProgress(
    contentId: string,
    durationMs: number,
    positionMs: number,
    options: { completed?: boolean } = {},
  ) {
    if (!contentId) return
    const saved = kept.save((all) => {
      const before = all[contentId]
      const completed =
        (durationMs > 0 && positionMs >= durationMs * watchedShare) ||
        (options.completed ?? (isFields(before) && before.completed === true))
      const entry = { positionMs: Math.trunc(positionMs), durationMs: Math.trunc(durationMs), completed }
      return { ...all, [contentId]: entry }
    })
    if (!saved) throw new Error('The progress was not stored')
  },

  /** A fresh installation has one replay to go on with. */
  async ensureDemoSeed() {
    if (sampleKept.value) return
    await ReplayWatchProgressRepository.saveProgress('four_k_replay_launch', 1_696_000, 512_000)
    sampleKept.change(() => true)
  },

  formatProgressLabel({ completed, positionMs }: ReplayWatchProgress) {
    return completed ? '已看完' : `看到${formatClock(positionMs, 'padded')}`
  },
}
