import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AppPresence, shouldRefreshInbox, type AppPresenceEvent } from './app-presence.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const minutes = (n: number) => n * 60_000

test('the length of an absence counts from the first sign of it', () => {
  const events: AppPresenceEvent[] = []
  AppPresence.addListener((event) => void events.push(event))
  const away = (time: number) => {
    AppPresence.onLifecycle('inactive')
    if (time) AppPresence.onLifecycle('hidden')
    vi.advanceTimersByTime(time)
    if (time) AppPresence.onLifecycle('paused')
    AppPresence.onLifecycle('resumed')
  }
  for (const time of [0, minutes(5) - 1, minutes(5)]) away(time)
  expect(events.map(({ signal }) => signal)).toEqual(['focusReturned', 'shortReturn', 'longReturn'])
  expect(events.at(-1)?.sequence).toBe(AppPresence.sequence)
})

test.each([
  [false, 'focusReturned', undefined, false],
  [true, 'longReturn', undefined, false],
  [false, 'longReturn', 0, true],
  [false, 'shortReturn', undefined, true],
  [false, 'shortReturn', minutes(5) - 1, false],
  [false, 'shortReturn', minutes(5), true],
] as const)('loading %s, %s, last load %s ago: refresh %s', (loading, signal, sinceLoad, refresh) => {
  expect(shouldRefreshInbox(loading, signal, sinceLoad)).toBe(refresh)
})
