/*
 * Mounts the main screen and judges it by layout, opacity, focus and inertness rather than by the
 * state of components. Storage and the HTTP client are set up once for all tests. Those that need
 * a page go through openHome, which hands over the mounted element together with its controller,
 * so that a test can steer the one and measure the other. The last test does without a page and
 * drives a controller of its own on faked timers.
 */
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { nextFrame, show } from '../../tests/show.tsx'
import { touch } from '../../tests/touch.ts'
import { QvHttp } from '../core/server/http.ts'
import { LaunchController } from '../core/launch/launch-controller.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Registry } from '../core/registry.ts'
import { QvStorage } from '../core/storage.ts'
import backdrop from '../home/backdrop/backdrop.module.css'
import { HomeEditionController } from '../core/home-edition.ts'
import { HomeFeatureGuideStore } from '../home/guide/feature-guide-store.ts'
import { HomePage } from './home-page.tsx'
import { HomeTabController } from '../home/home-tab-controller.ts'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

// The navigator outlives a test. One of them leaves the index at 9, and the next would inherit it.
beforeEach(() => (QvNavigator.mainTabIndex = 0))

/**
 * Waits twice: the channels can be searched only once the gate is ready, and the strip renders
 * some time after a channel has been opened. Starting from the hot channel gives each test the
 * same page to begin with.
 */
async function openHome() {
  const app = await show(<HomePage />)
  const home = Registry.ensure(HomeTabController)
  await vi.waitFor(() => expect(home.gate).toBe('ready'))
  home.openChannel(home.channels.find(({ hot }) => hot)!.catid)
  await vi.waitFor(() => expect(app.querySelectorAll('[role=tab]').length).toBeGreaterThan(10))
  return { app, home }
}

test('behind header and page lies one picture, whatever the channel', async () => {
  const { app, home } = await openHome()
  // The channels follow one another in the same mounted page, so a sheet left over from the
  // channel before would be counted too.
  for (const channel of home.channels) {
    home.openChannel(channel.catid)
    await vi.waitFor(() => {
      const sheets = [...app.querySelectorAll('[data-sheet]')].filter(
        (sheet) => sheet.checkVisibility() && !sheet.closest(`.${backdrop.pulled}`),
      )
      // Without a cover of their own, these two begin on plain ground.
      expect(sheets.length, channel.catname).toBe(['视频', '直播'].includes(channel.catname) ? 1 : 2)
      // A sheet in a parent without height covers nothing, so its place doesn't matter.
      const shown = sheets.filter((sheet) => sheet.parentElement!.clientHeight)
      const places = shown.map((sheet) => {
        const { left, top, width, height } = sheet.getBoundingClientRect()
        return [left, top, width, height].map(Math.round).join(' ')
      })
      // Places are compared as text after rounding, so 0.3 and 0 count as the same. One entry in
      // the set means that all sheets coincide; with none shown the size would be 0, which fails
      // as well.
      expect(new Set(places).size, `${channel.catname} ${places}`).toBe(1)
    })
  }
})

test('the next channel’s backdrop appears over the one that shows, as far as its page has come in', async () => {
  const { app } = await openHome()
  const finger = await touch(300, 600)
  await finger.move(-110, 0)
  const layers = () =>
    [...app.querySelectorAll(`.${backdrop.layer}`)].map((layer) => Number(getComputedStyle(layer).opacity))
  // The channel that shows stays at full opacity and the next one lies after it in the document.
  // One digit of precision accepts anything less than 0.05 away from 0.25. The finger is still
  // down here, which holds the opacity between its two ends.
  await vi.waitFor(() => expect(layers()).toEqual([1, expect.closeTo(0.25, 1)]))
  await finger.cancel()
})

test('a new user is shown around once', async () => {
  HomeFeatureGuideStore.markPending()
  const { app } = await openHome()
  const titles: string[] = []
  for (let step = 1; step <= 4; step++) {
    // The number is a timeout: each step gets up to 8 seconds instead of the usual one.
    await vi.waitFor(() => expect(app.textContent).toContain(`${step} / 4`), 8000)
    // Read from the focused element, so the list of titles also proves that focus moves on with
    // each step.
    titles.push(document.activeElement!.textContent)
    // `closest` begins with the element itself, so a part may be inert on its own or through its
    // parent.
    expect([...app.querySelectorAll('main, nav')].every((part) => part.closest('[inert]'))).toBe(true)
    const next = [...app.querySelectorAll('button')].find((button) =>
      /下一步|开始体验/.test(button.textContent),
    )
    // Measured before the click, because afterwards the button may have moved or gone. In the
    // fourth round too, the dialog must still cover this point one frame later.
    const { x, y } = next!.getBoundingClientRect()
    next!.click()
    await nextFrame()
    // The second of two quick taps would land here.
    expect(document.elementFromPoint(x, y)!.closest('[role=dialog]')).not.toBeNull()
  }
  expect(titles).toEqual([
    '快捷功能，一触即达',
    '国际传播，连接世界',
    '常用服务，快捷直达',
    '精彩内容，轻松切换',
  ])
  await vi.waitFor(() => expect(app.querySelector('[role=dialog]')).toBeNull())
  // Holds once focus rests on something around the bar and no longer on a part of the guide.
  await vi.waitFor(() => expect(document.activeElement!.querySelector('nav')).not.toBe(null))
  expect([HomeFeatureGuideStore.pending, HomeFeatureGuideStore.completed]).toEqual([false, true])
  // The guide has scrolled the strip to another channel and back.
  expect(app.querySelector('[role=tab][aria-selected=true]')!.getBoundingClientRect().x).toBeGreaterThan(0)
})

test('the English edition covers the tabs, and back uncovers the same one', async () => {
  const { app } = await openHome()
  // Tabs that were never visited have an empty `main`, so only built pages are counted: one at
  // first, two after the next tab is opened.
  const pages = () => [...app.querySelectorAll('main')].filter((main) => main.textContent)
  expect(pages().length).toBe(1)
  // Loads the tab's code beforehand, so that the wait below is for rendering alone.
  await import('../me/tab/profile-tab.tsx')
  // Lies beyond the five tabs on purpose: the last one, 我的, has to appear.
  QvNavigator.mainTabIndex = 9
  await vi.waitFor(() => expect(pages().length).toBe(2))
  HomeEditionController.showEnglish()
  await vi.waitFor(() => expect(app.querySelector('nav')).toBeNull())
  expect(pages().filter((page) => !page.inert).length).toBe(1)

  // Reaches the back guard of the home page. The tab index was left alone meanwhile, so the
  // profile page comes back.
  QvNavigator.maybePop()
  await vi.waitFor(() => expect(app.querySelector('nav [aria-current]')?.textContent).toBe('我的'))
  expect(pages().filter((page) => !page.inert)[0]!.textContent).toContain('我的')
})

test('the ad over the home page waits for a user who is elsewhere', async () => {
  Registry.ensure(LaunchController).launchDone = true
  QvNavigator.mainTabIndex = 4
  // Not taken from the registry, so the test itself has to start and close it.
  const home = new HomeTabController()
  home.onInit()
  onTestFinished(() => home.onClose())
  await vi.waitFor(() => expect(home.loading).toBe(false))
  // Faked only after loading is over, since the request needs real time. From here on, ten seconds
  // on another tab bring no ad, and three on the home tab are enough.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  vi.advanceTimersByTime(10_000)
  expect(home.showPopupAd).toBe(false)

  QvNavigator.mainTabIndex = 0
  vi.advanceTimersByTime(3000)
  expect(home.showPopupAd).toBe(true)
})
