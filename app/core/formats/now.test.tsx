/*
 * Checks that the shared clock leaves no timer behind once its last observer has gone, whether
 * that observer stops by itself or is disposed during a lifecycle event.
 */
import { autorun } from 'mobx'
import { expect, onTestFinished, test, vi } from 'vitest'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { now } from './now.ts'

test('a clock that nobody follows any longer stands still', () => {
  vi.useFakeTimers({ now: 0 })
  onTestFinished(() => void vi.useRealTimers())
  const seconds: number[] = []
  // On the fourth run this is true, so now is not called and the autorun no longer observes the
  // clock.
  const isOver = () => seconds.length > 2
  onTestFinished(autorun(() => isOver() || seconds.push(now('second').getSeconds())))
  vi.advanceTimersByTime(10_000)
  expect(seconds).toEqual([0, 1, 2])
  expect(vi.getTimerCount()).toBe(0)
})

test('nor does it start again when another listener leaves it as the app comes back', () => {
  vi.useFakeTimers({ now: 0 })
  onTestFinished(() => void vi.useRealTimers())
  let leave = () => {}
  // It disposes the autorun while the event is still being handed out, when the clock's own
  // listener may yet be called.
  onTestFinished(AppLifecycle.listen(() => leave()))
  leave = autorun(() => now('second'))
  dispatchEvent(new Event('pagehide'))
  expect(vi.getTimerCount()).toBe(0)
})
