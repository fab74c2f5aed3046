import { setTimeout as wait } from 'node:timers/promises'
import type { Locator, Page } from 'playwright-core'
import { slowly } from './phone.ts'
import { report } from './report.ts'

/** The share of the time in which a page that is left alone keeps a slow processor busy. */
export async function busyShare(page: Page, seconds = 10) {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable')
  const read = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    const value = (wanted: string) => metrics.find(({ name }) => name === wanted)!.value
    return { busy: value('TaskDuration'), time: value('Timestamp') }
  }
  const share = await slowly(page, async () => {
    const before = await read()
    await wait(seconds * 1000)
    const after = await read()
    return (after.busy - before.busy) / (after.time - before.time)
  })
  await session.detach()
  return share
}

/** The milliseconds from a tap to the first frame with an element that fits the selector, on a slow processor. */
export async function tapUntil(target: Locator, selector: string) {
  // A mouse that a click has left on the page costs every frame what no phone pays.
  await target.page().mouse.move(-1, -1)
  return slowly(target.page(), () =>
    target.evaluate(async (element: HTMLElement, selector) => {
      const start = performance.now()
      element.click()
      while (!document.querySelector(selector)) await new Promise(requestAnimationFrame)
      await new Promise(requestAnimationFrame)
      return performance.now() - start
    }, selector),
  )
}

/** Reports what stays behind when something is done again and again. The first rounds fill the caches. */
export async function reportGrowth(what: string, page: Page, round: () => Promise<unknown>, times = 20) {
  for (let i = 0; i < 3; i++) await round()
  const before = await memory(page)
  for (let i = 0; i < times; i++) await round()
  let after = await memory(page)
  if (after.nodes > before.nodes + 100) {
    // MobX lets go of views that were rendered but never shown after ten seconds.
    await wait(12_000)
    after = await memory(page)
  }
  const growth = `${signed(after.megabytes - before.megabytes, 1)} MB, ${signed(after.nodes - before.nodes)} nodes`
  report(`${what}, ${times} times`, growth, 'no growth')
}

const signed = (value: number, digits = 0) => `${value < 0 ? '' : '+'}${value.toFixed(digits)}`

/** What is in use once all garbage is gone. */
async function memory(page: Page) {
  const session = await page.context().newCDPSession(page)
  await session.send('HeapProfiler.collectGarbage')
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  const { nodes } = await session.send('Memory.getDOMCounters')
  await session.detach()
  return { megabytes: usedSize / 2 ** 20, nodes }
}
