/*
 * Drives the lottery's page in a browser through the app's own navigator: a whole draw with light
 * and sound, a page left halfway, a day without draws, and the result dialogs. Each test signs in
 * with a number of its own, because the kept state belongs to the sign-in. Timers are faked only
 * after the page has opened, so that the light's long run passes quickly.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../../tests/show.tsx'
import { signInAtStudio } from '../../../../tests/signed-in.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { keptState, localDay } from '../kept-state.ts'
import { LotteryCatalog } from './lottery-catalog.ts'
import { TavrinLotteryPage } from './lottery-page.tsx'
import { LotteryRepository } from './lottery-repository.ts'
import { LotteryPrizesPage } from './prizes-page.tsx'
import { showLotteryResultDialog } from './result-dialog.tsx'

/**
 * Shares the repository's key but leaves the fields as they are, so a test can store a partial
 * state and have the repository complete it.
 */
const stored = keptState(
  'lottery',
  (fields) => fields,
  (fields) => fields,
)

const drawButton = page.getByRole('button', { name: '立即抽奖' })
const sees = (words: string) => expect.element(page.getByText(words, { exact: true })).toBeVisible()
const lit = () => document.querySelector<HTMLElement>('[data-lit]')!.dataset.lit
/**
 * A click on the element itself waits for nothing, so two of them can follow each other before the
 * button is disabled.
 */
const draw = () => (drawButton.element() as HTMLElement).click()

async function open(phone: string, kept?: Record<string, unknown>) {
  await signInAtStudio(phone)
  if (kept) stored.change(() => kept)
  await showApp([
    { name: '/', page: () => null },
    { name: '/tavrin-lottery', page: TavrinLotteryPage },
    { name: '/tavrin-lottery-prizes', page: LotteryPrizesPage },
  ])
  void QvNavigator.push('/tavrin-lottery')
  await expect.element(drawButton).toBeVisible()
}

/**
 * The event alone changes neither property, so both are mocked before it is sent.
 */
function setHidden(hidden: boolean) {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
  vi.spyOn(document, 'hasFocus').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
}

/**
 * The faked timers also move along with real time, so whatever else waits on them does not hang.
 * Date stays real.
 */
const fakeTime = () => vi.useFakeTimers({ shouldAdvanceTime: true, toFake: ['setTimeout', 'clearTimeout'] })
afterEach(() => void vi.useRealTimers().restoreAllMocks())

test('two taps make one draw, whose light ticks, rests in the background and stops on its prize', async () => {
  const decoded = vi.spyOn(BaseAudioContext.prototype, 'decodeAudioData')
  const sounded = vi.spyOn(AudioBufferSourceNode.prototype, 'start')
  await open('13919108001')
  // All three sounds must be decoded before the draw, or early ticks could be missing from the
  // count below.
  await vi.waitFor(() => expect(decoded).toHaveResolvedTimes(3))
  fakeTime()
  draw()
  draw()
  await vi.advanceTimersByTimeAsync(1000)
  setHidden(true)
  const ticks = sounded.mock.calls.length
  // Twenty seconds would be ample for the rest of the run, so an unchanged count shows that the
  // light is waiting.
  await vi.advanceTimersByTimeAsync(20_000)
  expect(sounded).toHaveBeenCalledTimes(ticks)

  setHidden(false)
  await vi.advanceTimersByTimeAsync(6000)
  await sees('本次未中奖，感谢你的参与')
  // From cell 7 to the thank-you in cell 5 the light takes 30 steps; with the closing sound that
  // makes 31.
  expect([lit(), sounded.mock.calls.length]).toEqual(['5', 31])
  await page.getByRole('button', { name: '知道了' }).click()
  await expect.element(drawButton).toBeEnabled()
  expect((await LotteryRepository.load()).remaining).toBe(99)
})

test('a draw whose page is left counts, and shows nothing', async () => {
  await open('13919108002')
  fakeTime()
  draw()
  await vi.advanceTimersByTimeAsync(1000)
  QvNavigator.maybePop()
  await vi.advanceTimersByTimeAsync(10_000)
  // A result dialog would have added a layer to the stack.
  expect(QvNavigator.stack).toHaveLength(1)
  expect((await LotteryRepository.load()).remaining).toBe(99)
})

test('without draws the light stays on the last prize', async () => {
  // The stored limit equals today's, so the 0 is not raised; the light starts on the coconut's
  // cell, 1.
  await open('13919108003', { day: localDay(), remaining: 0, dailyLimit: 100, lastPrizeId: 'coconut' })
  draw()
  await sees('今日抽奖次数已用完')
  expect(lit()).toBe('1')
})

test('won points are told, and a won thing leads to the prizes', async () => {
  await open('13919108004')
  // Shown directly, since a draw yields nothing but the thank-you.
  void showLotteryResultDialog(LotteryCatalog.byId('points_50'))
  await sees('恭喜获得50积分')
  await page.getByRole('button', { name: '关闭' }).click()
  void showLotteryResultDialog(LotteryCatalog.byId('postcards'))
  await page.getByRole('button', { name: '查看奖品' }).click()
  await sees('暂时还没有奖品')
})
