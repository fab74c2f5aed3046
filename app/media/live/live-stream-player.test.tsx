import { observable } from 'mobx'
import { Observer } from 'mobx-react-lite'
import { createRef, type ComponentProps } from 'react'
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { films, makeFilms, reaches, streamNetwork } from '../../../tests/films.ts'
import { nextFrame, show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import type { FullscreenPlayerDescriptor } from '../controls/fullscreen-descriptor.ts'
import type { LiveStreamPlayerState } from './live-stream-player-state.ts'
import { LiveStreamPlayer } from './live-stream-player.tsx'
import { LiveStreamPlayerSession } from './live-stream-session.ts'

beforeAll(async () => {
  await makeFilms()
  await userEvent.click(document.body)
}, 120_000)

type Props = Partial<ComponentProps<typeof LiveStreamPlayer>>

const button = (name: string) => page.getByRole('button', { name, exact: true })
const video = () => document.querySelector('video')!
const cover = () => document.querySelector('img[src*="tv_video_bg"]')

/** A host whose `place` names the card that holds the player; an empty one holds none. */
async function showPlayer(given: Props = {}, hold = { ensurePlaying: true, ensureAudible: true }) {
  const host = observable({ place: 'card', props: given }, {}, { deep: false })
  const player = createRef<LiveStreamPlayerState>()
  const heard: string[] = []
  const view = () =>
    host.place ? (
      <LiveStreamPlayer
        key={host.place}
        ref={player}
        url={films.live}
        coverUrl="assets/tv_video_bg.png"
        onStatusChanged={(status) => status !== 'buffering' && status !== heard.at(-1) && heard.push(status)}
        onFailure={({ kind, attempts }) => heard.push(`${kind} ${attempts}`)}
        {...host.props}
      />
    ) : null
  await show(
    <div style={{ height: 200 }}>
      <Observer>{view}</Observer>
      <button onClick={() => player.current!.openFullscreen(hold)}>enlarge</button>
    </div>,
  )
  const change = (props: Props) => {
    host.props = { ...host.props, ...props }
    return nextFrame()
  }
  return { host, player, heard, change }
}

function newSession() {
  const session = new LiveStreamPlayerSession()
  onTestFinished(() => session.dispose())
  return session
}

const descriptor = (given: Partial<FullscreenPlayerDescriptor> = {}): FullscreenPlayerDescriptor => ({
  source: 'liveRoom',
  mode: 'live',
  title: '开渔节',
  seekable: given.mode === 'replay',
  onMuteChanged() {},
  ...given,
})

test('shows its cover until the first picture, follows the host, and takes its own session along', async () => {
  const network = streamNetwork()
  network.state = 'silent'
  const { host, heard, change } = await showPlayer({ muted: true })
  await reaches(() => network.asked.length)
  expect(cover()).not.toBeNull()
  network.recover()
  await reaches(() => heard.includes('playing') && !cover())
  expect(video()).toMatchObject({ muted: true, paused: false })
  const { src } = video()
  await change({ muted: false, paused: true })
  expect(video()).toMatchObject({ muted: false, paused: true, src })
  host.place = ''
  await reaches(() => !video())
  expect(LiveStreamPlayerSession.activeSessions.size).toBe(0)
})

test('hands the stream to the next player without a pause, a cover or a new opening; the last one pauses it', async () => {
  const session = newSession()
  const onFirstFrame = vi.fn()
  const { host } = await showPlayer({ session, onFirstFrame })
  await reaches(() => session.engine.state.playing)
  const disturbed = vi.fn()
  for (const type of ['pause', 'emptied']) video().addEventListener(type, disturbed)
  host.place = 'room'
  await reaches(() => onFirstFrame.mock.calls.length === 2)
  await nextFrame()
  expect(cover()).toBeNull()
  expect(disturbed).not.toHaveBeenCalled()
  host.place = ''
  await reaches(() => video().paused)
  expect(session.canReuse(films.live)).toBe(true)
  session.reset()
  expect(session.canReuse(films.live)).toBe(false)
})

test('opens a silent stream once more, then fails, and plays when it comes after all', async () => {
  const network = streamNetwork()
  network.state = 'silent'
  const { heard, player } = await showPlayer({ firstFrameTimeLimit: 400 })
  await reaches(() => heard.length === 2)
  expect(heard).toEqual(['failed', 'firstFrameTimeout 2'])
  expect(player.current!.session.canReuse(films.live)).toBe(false)
  network.recover()
  await reaches(() => heard.at(-1) === 'playing' && !video().paused)
})

test.each([
  [true, 'media 1'],
  [false, 'offline 1'],
])('a dead stream fails once (online: %s), and a retry starts afresh', async (online, failure) => {
  const connection = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(online)
  onTestFinished(() => connection.mockRestore())
  const network = streamNetwork()
  network.state = 'refusing'
  const { heard, player } = await showPlayer()
  await reaches(() => heard.length === 2)
  player.current!.retry()
  await reaches(() => heard.length === 5)
  network.recover()
  player.current!.retry()
  await reaches(() => heard.at(-1) === 'playing')
  expect(heard).toEqual(['failed', failure, 'loading', 'failed', failure, 'loading', 'playing'])
})

test('an error after the first picture is no failure: the stream is loaded again', async () => {
  const { heard, player } = await showPlayer()
  await reaches(() => heard.includes('playing'))
  video().dispatchEvent(new Event('error'))
  expect(player.current!.status).toBe('buffering')
  await reaches(() => player.current!.engine.state.playing)
  expect(heard).toEqual(['playing'])
  expect(cover()).toBeNull()
})

test('a replay begins where it was left, and never reports a place before that', async () => {
  const onPosition = vi.fn()
  await showPlayer({ url: films.replay, isReplay: true, initialPosition: 512_000, onPosition })
  await reaches(() => onPosition.mock.lastCall?.[0] > 512_000)
  expect(onPosition.mock.calls.filter(([at, length]) => at < 512_000 || length !== 5_700_000)).toEqual([])
})

test('full screen holds the stream playing and audible; afterwards the host has its way', async () => {
  const onActiveChanged = vi.fn()
  const fullscreenDescriptor = descriptor({ onActiveChanged })
  const { heard, player, change } = await showPlayer({ muted: true, fullscreenDescriptor })
  await reaches(() => heard.includes('playing'))
  await button('enlarge').click()
  await expect.element(page.getByText('开渔节')).toBeVisible()
  expect(page.getByRole('slider').query()).toBeNull()
  expect(player.current!.openFullscreen()).toBe(false)
  await change({ paused: true })
  expect(video()).toMatchObject({ muted: false, paused: false })
  QvNavigator.maybePop()
  await reaches(() => !document.fullscreenElement && onActiveChanged.mock.calls.length === 2)
  expect(video()).toMatchObject({ muted: true, paused: true })
  expect(onActiveChanged.mock.calls.flat()).toEqual([true, false])
})

test('without a descriptor, full screen has the comments and a way out', async () => {
  await showPlayer({ danmakuLayer: <p>好看</p> })
  await button('enlarge').click()
  await reaches(() => document.fullscreenElement?.textContent?.includes('好看'))
  await button('退出全屏').click()
  await reaches(() => !document.fullscreenElement)
})

test('a replay in full screen seeks, changes speed, mutes and plays again; back closes a menu first', async () => {
  const onMuteChanged = vi.fn()
  const fullscreenDescriptor = descriptor({ mode: 'replay', onMuteChanged })
  const { heard } = await showPlayer({ url: films.replay, isReplay: true, fullscreenDescriptor })
  await reaches(() => heard.includes('playing'))
  await button('enlarge').click()
  await button('暂停').click()
  await page.getByRole('slider').click()
  await expect.element(page.getByText(/^47:\d\d \/ 1:35:00$/)).toBeVisible()
  expect(video().paused).toBe(true)
  expect(page.getByTestId('fullscreen-quality').query()).toBeNull()

  await button('1.0×').click()
  const rates = page.getByRole('menuitemradio').elements()
  expect(rates.map((rate) => rate.textContent).join(' ')).toBe('0.5× 0.75× 1.0× 1.25× 1.5× 2.0×')
  QvNavigator.maybePop()
  await button('1.0×').click()
  await page.getByRole('menuitemradio', { name: '1.5×' }).click()
  expect(video().playbackRate).toBe(1.5)

  await button('静音').click()
  expect(video().muted).toBe(true)
  await button('取消静音').click()
  expect(onMuteChanged.mock.calls.flat()).toEqual([false, true, false])

  video().currentTime = 5699.5
  await button('播放').click()
  await button('重新播放').click()
  await reaches(() => !video().paused && video().currentTime < 60)
})

test('says inside full screen when a seek or a change of quality fails, and offers no more seeks', async () => {
  const fullscreenDescriptor = descriptor({
    source: 'television',
    mode: 'replay',
    qualities: ['高清', '标清'].map((label) => ({ id: label, label })),
    onQualitySelected: () => Promise.reject(new Error()),
  })
  const props = { url: films.replay, isReplay: true, paused: true, fullscreenDescriptor }
  const { heard } = await showPlayer(props, { ensurePlaying: false, ensureAudible: false })
  await reaches(() => heard.includes('playing'))
  await button('enlarge').click()
  await button('高清').click()
  await page.getByRole('menuitemradio', { name: '标清' }).click()
  await reaches(() => document.fullscreenElement?.textContent?.includes('清晰度切换失败'))

  streamNetwork().state = 'silent'
  await page.getByRole('slider').click()
  video().dispatchEvent(new Event('error'))
  await expect.element(page.getByText('跳转失败，已恢复实际进度')).toBeVisible()
  await expect.element(page.getByText('00:00 / 1:35:00')).toBeVisible()
  await expect.element(page.getByRole('slider')).toHaveAttribute('aria-disabled', 'true')
})
