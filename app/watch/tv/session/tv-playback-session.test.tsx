import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { broken, liveStream, replay } from '../../../../studio/films/addresses.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import type { TvProgram } from '../schedule/tv-slots.ts'
import { TvPlaybackSession } from './tv-playback-session.ts'
import { friendlyErrorMessage } from './tv-player.ts'

const source = (url = liveStream('harbour', 'tv')) => ({ channelId: '1', url, title: () => '' })
const recording = { ...source(replay('harbour', 'tv', 600)), replay: { menuId: '7' } as TvProgram }

let session: TvPlaybackSession
const reaches = (phase: string) => vi.waitFor(() => expect(session.player.phase).toBe(phase), 20_000)

beforeEach(() => {
  session = new TvPlaybackSession()
  session.onInit()
  session.player.engine.showIn(document.body)
})
afterEach(() => session.onClose())

function setHidden(hidden: boolean) {
  Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
  onTestFinished(() => void Reflect.deleteProperty(document, 'hidden'))
  document.dispatchEvent(new Event('visibilitychange'))
}

test('a dead stream is tried three more times in silence; a new source ends the tries', async () => {
  const opened = vi.spyOn(session.player.engine, 'open')
  session.open(source(broken.stream))
  await reaches('error')
  expect([opened.mock.calls.length, session.player.errorText]).toEqual([4, '直播信号异常，请重试'])

  session.player.retry()
  await vi.waitFor(() => expect(session.player.sourceAttached).toBe(false), { interval: 5 })
  expect(session.player.phase).toBe('opening')
  session.open(source())
  await reaches('playing')
  expect(opened.mock.lastCall![0]).toBe(source().url)
})

test('a replay that breaks off goes on where it was', async () => {
  const { engine } = session.player
  session.open(recording)
  await reaches('playing')
  await engine.seek(300_000)
  engine.streams.error.notify('Source error: fragLoadError')
  expect(session.player.phase).toBe('opening')
  await reaches('playing')
  expect(engine.state.position).toBeGreaterThanOrEqual(299_000)
})

test('after a hiccup the picture plays or stands as the full-screen controls left it', async () => {
  const { player } = session
  const breaksOff = () => player.engine.streams.error.notify('Source error: fragLoadError')
  session.open(source())
  await reaches('playing')
  player.pause()
  player.engine.play()
  breaksOff()
  await reaches('playing')
  player.engine.pause()
  breaksOff()
  await reaches('paused')
})

test('the picture floats only while it plays out of sight on the active page, and is not loaded again', async () => {
  const opened = vi.spyOn(session.player.engine, 'open')
  const modeAt = (active: boolean, fraction: number) => {
    session.reportVisibility(active, fraction)
    return session.displayMode
  }
  session.open(source())
  expect([modeAt(true, 0), modeAt(false, 0)]).toEqual(['inline', 'inline'])
  await reaches('playing')
  expect([modeAt(false, 0), modeAt(true, 0.1), modeAt(true, 0)]).toEqual(['inline', 'inline', 'autoMini'])
  expect([modeAt(true, 0.6), modeAt(false, 1)]).toEqual(['autoMini', 'autoMini'])
  session.stopUnlessAway()
  session.open(source())
  expect([modeAt(true, 1), opened.mock.calls.length]).toEqual(['inline', 1])

  session.player.setMuted(false)
  session.stopUnlessAway()
  expect([session.displayMode, session.player.muted]).toEqual(['stopped', true])
})

test('beneath another page, the picture neither comes up nor vanishes', async () => {
  session.open(source())
  await reaches('playing')
  session.reportVisibility(false, 1)
  session.open(source())
  expect(session.displayMode).toBe('inline')
  for (const active of [true, false]) session.reportVisibility(active, 0)
  session.returnToSource()
  session.open(source())
  expect(session.displayMode).toBe('autoMini')
  session.reportVisibility(true, 1)
  expect(session.displayMode).toBe('inline')
})

test('the background pauses what plays, and coming back resumes only that', async () => {
  session.open(source())
  await reaches('playing')
  setHidden(true)
  await reaches('paused')
  setHidden(false)
  await reaches('playing')

  session.player.pause()
  setHidden(true)
  await new Promise((done) => setTimeout(done, 400))
  setHidden(false)
  expect(session.player.wantsToPlay).toBe(false)
})

test('picture-in-picture says why it doesn’t open, and a refusal holds for the source', async () => {
  const said = async () => {
    await session.requestSystemPip()
    return QvToast.current?.text
  }
  vi.spyOn(session.player.engine.element, 'requestPictureInPicture').mockRejectedValue(new Error('refused'))
  expect(await said()).toBe('暂无正在播放的内容')
  session.open(source())
  expect(await said()).toBe('视频尚未准备好')
  await reaches('playing')
  expect([await said(), await said()]).toEqual(['无法进入画中画，请稍后重试', '画中画暂不可用'])
  session.open(recording)
  expect(await said()).toBe('视频尚未准备好')
})

test('leaving the app opens the system’s window; closing that silences TV and leads back to it once', async () => {
  const { player } = session
  const armed = vi.spyOn(navigator.mediaSession, 'setActionHandler')
  const onLeaving = () => armed.mock.lastCall![1]
  session.open(source())
  await reaches('playing')
  // A browser that calls the handler lends it a touch.
  await userEvent.click(player.engine.element)
  player.setMuted(false)
  onLeaving()!({ action: 'enterpictureinpicture' as MediaSessionAction })
  setHidden(true)
  await vi.waitFor(() => expect(session.displayMode).toBe('systemPip'))
  await new Promise((done) => setTimeout(done, 400))
  expect(player.wantsToPlay).toBe(true)

  // What the window's close button does.
  player.engine.element.pause()
  await document.exitPictureInPicture()
  await vi.waitFor(() => expect(session.displayMode).toBe('inline'))
  expect([player.phase, player.muted, onLeaving()]).toEqual(['paused', true, null])
  for (const hidden of [false, true, false]) setHidden(hidden)
  expect([player.phase, session.returnToSourceTick]).toEqual(['paused', 1])
})

test.each([
  ['Network down', 'replay', '回放加载失败，请重试'],
  ['x'.repeat(80), 'live', 'x'.repeat(80)],
  ['x'.repeat(81), 'live', '直播加载失败，请重试'],
] as const)('a failure is told in few words (%#)', (message, kind, told) => {
  expect(friendlyErrorMessage(message, kind)).toBe(told)
})
