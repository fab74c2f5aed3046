/*
 * Drives the carousel in a real browser with touches and keys, and checks which banner shows and
 * which one a tap reports. Each test mounts it through `showSwiper` and works with the helpers
 * that returns. Tests of the clock fake the timers before mounting, so that the carousel's own
 * timer is a faked one. Glides still run in real time, which is why faked time and finished
 * animations are awaited separately.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { nextFrame, show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvSwiper } from './swiper.tsx'

/**
 * Without a picture the button's text is just its title, which `shown` reads.
 */
const three = ['one', 'two', 'three'].map((title) => ({ title, image: '' }))

/** The carousel lies in a page that scrolls down, in a pager that scrolls sideways. */
async function showSwiper(items = three, autoPlay = false) {
  const onTap = vi.fn()
  const box = await show(
    <div data-pager style={{ height: 400, overflow: 'auto', scrollSnapType: 'x mandatory' }}>
      <div style={{ width: '200%', height: 1000 }}>
        <div style={{ width: '50%', scrollSnapAlign: 'start' }}>
          <QvSwiper items={items} height={150} autoPlay={autoPlay} onTap={(item) => onTap(item.title)} />
        </div>
      </div>
    </div>,
  )
  // Every page but the current one is inert, so this finds the banner that the motion counts as
  // shown, even in mid-glide.
  const shown = () => box.querySelector(':not([inert]) > button')?.textContent
  const settled = async () => {
    await nextFrame()
    // A glide that is replaced gets cancelled, which rejects its `finished`; that must not fail
    // the test.
    await Promise.all(document.getAnimations().map((animation) => animation.finished.catch(() => {})))
    await nextFrame()
  }
  /** With faked time: what shows after so long. */
  const pass = async (time: number) => {
    vi.advanceTimersByTime(time)
    await settled()
    return shown()
  }
  return { onTap, shown, settled, pass, pager: box.querySelector('[data-pager]')! }
}

test('a swipe turns the banners without an end, and neither the page nor a tap', async () => {
  const { onTap, shown, settled, pager } = await showSwiper()
  // The last swipe goes below zero: page -1 of three is index 2, 'three'.
  for (const [way, title] of [
    [-200, 'two'],
    [200, 'one'],
    [200, 'three'],
  ] as const) {
    await (await touch(180, 70)).flick(way, 5)
    await settled()
    expect(shown()).toBe(title)
  }
  // Short swipes turn by their speed. On a width of 360, 60 pixels are 0.17 of a page; the flick
  // adds a half, and 0.67 rounds to one page.
  for (const [way, title] of [
    [-60, 'one'],
    [60, 'three'],
  ] as const) {
    const quick = await touch(180, 70)
    await quick.flick(way, 5)
    await settled()
    expect(shown()).toBe(title)
  }
  // More down than across, so the row ignores the finger and the page scrolls.
  const slanted = await touch(180, 140)
  await slanted.flick(-40, -100)
  await settled()
  expect([shown(), pager.scrollLeft]).toEqual(['three', 0])
  await expect.poll(() => pager.scrollTop).toBeGreaterThan(50)
  expect(onTap).not.toHaveBeenCalled()
})

test('a second quick swipe turns the next banner, also while the first has hardly left', async () => {
  const { shown, pager } = await showSwiper()
  const freezeGlide = () => {
    const glide = document.getAnimations().find((animation) => !(animation instanceof CSSTransition))!
    glide.currentTime = 20
    // A rate of zero keeps the play state 'running'. A paused glide would make the motion take the
    // row's goal for its present place.
    glide.playbackRate = 0
  }
  // The second flick counts from page 1, which the first one chose, though the row still lies near
  // 0: 1 + 0.11 + 0.5 on a width of 360 rounds to 2.
  for (const way of [-60, -40]) {
    const finger = await touch(180, 70)
    await finger.flick(way, 0)
    freezeGlide()
  }
  await nextFrame()
  expect(shown()).toBe('three')
  const { left } = pager.getBoundingClientRect()
  const edges = [...pager.querySelectorAll('button')].map((banner) => banner.getBoundingClientRect())
  // The page at the left edge must still be there. Three banners get six places; with only three,
  // page 0 would already have moved to page 3.
  expect(edges.some((banner) => banner.left <= left && banner.right > left)).toBe(true)
})

test('a finger taps the banner on which it went down, unless it strays or stops a scroll', async () => {
  const { onTap, settled, shown, pager } = await showSwiper()
  // Up to 15 pixels aside still make a tap, 20 no longer do, so the count stays at 2.
  for (const [way, taps] of [
    [0, 1],
    [15, 2],
    [20, 2],
  ] as const) {
    const finger = await touch(180, 70)
    await finger.move(way, 0, 3)
    await finger.lift()
    await settled()
    expect(onTap).toHaveBeenCalledTimes(taps)
  }
  const stopping = await touch(180, 70)
  // Moves the box under the finger, so the spot at lifting differs from the one touched.
  pager.scrollTop += 10
  await stopping.lift()
  expect(onTap).toHaveBeenCalledTimes(2)
  await userEvent.keyboard('{Tab}{Enter}')
  expect(onTap.mock.calls).toEqual([['one'], ['one'], [shown()]])
})

test('the arrows of a keyboard turn the banners and take the focus along', async () => {
  const { onTap, shown } = await showSwiper()
  await userEvent.keyboard('{Tab}{ArrowRight}')
  await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('two'))
  await userEvent.keyboard('{ArrowLeft}{ArrowLeft}{Enter}')
  expect([shown(), onTap.mock.calls]).toEqual(['three', [['three']]])
})

test('banners advance every four seconds; a resting finger or keyboard stops the clock', async () => {
  // `performance` has to be faked along with the timeouts, since the timer works out its remaining
  // time from `performance.now()`.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  onTestFinished(() => void vi.useRealTimers())
  const { onTap, shown, settled, pass } = await showSwiper(three, true)
  // The clock starts once the carousel is seen.
  while (shown() !== 'two') {
    vi.advanceTimersToNextTimer()
    await settled()
  }
  // A banner glides to its place first.
  await pass(600)
  // Of the banner's 4000 milliseconds 1000 are left when the finger comes down.
  expect(await pass(3000)).toBe('two')
  const finger = await touch(180, 70)
  await settled()
  expect(await pass(9000)).toBe('two')
  await finger.move(-250, 0)
  expect(shown()).toBe('three')
  await finger.move(240, 0)
  await finger.lift()
  await settled()
  // The finger went to 'three' and came back, so 'two' goes on with its 1000 milliseconds instead
  // of starting anew.
  expect(await pass(900)).toBe('two')
  expect(await pass(100)).toBe('three')
  // A new banner has 600 milliseconds to glide and then its full 4000.
  expect(await pass(600 + 3999)).toBe('three')
  expect(await pass(1)).toBe('one')
  await userEvent.keyboard('{Tab}')
  expect(await pass(9000)).toBe('one')
  await userEvent.keyboard('{Enter}')
  expect(onTap.mock.calls).toEqual([['one']])
})

test('banners stand still under a dialog', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  onTestFinished(() => void vi.useRealTimers())
  const { shown, pass } = await showSwiper(three, true)
  while (shown() !== 'two') await pass(100)
  void QvNavigator.overlay(() => <p>dialog</p>, { motion: 'none' })
  // The track reacts to a change of the top layer only after 400 milliseconds.
  await pass(500)
  expect(await pass(9000)).toBe('two')
  QvNavigator.close(QvNavigator.top!)
  await pass(500)
  // 4600 is the most a banner can have left, glide included, and too little for a second turn.
  expect(await pass(4600)).toBe('three')
})

test('a tap on a banner that is just leaving opens that one', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  onTestFinished(() => void vi.useRealTimers())
  const { onTap, shown } = await showSwiper(three, true)
  while (shown() !== 'three') {
    vi.advanceTimersToNextTimer()
    // Waits a frame only; `settled` would see the glide through to its end.
    await nextFrame()
  }
  // The row itself, unlike its banners, has long left the screen.
  const glide = document.getAnimations().find((animation) => !(animation instanceof CSSTransition))!
  glide.currentTime = 20
  glide.playbackRate = 0
  const finger = await touch(180, 70)
  await finger.lift()
  // Touching down stops the row where it lies, so 'two' becomes the current page again before the
  // tap asks for its index.
  expect(onTap.mock.calls).toEqual([['two']])
})
