import { makeAutoObservable } from 'mobx'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { ChannelLineup } from './channel-lineup.ts'
import { readSchedule } from './schedule.ts'

afterEach(() => void vi.useRealTimers())

const evening = new Date('2026-03-05T23:50:00')
const rows = {
  5: ['08:00-22:00', '23:30-01:30', '23:40-23:40'],
  6: ['01:30-06:00', '06:00-24:00'],
}

/** Follows a channel of which the server lists each day's programmes. */
async function followChannel(now: Date) {
  vi.useFakeTimers({ now, toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  const listed = (day: Date) => {
    const list = rows[day.getDate() as 5 | 6].map((times) => {
      const [start_hhmi, end_hhmi] = times.split('-')
      return { menu_id: times, start_hhmi, end_hhmi }
    })
    return readSchedule(list, '1', day)!
  }
  const guide = {
    fetchChannels: vi.fn(async () => [{ id: '1' }]),
    todayMenuList: () => listed(new Date()),
    scheduleForDay: vi
      .fn(async (_: string, day: Date) => listed(day))
      .mockRejectedValueOnce(new Error('offline')),
  }
  const host = makeAutoObservable({ shown: true, inUse: true, onChannels: () => (lineup.selectedId = '1') })
  const lineup: ChannelLineup<{ id: string }> = new ChannelLineup(guide, host, 'test')
  onTestFinished(lineup.follow())
  await vi.advanceTimersByTimeAsync(0)
  const names = () => lineup.today.map(({ menuId }) => menuId)
  return { lineup, host, fetched: guide.fetchChannels, names }
}

test('at midnight the new day’s list comes a little later, and what still runs stays until it ends', async () => {
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.5)
  const { lineup, fetched, names } = await followChannel(evening)
  await vi.advanceTimersByTimeAsync(10 * 60_000 + 8000)
  expect(fetched).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(2000)
  expect(names()).toEqual(['23:30-01:30', ...rows[6]])
  await vi.advanceTimersByTimeAsync(3600_000)
  expect(fetched).toHaveBeenCalledTimes(2)

  await lineup.load()
  expect(names()).toEqual(['23:30-01:30', ...rows[6]])
  await vi.advanceTimersByTimeAsync(3600_000)
  await lineup.load()
  expect(names()).toEqual(rows[6])
})

test('who starts at night finds what has run since the evening, a minute later where that didn’t come', async () => {
  const { names } = await followChannel(new Date('2026-03-06T00:20:00'))
  expect(names()).toEqual(rows[6])
  await vi.advanceTimersByTimeAsync(61_000)
  expect(names()).toEqual(['23:30-01:30', ...rows[6]])
})

test('who comes back after a programme has ended gets a new list, with its replay', async () => {
  const { host, fetched } = await followChannel(new Date('2026-03-06T05:50:00'))
  const comeBackAfter = async (minutes: number) => {
    host.shown = false
    await vi.advanceTimersByTimeAsync(minutes * 60_000)
    host.shown = true
    await vi.advanceTimersByTimeAsync(0)
    return fetched.mock.calls.length
  }
  expect(await comeBackAfter(5)).toBe(1)
  // A phone that wakes may have no network yet: the next minute tries again.
  fetched.mockRejectedValueOnce(new Error('offline'))
  expect(await comeBackAfter(6)).toBe(2)
  await vi.advanceTimersByTimeAsync(3 * 60_000)
  expect(fetched).toHaveBeenCalledTimes(3)
  expect(await comeBackAfter(60)).toBe(3)
})
