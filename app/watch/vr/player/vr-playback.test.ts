import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { PanoramaOptions, PanoramaPlayback } from '../../../phone/panorama/panorama-view.ts'
import { VrSeekPolicy } from './playback-policy.ts'
import { VrPlayback, type Panorama } from './vr-playback.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const running: PanoramaPlayback = {
  durationMs: 60_000,
  positionMs: 20_000,
  bufferedMs: 0,
  frameSerial: 5,
  live: false,
  buffering: false,
  playing: true,
  ended: false,
}

/** A player whose views stand still unless the test moves them. */
function open(start: Partial<PanoramaPlayback> = {}) {
  const now = { ...running, ...start }
  const built: PanoramaOptions[] = []
  const commands = ['setActive', 'setSensors', 'setMuted', 'setPlaying', 'hold', 'dispose']
  const view = {
    ...Object.fromEntries(commands.map((name) => [name, vi.fn()])),
    getState: () => ({}),
    getPlayback: () => ({ ...now }),
    seekTo: async () => true,
  } as unknown as Panorama
  const events = { firstFrame() {}, error(_reason: string) {} }
  const playback = new VrPlayback((options, told) => {
    built.push(options)
    Object.assign(events, told)
    return view
  })
  playback.open('film.mp4')
  const leaveAndReturn = () => [false, true].forEach((visible) => playback.setVisible(visible))
  return { playback, view, built, now, events, leaveAndReturn }
}

test.each([
  [{ positionMs: 23_000 }, true],
  [{ positionMs: 23_001 }, false],
  [{ frameSerial: 4 }, false],
  [{ buffering: true }, false],
  [{ playing: false }, false],
  [{ playing: false, ended: true }, true],
])('a seek that finds %o has settled: %s', (found, settled) => {
  const seek = { id: 1, targetMs: 20_000, resume: true, frameSerial: 4 }
  expect(VrSeekPolicy.isSettled(seek, { ...running, ...found })).toBe(settled)
})

test('the 30 s for a first frame run only while the page is seen', () => {
  const { playback } = open()
  vi.advanceTimersByTime(29_000)
  playback.setVisible(false)
  expect(vi.getTimerCount()).toBe(0)
  playback.setVisible(true)
  vi.advanceTimersByTime(29_000)
  expect(playback.phase).toBe('loading')
  vi.advanceTimersByTime(1000)
  expect(playback).toMatchObject({ phase: 'failed', view: undefined })
})

test('a stalled seek builds the view anew at its target, as muted as it was; a pause forgets the seek', () => {
  const { playback, view, built, events } = open()
  events.firstFrame()
  playback.toggleMute()
  vi.mocked(view.setMuted).mockClear()
  playback.seekTo(40_000)
  vi.advanceTimersByTime(15_000)
  expect(built[1]).toMatchObject({ startMs: 40_000, autoplay: true })
  expect(view.setMuted).toHaveBeenCalledWith(true)

  events.firstFrame()
  playback.seekTo(5000)
  playback.togglePlay()
  vi.advanceTimersByTime(20_000)
  expect([built.length, playback.seek]).toEqual([2, undefined])
})

test('a paused film rests, and is followed again through a seek and when it plays', () => {
  const { playback, now, events } = open()
  events.firstFrame()
  playback.togglePlay()
  vi.advanceTimersByTime(500)
  expect(vi.getTimerCount()).toBe(0)
  playback.seekTo(5000)
  Object.assign(now, { positionMs: 5000, frameSerial: 6 })
  vi.advanceTimersByTime(500)
  expect(playback.seek).toBeUndefined()
  playback.togglePlay()
  now.positionMs = 6000
  vi.advanceTimersByTime(500)
  expect(playback.position).toBe(6000)
})

type Opened = ReturnType<typeof open>

test.each<[string, (player: Opened) => unknown, number]>([
  ['stands still', () => {}, 2],
  ['moves on', ({ now }) => Object.assign(now, { positionMs: 20_500, frameSerial: 6 }), 1],
  ['sounds without new pictures', ({ now }) => (now.positionMs = 24_000), 2],
  ['is paused', ({ playback }) => playback.togglePlay(), 1],
  ['is refused by the browser', ({ now }) => (now.playing = false), 1],
  ['is held on the seek bar', ({ playback }) => playback.dragTo(1000), 1],
])('a film that %s after a return is built anew only if it has stalled', (_, act, views) => {
  const player = open()
  player.events.firstFrame()
  player.leaveAndReturn()
  act(player)
  vi.advanceTimersByTime(5000)
  expect(player.built).toHaveLength(views)
})

test('an error soon after a return is mended once; a live stream begins anew with what is on air', () => {
  const { playback, built, events, leaveAndReturn } = open({ live: true, durationMs: 0 })
  events.firstFrame()
  leaveAndReturn()
  events.error('decoder')
  expect([playback.phase, built[1].startMs]).toEqual(['loading', 0])
  events.error('decoder')
  expect([playback.phase, vi.getTimerCount()]).toEqual(['failed', 0])
})
