import { afterEach, expect, test, vi } from 'vitest'
import { initLocalStorage, runStartupStep } from './startup-step.ts'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test.each([
  [
    'throws',
    () => {
      throw new Error('at once')
    },
    0,
  ],
  ['fails', () => Promise.reject(new Error('later')), 0],
  ['never ends', () => new Promise(() => {}), 2000],
])('a step that %s is told and holds up nobody for long', async (_, operation, limit) => {
  vi.useFakeTimers()
  const told = vi.spyOn(console, 'error').mockReturnValue()
  const step = runStartupStep('a step', operation)
  await vi.advanceTimersByTimeAsync(limit)
  await step
  expect(told.mock.calls[0]?.[0]).toMatch(/^Startup step "a step" failed: /)
})

test('the storage gets three tries, with a pause between them', async () => {
  vi.useFakeTimers()
  const told = vi.spyOn(console, 'error').mockReturnValue()
  const open = vi
    .fn()
    .mockRejectedValueOnce(new Error('busy'))
    .mockReturnValueOnce(new Promise(() => {}))
  const opening = initLocalStorage(open.mockResolvedValue(true))
  await vi.advanceTimersByTimeAsync(400 + 8000 + 399)
  expect(open).toHaveBeenCalledTimes(2)
  await vi.advanceTimersByTimeAsync(1)
  await opening
  expect([open.mock.calls.length, told.mock.calls.length]).toEqual([3, 2])
})
