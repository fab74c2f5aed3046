import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AppExit } from './app-exit.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const failing = async () => {
  throw new Error('no')
}
const never = () => new Promise<never>(() => {})

/** An exit whose steps all go well, but for those given; `marks` is what is left in memory and storage. */
function exit(steps: object = {}) {
  const marks = { memory: false, storage: false }
  const engine = new AppExit({
    uiEpoch: async () => 1,
    mark: (value) => void (marks.memory = value),
    store: async (value) => void (marks.storage = value),
    cleanUp: async () => {},
    finish: async () => true,
    ...steps,
  })
  return { engine, marks }
}

const epochs =
  (...answers: (number | undefined)[]) =>
  async () =>
    answers.shift() ?? failing()

test.each([
  ['all goes well', {}, true, []],
  ['the clean-up hangs', { cleanUp: never }, true, ['timeout']],
  ['the clean-up fails', { cleanUp: failing }, true, ['cleanup']],
  ['the screen was made anew', { uiEpoch: epochs(1, 2) }, false, ['stale']],
  ['the screen can’t be read at first', { uiEpoch: failing }, false, ['epoch']],
  ['the screen can’t be read later', { uiEpoch: epochs(1) }, false, ['epoch']],
  ['the system refuses', { finish: async () => false }, false, []],
  ['the system fails', { finish: failing }, false, ['finish']],
])('%s', async (_, steps, success, reasons) => {
  const { engine, marks } = exit(steps)
  const result = engine.perform()
  expect(await engine.perform()).toEqual({ success: false, reasons: ['busy'] })
  await vi.advanceTimersByTimeAsync(2000)
  expect(await result).toEqual({ success, reasons })
  expect(marks).toEqual({ memory: success, storage: success })
})
