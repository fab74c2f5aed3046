import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { films, makeFilms } from '../../../tests/films.ts'
import { nextFrame, show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { ArticleTextTranslator } from '../../content/translation/article-text-translator.ts'
import { AppPresence } from '../../core/exit/app-presence.ts'
import { AppLanguage } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { FourKLiveItem } from '../four-k/four-k-item.ts'
import { LiveRecommendPage } from './live-recommend-page.tsx'
import { LiveRecommendRepository, type LiveRecommendHomeData } from './live-recommend-repository.ts'

const sees = (words: string) =>
  expect.element(page.getByText(words).first(), { timeout: 15_000 }).toBeVisible()
const video = () => document.querySelector('video')
const playsIn = (title: string) =>
  vi.waitFor(() => {
    expect(video()?.closest('[data-playing]')?.textContent).toContain(title)
    expect(video()).toMatchObject({ paused: false, muted: true })
  }, 15_000)

const live = (title: string, playUrl?: string) => new FourKLiveItem({ id: title, title, playUrl })
const homeOf = (sections: Partial<LiveRecommendHomeData>): LiveRecommendHomeData => ({
  ...{ featured: [], hot: [], upcoming: [], slow: [], replays: [], isEmpty: false },
  ...sections,
})

/** The page as the Home tab hosts it, with what is kept; the test decides when and how the server answers. */
async function open(cached?: Partial<LiveRecommendHomeData>) {
  const answer = Promise.withResolvers<LiveRecommendHomeData>()
  LiveRecommendRepository.cachedHome = cached && homeOf(cached)
  vi.spyOn(LiveRecommendRepository, 'fetchHome').mockReturnValueOnce(answer.promise)
  await show(<LiveRecommendPage pageActive hostTabIndex={0} onOpenSlowMore={() => {}} />)
  return answer
}

async function swipeOn() {
  const finger = await touch(330, 100)
  await finger.move(-280, 0)
  // It rests before it lifts: on a busy machine a flick may run on to the next card but one.
  await new Promise((done) => setTimeout(done, 100))
  await finger.lift()
}

beforeAll(makeFilms, 60_000)
beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  QvNavigator.mainTabIndex = 0
})
afterEach(async () => {
  vi.restoreAllMocks()
  AppLanguage.setMode('zh')
})

test('the carousel plays its current card, tells of dead and missing previews, and outlives a shorter list', async () => {
  const first = live('帆船', films.live)
  const answer = await open({ featured: [first, live('珊瑚', films.brokenStream), live('彩排')] })
  await playsIn('帆船')
  await swipeOn()
  await sees('预览加载失败，点击进入播放页')
  await swipeOn()
  await expect.element(page.getByText('预览资源未配置')).toBeInViewport()
  answer.resolve(homeOf({ featured: [first] }))
  await playsIn('帆船')
})

test('a page that is covered, or on another tab, lets go of its stream and takes it up again', async () => {
  await open({ featured: [live('帆船', films.live)] })
  await playsIn('帆船')
  const element = video()!
  for (const [leave, comeBack] of [
    [() => QvNavigator.pushPage(<p />), () => QvNavigator.pop()],
    [() => QvNavigator.switchTab(1), () => QvNavigator.switchTab(0)],
  ]) {
    leave()
    await expect.poll(() => element.getAttribute('src')).toBeFalsy()
    comeBack()
    await playsIn('帆船')
  }
})

test('a replay that has ended waits for a tap, and then begins anew', async () => {
  await open({ replayHero: new FourKLiveItem({ ...live('琼剧', films.clip), duration: 3_600_000 }) })
  await playsIn('琼剧')
  await sees('01:00:00')
  video()!.currentTime = video()!.duration - 0.2
  await page.getByRole('button', { name: '点击重播' }).click()
  await playsIn('琼剧')
  expect(video()!.currentTime).toBeLessThan(video()!.duration / 2)
})

test('a first load that fails can be tried again', async () => {
  const answer = await open()
  answer.reject(new Error('down'))
  await page.getByRole('button', { name: '加载失败，点击重试' }).click()
  await sees('正在热播')
})

test('after a long absence the page loads again, once somebody sees it', async () => {
  const now = vi.spyOn(AppPresence, 'now').mockReturnValue(0)
  ;(await open()).resolve(homeOf({ upcoming: [live('彩排')] }))
  await sees('彩排')
  const fetched = vi.mocked(LiveRecommendRepository.fetchHome)
  const comeBackAfter = (minutes: number) => {
    AppPresence.onLifecycle('hidden')
    now.mockReturnValue(now() + minutes * 60_000)
    AppPresence.onLifecycle('resumed')
  }
  comeBackAfter(4)
  QvNavigator.switchTab(1)
  await nextFrame()
  comeBackAfter(600)
  expect(fetched).toHaveBeenCalledTimes(1)
  fetched.mockResolvedValueOnce(homeOf({ upcoming: [live('首演')] }))
  QvNavigator.switchTab(0)
  await sees('首演')
})

test('in English what is kept stays until the news are translated', async () => {
  const translated = Promise.withResolvers<void>()
  const warm = vi.spyOn(ArticleTextTranslator.instance, 'warm').mockReturnValue(translated.promise)
  AppLanguage.setMode('en')
  const answer = await open({ isEmpty: true })
  answer.resolve(homeOf({ upcoming: [live('彩排')] }))
  await expect.poll(() => warm.mock.lastCall?.[0]).toContain('彩排')
  await sees('Nothing to watch')
  translated.resolve()
  await sees('My Reservations')
})
