import { QvStorage, storageNotOpened } from '../../core/storage.ts'
import { formatClock, fractionOf } from '../../core/formats/clock.ts'

export interface ReplayWatchProgress {
  positionMs: number
  durationMs: number
  completed: boolean
  /** From 0 to 1. */
  fraction: number
}

/** All accounts on the phone share it. */
const storageKey = 'replay_watch_progress_v1:guest'
const demoSeedKey = 'replay_watch_progress_demo_seed'
/** What is left after this share is the credits. */
const watchedShare = 0.95

const isMap = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function readAll() {
  try {
    const all: unknown = JSON.parse(QvStorage.get(storageKey, 'text') ?? '')
    return isMap(all) ? all : {}
  } catch {
    return {}
  }
}

async function store(key: string, value: string | boolean) {
  if (!QvStorage.isOpen) throw new Error(storageNotOpened)
  if (!(await QvStorage.set(key, value))) throw new Error(`${key} was not stored`)
}

/** How far the viewer got in each replay. */
export const ReplayWatchProgressRepository = {
  getProgress(contentId: string): ReplayWatchProgress | undefined {
    const entry = readAll()[contentId]
    if (!isMap(entry)) return undefined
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
    // Read and written in one go, so that no other save comes between.
    const all = readAll()
    const before = all[contentId]
    const completed =
      (durationMs > 0 && positionMs >= durationMs * watchedShare) ||
      (options.completed ?? (isMap(before) && before.completed === true))
    const entry = { positionMs: Math.trunc(positionMs), durationMs: Math.trunc(durationMs), completed }
    await store(storageKey, JSON.stringify({ ...all, [contentId]: entry }))
  },

  /** A fresh installation has one replay to go on with. */
  async ensureDemoSeed() {
    if (QvStorage.get(demoSeedKey, 'boolean')) return
    await ReplayWatchProgressRepository.saveProgress('four_k_replay_launch', 1_696_000, 512_000)
    await store(demoSeedKey, true)
  },

  formatProgressLabel({ completed, positionMs }: ReplayWatchProgress) {
    return completed ? '已看完' : `看到${formatClock(positionMs, 'padded')}`
  },
}
