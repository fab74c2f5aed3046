/*
 * Runs the on-demand player in a real browser, with films made beforehand, and checks it through
 * what a user meets: buttons, clock, cover, drags and the state of the video element. showPlayer
 * puts it on an article page above a root page and hands back its props, which a case can change
 * later. Playback and page changes take time, so the cases wait with reaches before they go on.
 * Most films are the 16 s clip, from which the expected seconds follow.
 */
import { observable } from 'mobx'
import { Observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { films, makeFilms, reaches, streamNetwork } from '../../../tests/films.ts'
import { showApp } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { VideoPlaybackHub } from '../../core/exit/video-playback-hub.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AudibleSource } from '../audible-source.ts'
import { QvVodPlayer } from './vod-player.tsx'

beforeAll(async () => {
  await makeFilms()
  // Browsers may refuse to start sound before the user has touched the page, and this click counts
  // as that touch.
  await userEvent.click(document.body)
}, 120_000)

const button = (name: string) => page.getByRole('button', { name, exact: true })
const video = () => document.querySelector('video')!
const cover = () => document.querySelector('img[src*="tv_video_bg"]')
const controls = () => document.querySelector<HTMLElement>('[data-shown]')!.dataset.shown === 'true'
/**
 * Asks for both the running element and the button that has turned to pause, so the controls have
 * caught up as well.
 */
const plays = () => reaches(() => !video().paused && button('暂停').query())
/**
 * Opened and at rest: the spinner is gone and the button offers to play.
 */
const stands = () => reaches(() => !page.getByRole('progressbar').query() && button('播放').query())

/** A player of 375 × 200 at the top of a page that lies on another. */
async function showPlayer(given: Partial<ComponentProps<typeof QvVodPlayer>> = {}) {
  // Observable, so that a case can set another url on the returned object and the mounted player
  // gets it.
  const props = observable({ url: films.clip, cover: 'assets/tv_video_bg.png', ...given })
  const Article = () => (
    <div style={{ height: '100%', overflow: 'auto' }} data-testid="article">
      <div style={{ height: 200 }}>
        <Observer>{() => <QvVodPlayer {...props} />}</Observer>
      </div>
      <div style={{ height: 2000 }} />
    </div>
  )
  await showApp([
    { name: '/', page: () => null },
    { name: '/article', page: Article, motion: 'none' },
    { name: '/other', page: () => null, motion: 'none' },
  ])
  void QvNavigator.push('/article')
  await reaches(() => QvNavigator.top?.arrived)
  return props
}

test('waits under its cover, silences TV and radio, plays, and starts over after the end', async () => {
  const [stopTv, pauseRadio, onPlayStateChanged, onVideoAspect] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()]
  AudibleSource.onStopTelevision(stopTv)
  AudibleSource.onPauseRadio(pauseRadio)
  await showPlayer({ onPlayStateChanged, onVideoAspect })
  await stands()
  await expect.element(page.getByText('00:00 / 00:16')).toBeVisible()
  expect(cover()).not.toBeNull()
  expect(video()).toMatchObject({ paused: true, preload: 'metadata' })
  // Opening alone claims the sound, once, though nothing plays yet.
  expect([stopTv, pauseRadio].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
  expect(onVideoAspect.mock.lastCall![0]).toBeCloseTo(16 / 9, 1)

  await button('播放').click()
  await plays()
  expect(cover()).toBeNull()
  // Just before the end of the 16 s clip. The play after it has to seek to 0 first, and a time
  // below 8 s shows that it did.
  video().currentTime = 15.8
  await reaches(() => video().ended)
  await button('播放').click()
  await plays()
  expect(video().currentTime).toBeLessThan(8)
  expect(onPlayStateChanged.mock.calls.flat()).toEqual([true, false, true])
})

test('hides its controls while it plays; a tap brings them back, the next one pauses', async () => {
  await showPlayer({ autoplay: true })
  await plays()
  await reaches(() => !controls())
  await (await touch(60, 60)).lift()
  await reaches(controls)
  expect(video().paused).toBe(false)
  await (await touch(60, 60)).lift()
  await stands()
})

test('the slider moves the clock with the finger and the picture at the lift; a drag moves both', async () => {
  await showPlayer()
  await stands()
  const { x, y, width, height } = page.getByRole('slider').element().getBoundingClientRect()
  const finger = await touch(x + 2, y + height / 2)
  // A little past the middle of the bar, about 8.5 s of 16, so that rounding down gives 8 with
  // room on both sides.
  await finger.move(width * 0.53, 0)
  await expect.element(page.getByText('00:08 / 00:16')).toBeVisible()
  // Until the lift only sliderPosition changes; the engine is not asked to seek.
  expect(video().currentTime).toBe(0)
  await finger.lift()
  await reaches(() => Math.floor(video().currentTime) === 8)
  expect(cover()).toBeNull()

  const drag = await touch(340, 40)
  // A quarter of the 375 px width to the left takes a quarter of 16 s away, so 8 s becomes 4 s.
  await drag.move(-375 / 4, 0)
  await expect.element(page.getByText('00:04', { exact: true })).toBeVisible()
  await reaches(() => Math.floor(video().currentTime) === 4)
  // Reaches beyond the start of the film, where the position is held at 0.
  await drag.move(-200, 0)
  await drag.lift()
  await reaches(() => video().currentTime === 0)
  expect(video().paused).toBe(true)
})

test('a scroll that begins on the slider moves the page and leaves the film as it was', async () => {
  await showPlayer()
  await stands()
  const { x, y, width, height } = page.getByRole('slider').element().getBoundingClientRect()
  const finger = await touch(x + width / 2, y + height / 2)
  // A thumb draws an arc.
  await finger.move(12, -20)
  await finger.move(0, -100)
  await finger.lift()
  await reaches(() => document.querySelector('[data-testid=article]')!.scrollTop > 50)
  // A seek would have changed both: the time, and the cover, which seekTo takes away.
  expect([video().currentTime, cover()]).toEqual([0, expect.anything()])
})

test('a film that breaks off shows that it waits, and goes on by itself; at the same place ever later', async () => {
  await showPlayer({ autoplay: true })
  await plays()
  // Only the timeouts are faked, so the wait before a new attempt can be skipped while the video
  // itself runs in real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const loaded = vi.spyOn(video(), 'load')
  // The second break at the same place waits twice as long. One second before each wait is over,
  // nothing may have loaded yet.
  for (const wait of [2000, 4000]) {
    loaded.mockClear()
    video().dispatchEvent(new Event('error'))
    await expect.element(page.getByRole('progressbar')).toBeVisible()
    vi.advanceTimersByTime(wait - 1000)
    expect(loaded).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1000)
    await plays()
  }
})

test('full screen plays on, has brightness and volume drags, and is left by back before the page is', async () => {
  const lock = vi.spyOn(screen.orientation as ScreenOrientation & { lock(to: string): Promise<void> }, 'lock')
  onTestFinished(() => lock.mockRestore())
  await showPlayer({ url: films.upright, autoplay: true })
  await plays()
  const reloaded = vi.fn()
  // The emptied event comes when an element drops its media, so its absence shows that full screen
  // kept the same stream.
  video().addEventListener('emptied', reloaded)
  await button('全屏').click()
  await reaches(() => lock.mock.lastCall?.[0] === 'portrait')
  expect(document.fullscreenElement).toContainElement(video())

  const right = await touch(innerWidth * 0.75, innerHeight * 0.2)
  // Half the height downwards is a share of -0.5, which takes the volume from 100 to 50.
  await right.move(0, innerHeight / 2)
  await expect.element(page.getByText('50%')).toBeVisible()
  await right.lift()
  expect(video().volume).toBeCloseTo(0.5, 1)
  const left = await touch(innerWidth * 0.25, innerHeight * 0.2)
  // A quarter downwards on the left half takes the brightness from 1 to 0.75. The volume must stay
  // at 0.5.
  await left.move(0, innerHeight / 4)
  await expect.element(page.getByText('75%')).toBeVisible()
  await left.lift()
  expect(video().volume).toBeCloseTo(0.5, 1)

  // The first back is caught by the guard that full screen has set, so the route stays. The second
  // one finds no guard and closes the page.
  QvNavigator.maybePop()
  await reaches(() => !document.fullscreenElement && button('全屏').query())
  expect(lock).toHaveBeenLastCalledWith('portrait-primary')
  expect(QvNavigator.currentRoute).toBe('/article')
  expect(reloaded).not.toHaveBeenCalled()
  QvNavigator.maybePop()
  await reaches(() => !video())
})

test.each([
  ['the system ends it', () => document.exitFullscreen()],
  ['a page opens', () => void QvNavigator.push('/other')],
  ['its page closes', () => QvNavigator.pop()],
])('full screen is over when %s', async (_, end) => {
  await showPlayer()
  await stands()
  await button('全屏').click()
  await reaches(() => document.fullscreenElement)
  await end()
  await reaches(() => !document.fullscreenElement && !document.querySelector('[data-fullscreen="true"]'))
})

test('where the browser grants no full screen, a wide film turns itself, and its drags with it', async () => {
  // The refusal forces the way without the browser's full screen, in which the player is turned
  // inside the page.
  const refusal = vi.spyOn(Element.prototype, 'requestFullscreen').mockRejectedValue(new TypeError())
  onTestFinished(() => refusal.mockRestore())
  await showPlayer()
  await stands()
  await button('全屏').click()
  await reaches(() => Math.round(video().getBoundingClientRect().height) === innerHeight)

  const right = await touch(innerWidth * 0.75, innerHeight * 0.75)
  // In the turned picture, down points to the left of the screen, so half the screen's width is
  // half the picture's height and the volume falls to 50.
  await right.move(-innerWidth / 2, 0)
  await expect.element(page.getByText('50%')).toBeVisible()
  await right.lift()
  expect(video().volume).toBeCloseTo(0.5, 1)
  const across = await touch(innerWidth / 2, innerHeight * 0.3)
  // Down the screen is now forward in the film: a quarter of the height is a quarter of 16 s.
  await across.move(0, innerHeight / 4)
  await across.lift()
  await reaches(() => Math.floor(video().currentTime) === 4)
  const { x, y, width, height } = page.getByRole('slider').element().getBoundingClientRect()
  const finger = await touch(x + width / 2, y + 2)
  // The bar stands upright on the screen, so its length is the height of its box and the finger
  // moves along y.
  await finger.move(0, height * 0.53)
  await finger.lift()
  await reaches(() => Math.floor(video().currentTime) === 8)

  await button('退出全屏').click()
  await reaches(() => video().clientHeight === 200)
})

test('pauses while the app or the page is away and goes on, unless the user had paused; stops at the exit', async () => {
  const putAway = () => {
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
    document.dispatchEvent(new Event('visibilitychange'))
    document.dispatchEvent(new Event('freeze'))
    // Can be undone at once, because dispatchEvent runs its listeners before it returns.
    hidden.mockRestore()
  }
  const comeBack = () => {
    const focus = vi.spyOn(document, 'hasFocus').mockReturnValue(true)
    document.dispatchEvent(new Event('visibilitychange'))
    focus.mockRestore()
  }
  await showPlayer({ autoplay: true })
  await plays()
  putAway()
  expect(video().paused).toBe(true)
  comeBack()
  expect(video().paused).toBe(false)

  void QvNavigator.push('/other')
  await reaches(() => video().paused)
  QvNavigator.pop()
  await plays()

  // Put away in the middle of a break: the interrupted stream counts as one to go on with after
  // the return.
  video().dispatchEvent(new Event('error'))
  putAway()
  comeBack()
  await plays()

  // A pause by the user leaves no wish to resume, so the return must not start the video.
  await button('暂停').click()
  putAway()
  comeBack()
  expect(video().paused).toBe(true)

  await button('播放').click()
  const playing = video()
  await VideoPlaybackHub.stopAll()
  expect(playing).toMatchObject({ paused: true, src: '' })
})

test('says when the video fails, plays it again on request, and opens a new address afresh', async () => {
  const network = streamNetwork()
  network.state = 'refusing'
  const props = await showPlayer({ url: films.hls })
  await expect.element(page.getByText('视频加载失败')).toBeVisible()
  network.recover()
  // The retry opens with autoplay, so the video plays although this player was mounted without it.
  await button('重新播放').click()
  await plays()

  // The new address is opened with the player's own autoplay, which is false, so it waits under
  // its cover again.
  props.url = films.replay
  await expect.element(page.getByText('00:00 / 01:35:00')).toBeVisible()
  expect(cover()).not.toBeNull()
  props.url = ''
  await expect.element(page.getByText('视频加载失败')).toBeVisible()
})

test('of two videos on a page, only the one that was started last plays', async () => {
  const slot = (
    <div style={{ height: 200 }}>
      <QvVodPlayer url={films.clip} />
    </div>
  )
  const Article = () => (
    <>
      {slot}
      {slot}
    </>
  )
  await showApp([{ name: '/', page: Article }])
  const paused = () => [...document.querySelectorAll('video')].map((video) => video.paused).join()
  await button('播放').first().click()
  await reaches(() => paused() === 'false,true' && button('暂停').query())
  await button('播放').last().click()
  // The second one's start pauses the first through the variable that the players share.
  await reaches(() => paused() === 'true,false')
})
