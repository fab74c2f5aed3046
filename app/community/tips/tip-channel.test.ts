/*
 * Checks when the channel asks for tips and with which category, keyword and page. The repository
 * is replaced by a mock and the clock is faked, so pauses in typing are stepped through to the
 * millisecond.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { HttpError } from '../../core/server/failures.ts'
import { TipChannel } from './tip-channel.ts'
import { TipReportRepository } from './tip-repository.ts'

const asked = vi.fn<typeof TipReportRepository.fetchReports>()

beforeEach(() => {
  vi.useFakeTimers()
  // An empty page that claims to have more, so that loadMore has a reason to ask.
  asked.mockReset().mockResolvedValue({ items: [], page: 1, hasMore: true, total: 0 })
  vi.spyOn(TipReportRepository, 'fetchReports').mockImplementation(asked)
})
afterEach(() => vi.useRealTimers())

test('a search waits for a pause, and for the pinyin to end; clearing asks once', async () => {
  const channel = new TipChannel()
  channel.search.type('公', false)
  // One millisecond short of the pause, so the first letter alone is not searched for.
  await vi.advanceTimersByTimeAsync(299)
  channel.search.type('公jiao', true)
  await vi.advanceTimersByTimeAsync(1000)
  channel.search.type('公交 ', false)
  await vi.advanceTimersByTimeAsync(300)
  channel.search.type('公交站', false)
  // Clearing also drops the search for 公交站 that was still waiting.
  channel.search.clear()
  await vi.advanceTimersByTimeAsync(1000)
  expect(asked.mock.calls.map(([, keyword]) => keyword)).toEqual(['公交', ''])
})

test('after a failed change the rows go on as they were, and the next chip takes the search along', async () => {
  const channel = new TipChannel()
  await channel.tips.ensureLoaded()
  // The search never gets an answer and the change of category after it fails.
  asked.mockReturnValueOnce(new Promise(() => {})).mockRejectedValueOnce(new HttpError('connection'))
  channel.search.type('路灯', false)
  channel.search.submit()
  await channel.choose('交通')
  await channel.tips.loadMore()
  // Call 0 was the first load, 1 the search, 2 the failed category; call 3 continues the old rows
  // with page 2.
  expect(asked.mock.calls[3]).toEqual(['all', '', 2])
  await channel.choose('交通')
  expect(asked).toHaveBeenLastCalledWith('交通', '路灯', 1)
})

test('categories that failed with the list come back with its retry', async () => {
  const down = new HttpError('connection')
  vi.spyOn(TipReportRepository, 'fetchSubmitCategories')
    .mockRejectedValueOnce(down)
    .mockResolvedValue([{ id: '1', name: '交通' }])
  asked.mockRejectedValueOnce(down)
  const channel = new TipChannel()
  channel.onInit()
  await channel.tips.ensureLoaded()
  // Only the entry for all tips stands in after the failure.
  await vi.waitFor(() => expect(channel.categories).toHaveLength(1))
  await channel.tips.refresh()
  await vi.waitFor(() => expect(channel.categories).toHaveLength(2))
})
