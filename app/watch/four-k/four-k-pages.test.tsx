/*
 * Tests the 4K pages in a browser: loading and chips, reservations, and replays that are left
 * early, fail, pause or finish. The films are made once, storage and HTTP are set up before each
 * test, and spies are undone after it. The replay tests share two helpers: one saves a position
 * and opens the detail page, the other goes back and waits until the video is gone.
 */
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { films, makeFilms, reaches, streamNetwork } from '../../../tests/films.ts'
import { show } from '../../../tests/show.tsx'
import { HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { ReplayWatchProgressRepository as Progress } from '../../media/live/replay-watch-progress.ts'
import { MineAppointmentRepository } from '../../personal/reservations/appointment-repository.ts'
import { FourKLiveItem } from './four-k-item.ts'
import { FourKLivePage } from './four-k-page.tsx'
import { openFourKDetail, openFourKList } from './open-four-k.tsx'

/**
 * Exact, since one label can contain another: '播放' is also part of '全屏播放' and '重新播放'.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const sees = (words: string) => expect.element(page.getByText(words, { exact: true }).first()).toBeVisible()
const cards = () => document.querySelectorAll('article')
const video = () => document.querySelector('video')

beforeAll(makeFilms, 60_000)
beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})
afterEach(() => vi.restoreAllMocks())

test('a failed first load is tried again, a failed chip goes back, and the list pages on under it', async () => {
  // Taken before the spy replaces it, so that the mock can pass requests on without calling
  // itself.
  const { get } = QvHttp
  vi.spyOn(QvHttp, 'get')
    .mockRejectedValueOnce(new HttpError('connection'))
    .mockImplementation(async (path, options) => {
      // After the first refusal, asking for 'end' fails, any other status gives an empty page, and
      // a request without one goes through to the real get.
      const asked = options?.data?.crtLiveStatus
      if (asked === 'end') throw new HttpError('badResponse', { status: 500 })
      return asked ? { code: 200, result: { records: [] } } : get(path, options)
    })
  await show(<FourKLivePage />)
  await button('重试').click()
  // 万 is ten thousand, so this is 235,000 views.
  await sees('23.5万次观看')

  await button('直播回放').click()
  await sees('内容加载失败')
  // The failed chip must not stay chosen: the list is back at all, with its cards.
  await expect.element(button('全部')).toHaveAttribute('aria-pressed', 'true')
  // Scrolls anew on each try, because every page that arrives moves the end further down.
  await vi.waitFor(() => {
    ;[...cards()].at(-1)!.scrollIntoView()
    expect(cards().length).toBeGreaterThan(20)
  })

  await button('正在直播').click()
  await sees('该分类暂无内容')
})

test('a reservation takes one tap of two, shows on the page beneath, and stays when cancelling fails', async () => {
  await show(<FourKLivePage />)
  await button('直播预告').click()
  void openFourKList('upcoming')
  await expect.element(page.getByRole('heading', { name: '直播预告' })).toBeVisible()
  // Five cards belong to the page beneath and five to the new one, as the count after going back
  // confirms. The fourth from the end is therefore the second card of the upper page.
  await reaches(() => cards().length === 10)
  const bell = [...cards()].at(-4)!.querySelector('button')!
  // Nothing is awaited between the two clicks. If the second one counted, it would cancel the
  // reservation again.
  bell.click()
  bell.click()
  await sees('演示预约成功')
  await page.getByRole('button', { name: '返回' }).click()

  MineAppointmentRepository.debugFailKeys.add('cancel')
  // Clears the forced failure even when the test stops halfway, so that later tests don't inherit
  // it.
  onTestFinished(() => MineAppointmentRepository.debugFailKeys.clear())
  await reaches(() => cards().length === 5)
  await button('已预约').click()
  await sees('预约操作失败，请重试')
  MineAppointmentRepository.debugFailKeys.clear()
  await button('已预约').click()
  await sees('已取消演示预约')
  await expect.element(button('已预约')).not.toBeInTheDocument()
})

/**
 * In milliseconds: 5,700 seconds, or 95 minutes, which the page shows as 01:35:00.
 */
const length = 5_700_000

async function openReplay(id: string, positionMs: number) {
  // Must be saved before the page opens, because that is where the replay takes its starting
  // position from.
  await Progress.saveProgress(id, length, positionMs)
  await show(null)
  // Settles when the page closes. It goes back inside an object, since an async function that
  // returned the bare promise would wait for it.
  const closed = openFourKDetail(
    new FourKLiveItem({ id, title: '回放', group: 'replay', playUrl: films.replay, duration: length }),
  )
  await sees('0次播放 · 01:35:00')
  // The page beneath reads the place at once.
  return { leftAt: closed.then(() => Progress.getProgress(id)!.positionMs) }
}

async function leave() {
  await button('返回').click()
  await reaches(() => !video())
}

test('a replay that is left before it plays keeps its place', async () => {
  // No film arrives, so nothing plays and the saved place has to survive unchanged.
  streamNetwork().state = 'silent'
  await openReplay('left', 600_000)
  await leave()
  expect(Progress.getProgress('left')?.positionMs).toBe(600_000)
})

test('a replay goes on where it was, also after a failure, and saves how far it got', async () => {
  const network = streamNetwork()
  network.state = 'refusing'
  const { leftAt } = await openReplay('resumed', 600_000)
  await expect.element(page.getByText(/当前视频暂时无法播放/)).toBeVisible()
  // The failure overlay takes the place of the player's buttons.
  await expect.element(button('全屏播放')).not.toBeInTheDocument()
  network.recover()
  await button('重新播放').click()
  // More than half a second past the saved 600 shows that it plays on from there and hasn't merely
  // jumped to it.
  await reaches(() => video()!.currentTime > 600.6)
  await leave()
  expect(await leftAt).toBeGreaterThan(600_000)
})

test('a replay that was paused in full screen can go on without it', async () => {
  await openReplay('paused', 0)
  await reaches(() => video()?.currentTime)
  await button('全屏播放').click()
  await button('暂停').click()
  await button('退出全屏').click()
  await expect.element(button('全屏播放')).toBeVisible()
  // The film stands still outside full screen now, which is when the page offers its own play
  // button.
  await button('播放').click()
  await reaches(() => !video()!.paused)
})

test('a finished replay begins anew', async () => {
  // 96% is 5,472,000 ms, or 91:12 of 95:00, near enough to the end to count as finished; playing
  // must then begin within the first minute.
  await openReplay('finished', length * 0.96)
  await reaches(() => video()?.currentTime)
  expect(video()!.currentTime).toBeLessThan(60)
})
