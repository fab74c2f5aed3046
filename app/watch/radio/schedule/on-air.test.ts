/*
 * Checks which programme counts as on air, which comes next and what status each gets, for server
 * marks that agree with the clock, lag behind it or are missing.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { readSchedule } from '../../channels/schedule.ts'
import { nextAfter, onAirFrom, statusAmong } from './on-air.ts'

const at = (clock: string) => new Date(`2026-03-05T${clock}`)

afterEach(() => vi.useRealTimers())

test.each([
  ['the server’s word', [0, '1', 2], '09:10', '09:20', 'b', 'c', 'ended live upcoming'],
  [
    'the clock, once the marked one has ended',
    [0, 1, 2],
    '09:10',
    '10:00',
    'c',
    undefined,
    'ended ended live',
  ],
  ['the word, for one that runs over', [1, 2, 2], '09:10', '09:20', 'a', 'b', 'live upcoming upcoming'],
  ['the clock, without a word', [null, 'soon', undefined], '08:10', '09:20', 'b', 'c', 'ended live upcoming'],
  ['nothing, after the last', [0, 1, 2], '09:10', '11:00', undefined, undefined, 'ended ended ended'],
])('on air is told by %s', (_, words, loaded, clock, onAirId, nextId, statuses) => {
  vi.setSystemTime(at(loaded))
  // Three slots, 8 to 9, 9 to 10 and 10 to 11. In the second case b is marked, but its end at
  // 10:00 is no longer ahead of the clock, so c is found by its start at 10:00.
  const rows = words.map((isLive, i) => ({
    menu_id: 'abc'[i],
    start_hhmi: `${8 + i}:00`,
    end_hhmi: `${9 + i}:00`,
    isLive,
  }))
  const programs = readSchedule(rows, '101', new Date())!
  const onAir = onAirFrom(programs, at(clock))
  expect([onAir?.menuId, nextAfter(programs, onAir)?.menuId]).toEqual([onAirId, nextId])
  expect(programs.map((program) => statusAmong(programs, program, at(clock))).join(' ')).toBe(statuses)
})
