import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvToast } from './toast.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.runAllTimers().useRealTimers())

test.each([
  [50, '积分 +2'],
  [1500, undefined],
])('a toast that gives way and is cut short after %i ms is followed by %s', (shown, following) => {
  QvToast.show('积分 +2', { afterwards: true })
  vi.advanceTimersByTime(shown)
  QvToast.show('已分享')
  expect(QvToast.current?.text).toBe('已分享')
  vi.advanceTimersByTime(2000)
  expect(QvToast.current?.text).toBe(following)
})
