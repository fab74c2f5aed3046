/*
 * Checks how the watch progress of replays is kept: when one counts as watched, what overlapping
 * saves and damaged text do, and that the sample comes once. The cases go through the repository
 * and touch the stored text itself where its form matters.
 */
import { beforeEach, expect, test } from 'vitest'
import { QvStorage } from '../../core/storage.ts'
import { ReplayWatchProgressRepository } from './replay-watch-progress.ts'

const { saveProgress, getProgress, ensureDemoSeed, formatProgressLabel } = ReplayWatchProgressRepository
const key = 'replay_watch_progress_v1:guest'
const label = (id: string) => formatProgressLabel(getProgress(id)!)

beforeEach(() => QvStorage.init())

test('a replay is watched from 95 % on, and stays so until that is taken back', async () => {
  // 95 % of 1,000,000 ms is 950,000, so 949,000 falls just short; as a clock it is 949 s, or
  // 15:49.
  await saveProgress('a', 1_000_000, 949_000)
  expect(label('a')).toBe('看到15:49')
  await saveProgress('a', 1_000_000, 950_000)
  await saveProgress('a', 1_000_000, 1000)
  expect(label('a')).toBe('已看完')
  await saveProgress('a', 0, 1000, { completed: false })
  expect(getProgress('a')).toEqual({ positionMs: 1000, durationMs: 0, completed: false, fraction: 0 })
})

test('saves that overlap lose nothing, also over a damaged store', async () => {
  await QvStorage.set(key, '{no')
  expect(getProgress('a')).toBeUndefined()
  await Promise.all([saveProgress('a', 100, 10), saveProgress('', 100, 15), saveProgress('b', 100, 20)])
  expect(QvStorage.get(key, 'text')).toBe(
    '{"a":{"positionMs":10,"durationMs":100,"completed":false},"b":{"positionMs":20,"durationMs":100,"completed":false}}',
  )
})

test('reads what it can of odd entries', async () => {
  // The fraction of 1234.9 is cut off, and completed counts only as a real true, not as text. The
  // name constructor must not find what plain objects inherit.
  await QvStorage.set(key, '{"a":{"positionMs":1234.9,"completed":"true"},"b":{"positionMs":"7"},"c":[]}')
  expect(getProgress('a')).toMatchObject({ positionMs: 1234, durationMs: 0, completed: false })
  expect(['b', 'c', 'constructor'].map(getProgress)).toEqual([undefined, undefined, undefined])
})

test('the sample entry is written only once', async () => {
  await ensureDemoSeed()
  expect(label('four_k_replay_launch')).toBe('看到08:32')
  // Only the progress goes. The mark that the sample was written has its own key, so the second
  // call returns at once.
  await QvStorage.remove(key)
  await ensureDemoSeed()
  expect(getProgress('four_k_replay_launch')).toBeUndefined()
})
