/*
 * Drives the lanes with fake timers and a ruler of 15 pixels a character at scale 1, so that lanes
 * and launch times are exact. Each test gets fresh lanes, enabled at the fake clock's present.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { chatMessage, type LiveChatMessage } from '../chat/chat-messages.ts'
import { DanmakuLanes, type DanmakuItem } from './danmaku-lanes.ts'

let lanes: DanmakuLanes
const say = (text: string, fields?: Partial<LiveChatMessage>) =>
  lanes.onMessage(chatMessage({ id: '', userId: 'u', userName: '', avatarUrl: '', text, ...fields }))

beforeEach(() => {
  vi.useFakeTimers()
  lanes = new DanmakuLanes(
    (text) => text.length * 15,
    () => 1,
  )
  lanes.enableFromNow()
})
afterEach(() => void vi.useRealTimers())

test('a flood drops the oldest that wait, keeps its distance in each lane, and leaves no timer', () => {
  // 1, 2 and 3 launch at once and 4 to 27 fill the 24 waiting places. 28, 29 and 30 then push out
  // 4, 5 and 6, so 7 is the fourth to fly and 27 fly in all.
  for (let i = 1; i <= 30; i++) say(String(i))
  const flown = new Set<DanmakuItem>()
  while (vi.getTimerCount()) {
    expect(lanes.activeItems.length).toBeLessThanOrEqual(12)
    for (const item of lanes.activeItems) flown.add(item)
    vi.advanceTimersByTime(80)
  }
  const items = [...flown]
  expect(items.slice(0, 4).map(({ text, lane }) => `${text}@${lane}`)).toEqual(['1@0', '2@1', '3@2', '7@0'])
  expect(items).toHaveLength(27)
  expect(items[3]!.startedAt - items[0]!.startedAt).toBeGreaterThanOrEqual(900)
})

test('only public lines from the moment of enabling fly, cut to forty characters', () => {
  say(' ')
  say('早', { sentAt: new Date(Date.now() - 1) })
  say('系统', { userId: 'system' })
  say('隐', { visibility: 'hidden' })
  say('海'.repeat(40))
  // 41 characters, but 43 code units: a cut at 40 code units would split the first wave in two.
  say(`${'海'.repeat(39)}🌊🌊`)
  expect(lanes.activeItems.map(({ text }) => text)).toEqual(['海'.repeat(40), `${'海'.repeat(39)}🌊…`])
  lanes.disable()
  say('关')
  expect([lanes.activeItems.length, vi.getTimerCount()]).toEqual([0, 0])
})
