import { expect, test, vi } from 'vitest'
import { outcome } from './load-outcome.ts'

test('a load that never answers ends as a failure, so that the list can be used again', async () => {
  vi.useFakeTimers()
  const result = outcome(new Promise(() => {}))
  await vi.advanceTimersByTimeAsync(60_000)
  vi.useRealTimers()
  expect(await Promise.race([result, 'still waiting'])).toBe('failed')
})
