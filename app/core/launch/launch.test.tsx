/*
 * Runs whole launches in a browser with a faked clock and a faked `fetch`, and checks which stage
 * they reach and when. The setup makes a later start: consent given, guide done, one ad without a
 * link. A test changes the answers or the stored values, calls `start`, then moves the clock with
 * `until` or by hand. Disk and decoder work is real, so `until` waits for it between its steps.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { AndroidRootBack } from '../../phone/android-root-back.ts'
import { QvHttp } from '../server/http.ts'
import { QvNavigator } from '../navigator/navigator.ts'
import { Registry } from '../registry.ts'
import { QvStorage } from '../storage.ts'
import { LaunchController } from './launch-controller.ts'
import { launchPage } from './launch-page.tsx'
import { consentGatedServices } from './launch-steps.ts'

/**
 * Taken before the clock is faked, so that `until` can still wait in real time.
 */
const realPause = globalThis.setTimeout
const silence = () => new Promise<Response>(() => {})
/**
 * The timer is set when the request comes, on the faked clock: `late(1700, png)` answers 1700
 * faked milliseconds later.
 */
const late = (ms: number, answer: () => unknown) => () =>
  new Promise<unknown>((done) => setTimeout(done, ms)).then(answer)

function png() {
  const canvas = new OffscreenCanvas(4, 8)
  // Nothing is drawn, but Chromium refuses to convert a canvas that has no rendering context.
  canvas.getContext('2d')
  return canvas.convertToBlob()
}
/**
 * One ad for each link: `adList('')` gives a single ad that leads nowhere, `adList()` an empty
 * list.
 */
const adList =
  (...links: string[]) =>
  () => ({
    code: 200,
    list: links.map((adLink, i) => ({ adMediaUrl: `https://ads.example/${i}.png`, adLink, adNm: `ad ${i}` })),
  })

const atWork = new Set<Promise<unknown>>()

/** The disk and the decoder take as long as they like: no time of the faked clock passes meanwhile. */
function holdClockDuring<Owner extends object>(owner: Owner, ...methods: (keyof Owner)[]) {
  for (const method of methods) {
    const real = owner[method] as (...given: unknown[]) => Promise<unknown>
    // Not an arrow function: the real prototype methods need the object they are called on as
    // `this`.
    const held = function (this: unknown, ...given: unknown[]) {
      const work = real.apply(this, given)
      const over = () => void atWork.delete(work)
      atWork.add(work)
      // Both outcomes clear the entry. Work that failed and stayed in the set would keep `until`
      // waiting forever.
      work.then(over, over)
      return work
    }
    vi.spyOn(owner, method as never).mockImplementation(held as never)
  }
}

/** What the server answers; a picture comes by the gateway's download road. */
let server: { ads: () => unknown; picture: () => unknown }

beforeEach(async () => {
  server = { ads: adList(''), picture: png }
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    // `server` is read at each request, so a test can replace an answer after this setup.
    const answer = await (String(url).includes('/download') ? server.picture() : server.ads())
    return answer instanceof Blob ? new Response(answer) : Response.json(answer)
  })
  holdClockDuring(CacheStorage.prototype, 'open')
  holdClockDuring(Cache.prototype, 'match', 'put', 'keys', 'delete')
  holdClockDuring(HTMLImageElement.prototype, 'decode')
  holdClockDuring(OffscreenCanvas.prototype, 'convertToBlob')
  // `Date` and `requestAnimationFrame` stay real: the age of a saved picture is measured in real
  // time, and frames come while `until` pauses.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'performance'] })
  // The picture cache outlasts a test, and a copy left in it could spare the fetch that a test
  // counts on.
  await caches.delete('pictures')
  await QvStorage.init()
  await QvHttp.init()
  await QvStorage.set('is_privacy_agreed', true)
  await QvStorage.set('has_completed_onboarding', true)
})

afterEach(() => {
  Registry.remove(LaunchController)
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const LaunchPage = launchPage(() => <p>main screen</p>)
const start = async () => {
  await showApp([
    { name: '/', page: LaunchPage },
    { name: '/webview', page: () => <p>web page</p> },
  ])
  return Registry.ensure(LaunchController)
}

/** Lets the time run, with a moment between its steps for what really happens; answers how long it took. */
async function until(condition: () => boolean, limit = 20_000) {
  // `performance` is faked too, so the limit and the answer are in faked milliseconds.
  const begin = performance.now()
  while (!condition() && performance.now() - begin < limit) {
    await vi.advanceTimersByTimeAsync(50)
    // Each step gives real work at least 12 ms, and more for as long as a held call is unfinished.
    do await new Promise((done) => realPause(done, 12))
    while (atWork.size)
  }
  return performance.now() - begin
}

// Where the ads fail early, the splash's minimum of 1500 ms decides; what never comes runs into
// the limit of 2000. The last row shows that list and picture have a limit each: 1700 + 1700 =
// 3400, though either alone stays below 2000.
test.each([
  ['no ads', { ads: adList() }, 'splash', 1500],
  ['a server that says no', { ads: () => ({ code: 500 }) }, 'splash', 1500],
  ['a list that never comes', { ads: silence }, 'splash', 2000],
  ['a picture that never comes', { picture: silence }, 'splash', 2000],
  ['a picture that is none', { picture: () => new Blob(['<html>']) }, 'splash', 1500],
  [
    'a list and a picture just in time',
    { ads: late(1700, adList('')), picture: late(1700, png) },
    'ad',
    3400,
  ],
])('a later start with %s', async (_, answers, stage, after) => {
  Object.assign(server, answers)
  const launch = await start()
  const took = await until(() => launch.launchDone || launch.stage !== 'splash')
  expect(launch.stage).toBe(stage)
  expect(took).toBeGreaterThanOrEqual(after)
  // The slack covers the 50 ms steps of `until` and the frame that passes before the splash's time
  // begins.
  expect(took).toBeLessThan(after + 400)
})

test('the first ad’s picture is fetched once a day', async () => {
  const picture = vi.fn(png)
  server.picture = picture
  const showAd = async () => {
    const launch = await start()
    await until(() => launch.ad.adVisible)
    // The next `start` then gets a new launch, while the cache and the preferences stay as they
    // are.
    Registry.remove(LaunchController)
    return picture.mock.calls.length
  }
  // The counts add up over both starts: a second 1 means that the second start fetched nothing.
  expect([await showAd(), await showAd()]).toEqual([1, 1])
  // A copy must be younger than a day, so one of exactly a day is fetched again. That notes a new
  // time, and the start after it leaves the count at 2.
  const yesterday = { 'https://ads.example/0.png': Date.now() - 86_400_000 }
  await QvStorage.set('startup_ad_image_saved_at', JSON.stringify(yesterday))
  expect([await showAd(), await showAd()]).toEqual([2, 2])
})

test('an ad counts down once it shows, and a tap without a link changes nothing', async () => {
  const launch = await start()
  await until(() => launch.ad.adVisible)
  const label = page.getByRole('button', { name: /跳过/ })
  const ad = document.querySelector<HTMLElement>('[aria-label="ad 0"]')!
  // The tick that finds 1 ends the ad, so three seconds lead from the first label to the main
  // screen. The tap returns early for want of a link and leaves the countdown running.
  for (const second of [3, 2, 1]) {
    expect(label.element().textContent).toBe(`跳过 ${second}s`)
    ad.click()
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(page.getByText('main screen').query()).not.toBeNull()
  expect(QvStorage.get('ad_show_count_today', 'integer')).toBe(1)
})

test('an ad with a link leaves the main screen under the page that it opens', async () => {
  server.ads = adList('/not-a-page', 'https://example.com/')
  const launch = await start()
  await until(() => launch.ad.adVisible)
  // A tap opens the link of the selected ad, whichever button it lands on, so the index has to
  // move first.
  launch.ad.selectAdPage(1)
  document.querySelector<HTMLElement>('[aria-label="ad 1"]')!.click()
  // The tap stopped the countdown, which leaves the watchdog of 4000 ms, armed anew when the ad
  // became visible. 3900 falls just short of it, and the next 200 pass it.
  await vi.advanceTimersByTimeAsync(3900)
  expect([QvNavigator.currentRoute, launch.launchDone]).toEqual(['/webview', false])
  await vi.advanceTimersByTimeAsync(200)
  expect([QvNavigator.currentRoute, launch.launchDone]).toEqual(['/webview', true])
})

test('whoever leaves the app during the ad comes back to the main screen', async () => {
  const launch = await start()
  await until(() => launch.ad.adVisible)
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.advanceTimersByTimeAsync(2000)
  expect(launch.launchDone).toBe(false)
  hidden.mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  // No time has to pass here: outside the splash stage `completeLaunch` finishes within the same
  // call.
  expect(launch.launchDone).toBe(true)
})

test.each(['a first start', 'a later start that has lost it'])(
  'the consent comes first on %s',
  async (which) => {
    await QvStorage.remove('is_privacy_agreed')
    if (which === 'a first start') await QvStorage.remove('has_completed_onboarding')
    const push = vi.fn()
    consentGatedServices.plug('push', push)
    const finished = vi.fn()
    AndroidRootBack.onFinish(finished)

    LaunchController.askConsent = async () => undefined
    const launch = await start()
    await until(() => finished.mock.calls.length > 0)
    // Far beyond the splash's 1500 ms, to show that no timer leads on without the consent.
    await vi.advanceTimersByTimeAsync(10_000)
    expect([push.mock.calls.length, launch.launchDone, launch.stage]).toEqual([0, false, 'splash'])

    // The refusal stored nothing, so a new launch on the same preferences asks again.
    Registry.remove(LaunchController)
    LaunchController.askConsent = async () => true
    const next = await start()
    await until(() => next.stage !== 'splash')
    // The one call of `push` belongs to the start that got the consent. Whether the guide was
    // finished before decides between the two stages.
    expect([push.mock.calls.length, next.stage]).toEqual([1, which === 'a first start' ? 'guide' : 'ad'])
  },
)
