/*
 * Drives the live room in a real browser, from opening a programme to leaving it. The enter helper
 * shows a small app with an empty home page and the programme page, then opens a room by id or
 * from given fields. The tests then act through buttons and visible words, and look at the video
 * element or the canvas where words don't tell enough. One test replaces the server's answers and
 * the timeouts to play through a late start.
 */
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { films, makeFilms, reaches } from '../../../tests/films.ts'
import { showApp } from '../../../tests/show.tsx'
import { LiveProgram, type LiveProgramFields } from '../../content/live-program.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { FourKLiveRepository } from '../four-k/four-k-repository.ts'
import { LiveProgramPage } from '../program/live-program-page.tsx'

// The films must be made and the HTTP client ready before any room opens; making them gets up to a
// minute.
beforeAll(() => Promise.all([makeFilms(), QvHttp.init()]), 60_000)

/**
 * A string is passed on as an id, whereas fields become a programme with a default id and title
 * that they may override.
 */
async function enter(target: string | LiveProgramFields) {
  await showApp([
    { name: '/', page: () => null },
    { name: '/live-program', page: LiveProgramPage, motion: 'none' },
  ])
  void openLiveProgram(
    typeof target === 'string' ? target : new LiveProgram({ id: 'room', title: '晚会', ...target }),
  )
}

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
/**
 * Short words must match an element's whole text, or "27" would also be found inside a longer
 * number.
 */
const shows = (words: string) =>
  reaches(() =>
    page
      .getByText(words, { exact: words.length < 3 })
      .query()
      ?.checkVisibility(),
  )
const video = () => document.querySelector('video')

// The half hour in 27.5 keeps the hours at 27 while the test runs; exactly 27 would drop to 26 at
// once.
test.each<[LiveProgramFields, string]>([
  [{ liveStatus: 'end', replayUrl: films.clip }, '直播已结束'],
  [{ liveStatus: 'preview', title: '' }, '敬请期待'],
  [{ liveStatus: 'living' }, '暂无可播放内容'],
  [{ liveStatus: 'wait', startsAt: new Date(Date.now() + 27.5 * 3_600_000) }, '27'],
])('%j plays nothing and says %s', async (fields, words) => {
  await enter(fields)
  await shows(words)
  expect([video(), button('全屏').query()]).toEqual([null, null])
})

test('a room that the server doesn’t know can be tried again', async () => {
  await enter('unknown/1')
  await shows('无法进入该直播间')
  await expect.element(button('重试')).toBeVisible()
})

test('who has waited for a live that begins late sees it begin', async () => {
  // Dates and intervals stay real. The faked timeouts also advance with real time, so the page can
  // still load without a push.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers().restoreAllMocks())
  const program = new LiveProgram({ id: '7', category: 'live', liveStatus: 'wait', startsAt: new Date() })
  const ask = vi.spyOn(FourKLiveRepository, 'fetchLiveDetail').mockResolvedValue(program)
  await enter('7')
  // The first call loads the room and the second follows because its start has already passed.
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
  // One failed answer must not end the asking: the third call fails, and the fourth finds the live
  // begun.
  ask.mockRejectedValueOnce(new Error('busy'))
  await vi.advanceTimersByTimeAsync(15_000)
  ask.mockResolvedValue(program.copyWith({ liveStatus: 'living' }))
  await vi.advanceTimersByTimeAsync(15_000)
  await shows('暂无可播放内容')
  // Two more intervals pass without a fifth call, since a live that has begun sets no new timeout.
  await vi.advanceTimersByTimeAsync(30_000)
  expect(ask).toHaveBeenCalledTimes(4)
})

test('a replay is sought in while paused, rests under another page, and ends with its own', async () => {
  await enter({ liveStatus: 'replay', replayUrl: films.replay })
  await button('更多').click()
  await button('查看直播简介').click()
  await shows('0 累计观看 · 0 在线')
  await reaches(() => video()?.currentTime)
  // Kept in a variable because the element is still examined after the page has closed.
  const playing = video()!
  await button('暂停').click()
  await page.getByRole('slider').click()
  // The click lands on the middle of the slider. Waiting for seeking to end makes sure that the
  // pause checked next has outlasted the seek.
  await reaches(() => Math.abs(playing.currentTime - 2850) < 30 && !playing.seeking)
  expect(playing.paused).toBe(true)
  await button('播放').click()
  await reaches(() => !playing.paused)

  // An empty page on top is enough to make the room invisible; popping it must resume the film
  // without a tap.
  void QvNavigator.pushPage(null, 'none')
  await reaches(() => playing.paused)
  QvNavigator.pop()
  await reaches(() => !playing.paused)
  await button('返回').click()
  await reaches(() => playing.paused && !playing.src)
})

test('a stream that fails says so, also after a retry', async () => {
  await enter({ liveUrl: films.brokenStream })
  await shows('当前视频暂时无法播放')
  ;(button('重新播放').element() as HTMLElement).click()
  // One microtask is all the message gets, because the broken stream may fail again soon and
  // replace it. That is also why the button is clicked directly and not through an awaited locator
  // click.
  await Promise.resolve()
  expect(document.body.textContent).toContain('正在重新连接…')
  await shows('当前视频暂时无法播放')
})

test('emoji go in at the caret, and "send" stands only while the user writes', async () => {
  await enter({ chatSwitch: 'open' })
  const field = page.getByRole('textbox')
  await field.fill(' ')
  expect(button('发送').query()).toBeNull()
  await field.fill('好看')
  // Puts the caret between the two characters. The second emoji must land after the first, so the
  // caret has to move along with each insertion.
  await userEvent.keyboard('{ArrowLeft}')
  await button('表情').click()
  await button('🌊').click()
  await button('👍').click()
  expect(field.element()).toHaveValue('好🌊👍看')
  // Choosing emoji takes the focus from the field, yet the user still counts as writing and can
  // send.
  await expect.element(field).not.toHaveFocus()
  await expect.element(button('发送')).toBeVisible()
  await field.click()
  expect(button('🌊').query()).toBeNull()
  await page.getByRole('tab', { name: '直播简介' }).click()
  expect(button('发送').query()).toBeNull()
})

test('a storm of likes counts every tap, lets hearts fly, and leaves none behind', async () => {
  // The explicit 0 matters: without a count the room would start from a default one.
  await enter({ id: 'liked', likeCount: 0 })
  await expect.element(page.getByPlaceholder('暂不可发言')).toBeDisabled()
  const like = button(/点赞/).element() as HTMLElement
  // Copies the overlay into a small canvas and looks for a byte other than 0. An empty canvas is
  // fully transparent, so all its bytes are 0.
  const showsHearts = () => {
    const pen = new OffscreenCanvas(60, 120).getContext('2d')!
    pen.drawImage(document.querySelector('canvas')!, 0, 0, 60, 120)
    return pen.getImageData(0, 0, 60, 120).data.some(Boolean)
  }
  // All the taps fall within one task, with no render awaited between them. The button must still
  // restart its animation instead of stacking fifty.
  for (let i = 0; i < 50; i++) like.click()
  expect(like.getAnimations()).toHaveLength(1)
  await reaches(showsHearts)
  await reaches(() => !showsHearts())
  expect(like.textContent).toBe('50')
})
