/*
 * Checks the lottery without its page: how stored states are read, how draws are counted by day
 * and sign-in, and the steps of the running light. The state goes through the repository, and what
 * was written is read straight from the storage. Only Date is faked, so promises and timers run as
 * usual.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvToken } from '../../../core/server/token.ts'
import { QvStorage } from '../../../core/storage.ts'
import { Preferences } from '../../../phone/preferences.ts'
import { LotteryRepository } from './lottery-repository.ts'
import { lightSteps } from './running-light.ts'

/**
 * The scope at the end is the one used while nobody is signed in.
 */
const key = 'tavrin_lottery_state_anonymous'
const day = '2026-03-07'
const stored = () => JSON.parse(QvStorage.get(key, 'text') ?? 'null')

beforeEach(async () => {
  // Half past midnight by the local clock: east of Greenwich the UTC date may still be the 6th, so
  // a day counted in UTC would show.
  vi.useFakeTimers({ now: new Date(2026, 2, 7, 0, 30), toFake: ['Date'] })
  await QvStorage.init()
})
afterEach(() => void vi.useRealTimers().restoreAllMocks())

// Yesterday's state starts anew and forgets its prize. Without a limit 97 draws are added, so 0
// gives 97 and 50 stops at 100. With today's limit 7.9 is only cut to 7. Points that are no
// number, or an array in place of a state, give a fresh one.
test.each([
  [{ day: '2026-03-06', remaining: 5, lastPrizeId: 'thanks' }, 100],
  [{ day, remaining: 0 }, 97],
  [{ day, remaining: 50 }, 100],
  [{ day, remaining: 7.9, dailyLimit: 100, records: [{ id: '1', prizeId: 'coupon' }] }, 7],
  [{ day, remaining: 7, dailyLimit: 100, points: 'many' }, 100],
  [[], 100],
])('after %j there are %i draws', async (state, remaining) => {
  await QvStorage.set(key, JSON.stringify(state))
  const loaded = await LotteryRepository.load()
  expect(loaded).toMatchObject({ remaining, day, points: 20, records: [] })
  expect(loaded.lastPrizeId).toBeUndefined()
})

test('nothing is stored before the first draw, and a repeated request draws once', async () => {
  await LotteryRepository.load()
  expect(stored()).toBeNull()
  await LotteryRepository.draw('a')
  // The same id returns the stored prize, and the count below stays at one draw.
  expect((await LotteryRepository.draw('a')).prize.id).toBe('thanks')
  const counts = { points: 20, remaining: 99, drawCount: 1, dailyLimit: 100 }
  expect(stored()).toEqual({ ...counts, day, records: [], lastRequestId: 'a', lastPrizeId: 'thanks' })
})

test('a hundred draws for a day and a sign-in, whose token names no preference', async () => {
  await QvToken.setToken('secret-token')
  // Each id differs, or the draw would pass for a repeated one and cost nothing.
  for (let i = 0; i < 100; i++) await LotteryRepository.draw(`tap ${i}`)
  await expect(LotteryRepository.draw('more')).rejects.toMatchObject({ code: 'limit' })
  expect(QvStorage.get('tavrin_lottery_state_secret-token', 'text')).toBeUndefined()
  vi.setSystemTime(new Date(2026, 2, 8))
  // A new day restores the hundred draws, while `drawCount` runs on from 100.
  expect((await LotteryRepository.draw('more')).state).toMatchObject({ remaining: 99, drawCount: 101 })
  await QvToken.setToken('another')
  expect((await LotteryRepository.load()).drawCount).toBe(0)
})

test('a draw that the storage refuses fails', async () => {
  vi.spyOn(Preferences.prototype, 'write').mockReturnValue(false)
  await expect(LotteryRepository.draw('a')).rejects.toMatchObject({ code: 'storage' })
})

// The light runs three rounds of eight cells and then on to its target: from 7 over 6, 3, 0, 1 and
// 2 to 5 makes 24 + 6. Starting on the target itself adds a whole round, hence 32.
test.each([
  [7, 30, 6],
  [5, 32, 8],
  [3, 28, 0],
])('from cell %i the light takes %i steps, gathers speed and slows down', (from, count, next) => {
  const steps = lightSteps(from, 5)
  const stays = steps.map(({ stay }) => stay)
  expect([steps.length, steps[0]!.cell, steps.at(-1)!.cell]).toEqual([count, next, 5])
  // The stays shrink at the start, hold at 82 and grow again towards the last, 520.
  expect([stays.slice(4, 7), stays.slice(-11, -8), stays.at(-1)]).toEqual([
    [114, 90, 82],
    [82, 105, 125],
    520,
  ])
})
