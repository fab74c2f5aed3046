/*
 * Runs a `RadioPlaybackSession` against a scripted engine and a fake clock, to pin down when it
 * opens a stream, plays on, retries, gives up or gives way. Each test gets a new session, and many
 * read `opened` to tell a new opening from playing on. The later tests bring in videos, other
 * players and the app's exit.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { VideoPlaybackHub } from '../../../core/exit/video-playback-hub.ts'
import { QvStorage } from '../../../core/storage.ts'
import { AudibleSource } from '../../../media/audible-source.ts'
import { LiveStreamPlayerSession } from '../../../media/live/live-stream-session.ts'
import { FollowedPlayer, type EnginePlayer } from '../../../phone/engine-player.ts'
import halfSecond from '../../../phone/half-second.wav?url'
import { RadioPlaybackSession } from './radio-playback-session.ts'

/** An engine whose streams start, break and end when the test says so. */
class ScriptedPlayer extends FollowedPlayer implements EnginePlayer {
  opened: string[] = []
  properties: Record<string, string> = {}
  disposed = false
  /** Runs in the middle of an opening. */
  meanwhile?: () => unknown
  #isOpen = false

  async setProperty(name: string, value: string) {
    // One refused property, to show that the others are still applied and the opening goes ahead.
    if (name === 'hwdec') throw new Error('unknown')
    this.properties[name] = value
  }
  async setVolume() {}
  async open(url: string) {
    this.opened.push(url)
    this.#isOpen = true
    this.change({ playing: true, buffering: true, completed: false })
    this.meanwhile?.()
  }
  async play() {
    // Rejects like an engine that has lost its stream, which makes the session open it again.
    if (!this.#isOpen) throw new Error('nothing is open')
    this.change({ playing: true })
  }
  pause = async () => this.change({ playing: false })
  stop = async () => this.lose()
  dispose = async () => void (this.disposed = true)

  sound = () => this.change({ buffering: false })
  lose(completed = false) {
    this.#isOpen = false
    this.change({ playing: false, buffering: false, completed })
  }
  end = () => this.lose(true)
  break() {
    this.#isOpen = false
    this.fail('404')
  }
}

let player: ScriptedPlayer
let session: RadioPlaybackSession

const display = { stationName: '', frequency: '', programTitle: '', coverUrl: '' }
const play = (url: string, replay = false) => session.play({ stationId: '1', url, replay, ...display })
const later = (ms = 0) => vi.advanceTimersByTimeAsync(ms)

beforeEach(async () => {
  await QvStorage.init()
  vi.useFakeTimers()
  // `player` is set at the first start, when the session asks for an engine, and replaced if it
  // asks again.
  session = new RadioPlaybackSession(async () => (player = new ScriptedPlayer()))
})
afterEach(() => vi.useRealTimers())

// The step for 'a' comes up after 'b' has raised the generation, so it opens nothing.
test('of quick starts only the last opens, and what the engine holds plays on without opening', async () => {
  await Promise.all([play('a'), play('b')])
  expect(session.phase).toBe('buffering')
  player.sound()
  await session.pauseByUser()
  await session.resumeIfWanted()
  expect([session.phase, player.playing]).toEqual(['paused', false])
  await session.resume()
  expect([session.phase, player.opened]).toEqual(['playing', ['b']])
})

test('a dead stream is tried three times, two seconds apart; sound in between begins the count anew', async () => {
  await play('a')
  // One opening by `play` and four retries make five. Sound before the third break resets the
  // count, so breaks three and four are retried, and the fifth finds it at two and fails.
  for (const soundsFirst of [false, false, true, false]) {
    const openings = player.opened.length
    if (soundsFirst) player.sound()
    player.break()
    await later(1999)
    expect([session.phase, player.opened.length]).toEqual(['buffering', openings])
    await later(1)
  }
  player.break()
  await later(10_000)
  await session.resumeIfWanted()
  expect([session.phase, player.opened.length]).toEqual(['failed', 5])
})

test('a live stream that ends is reopened twice; a replay that ends stays paused', async () => {
  await play('a')
  // The first two ends reopen at once, which makes three openings, and the third end fails. The
  // replay below is the fourth.
  for (let i = 0; i < 3; i++) {
    player.end()
    await later()
  }
  expect([session.phase, player.opened.length]).toEqual(['failed', 3])
  expect(player.properties['demuxer-lavf-o-add']).toBe('live_start_index=-3')

  await play('past', true)
  player.sound()
  player.end()
  // The end of a replay counts as the user's pause, so this starts nothing.
  await session.resumeIfWanted()
  await later(10_000)
  expect([session.phase, player.opened.length]).toEqual(['paused', 4])
  expect(player.properties['demuxer-lavf-o-add']).toBe('live_start_index=0')
})

test.each(['break', 'end', 'lose'] as const)(
  'a stream that is gone (%s) while a video plays waits for its resumption',
  async (how) => {
    await play('a')
    player.sound()
    await AudibleSource.claim()
    // 'break' and 'end' make the session forget the address; after 'lose' it still tries `play`,
    // which rejects, and then opens.
    player[how]()
    await later(10_000)
    expect([session.phase, player.opened]).toEqual(['paused', ['a']])
    await session.resumeIfWanted()
    expect(player.opened).toEqual(['a', 'a'])
  },
)

test('an opening that a pause overtakes is not taken for the former stream', async () => {
  await play('a')
  // The pause comes inside the opening of 'b', so 'b' is never noted as opened. As 'a' was
  // forgotten before that opening, it has to open once more.
  player.meanwhile = () => void session.pauseForExclusivity()
  await play('b')
  await later()
  expect(player.playing).toBe(false)
  player.meanwhile = undefined
  await play('a')
  expect(player.opened).toEqual(['a', 'b', 'a'])
})

test('television and live streams give way to every start', async () => {
  const stopTelevision = vi.fn<() => void>()
  AudibleSource.onStopTelevision(stopTelevision)
  const live = new LiveStreamPlayerSession()
  LiveStreamPlayerSession.activeSessions.add(live)
  onTestFinished(() => LiveStreamPlayerSession.activeSessions.clear())
  const pauseLive = vi.spyOn(live.engine, 'pause')
  // Both `play` and `resume` make them give way, hence two calls each.
  await play('a')
  await session.resume()
  expect([stopTelevision.mock.calls.length, pauseLive.mock.calls.length]).toEqual([2, 2])
})

test('it never sounds beside a video, whichever of the two begins; a muted one plays on', async () => {
  // Browsers sound only after a touch.
  await userEvent.click(document.body, { force: true })
  const video = document.body.appendChild(document.createElement('video'))
  onTestFinished(() => video.remove())
  Object.assign(video, { src: halfSecond, loop: true })
  const gaveWay = () => vi.waitFor(() => expect(session.phase).toBe('paused'))
  await video.play()
  await play('a')
  expect(video.paused).toBe(true)
  await video.play()
  await gaveWay()

  video.muted = true
  // The video's start held the radio and didn't pause it for good, so it goes on here.
  await session.resumeIfWanted()
  expect([session.isOn, video.paused]).toEqual([true, false])
  video.muted = false
  await gaveWay()
})

test('every exit silences it, and nothing starts during one', async () => {
  // A second round, because an exit empties the hub: the session must register its stop at every
  // start.
  for (const _ of ['first', 'second']) {
    await play('a')
    await VideoPlaybackHub.stopAll()
    expect([session.phase, player.playing]).toEqual(['paused', false])
  }
  await QvStorage.set('explicit_app_exit', true)
  await play('b')
  expect(player.opened).toEqual(['a'])
})

test('the end of listening gives the engine back, and a start right after it gets a new one', async () => {
  await play('a')
  const first = player
  // The new start is queued behind the stop and the disposal, and finds no engine, so it creates
  // one.
  await Promise.all([session.endListening(), play('a')])
  expect([first.disposed, player.disposed, player.opened]).toEqual([true, false, ['a']])
})
