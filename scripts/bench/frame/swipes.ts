import { setTimeout as wait } from 'node:timers/promises'
import type { CDPSession, Locator, Page } from 'playwright-core'
import { slowly } from './phone.ts'

export interface Smoothness {
  frames: number
  /** The share of frames that came later than the screen was ready for them. */
  late: number
  /** The longest wait for a frame, in milliseconds. */
  worst: number
}

interface Swipe {
  /** Where the finger goes down. */
  x: number
  y: number
  /** How far it moves. */
  dx?: number
  dy?: number
  times?: number
}

/** Frames come every 16.7 ms; the clock's own rounding stays below this. */
const onTime = 17.5

/** Swipes over the page as on a slow phone, and tells how evenly the frames came meanwhile. */
export async function measureSwipes(page: Page, swipe: Swipe): Promise<Smoothness> {
  // A mouse that a click has left on the page costs every frame what no phone pays.
  await page.mouse.move(-1, -1)
  const session = await page.context().newCDPSession(page)
  const smoothness = await measureFrames(page, async () => {
    for (let i = 0; i < (swipe.times ?? 1); i++) await fling(session, swipe)
  })
  await session.detach()
  return smoothness
}

/** How evenly the frames come on a slow phone during the work. */
export async function measureFrames(page: Page, work: () => Promise<unknown>): Promise<Smoothness> {
  const followRequests = (follow: boolean) => tell(page, follow ? 'Network.enable' : 'Network.disable')
  // Playwright is told of every request and answer: much work for a slow page, and no phone's.
  await followRequests(false)
  const waits = await slowly(page, async () => {
    await page.evaluate(recordFrames)
    await work()
    return page.evaluate(() => (window as unknown as FrameRecord).endFrames())
  })
  await followRequests(true)
  return {
    frames: waits.length,
    late: waits.filter((wait) => wait > onTime).length / waits.length,
    worst: Math.max(...waits),
  }
}

/** Speaks to the browser as Playwright itself: what it has switched on, no session of ours can switch off. */
function tell(page: Page, method: 'Network.enable' | 'Network.disable') {
  interface Inside {
    _connection: { toImpl(page: Page): { delegate: { _mainFrameSession: { _client: Client } } } }
  }
  interface Client {
    send(method: string): Promise<unknown>
  }
  return (page as unknown as Inside)._connection.toImpl(page).delegate._mainFrameSession._client.send(method)
}

interface FrameRecord {
  endFrames(): number[]
}

function recordFrames() {
  const waits: number[] = []
  let last = 0
  let next = requestAnimationFrame(function note(time) {
    if (last) waits.push(time - last)
    last = time
    next = requestAnimationFrame(note)
  })
  const endFrames = () => {
    cancelAnimationFrame(next)
    return waits
  }
  Object.assign(window, { endFrames } satisfies FrameRecord)
}

/** A quick finger, lifted while it moves; then the time in which the page glides to a halt. */
async function fling(session: CDPSession, { x, y, dx = 0, dy = 0 }: Swipe) {
  const steps = 12
  const sent: Promise<unknown>[] = []
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) => {
    const touchPoints = type === 'touchEnd' ? [] : [{ x: x + dx * part, y: y + dy * part }]
    // A slow page answers late; the finger doesn't wait for it.
    sent.push(session.send('Input.dispatchTouchEvent', { type, touchPoints }))
  }
  touch('touchStart')
  for (let step = 1; step <= steps; step++) {
    await wait(16)
    touch('touchMove', step / steps)
  }
  touch('touchEnd')
  await Promise.all(sent)
  await wait(1000)
}

/** Scrolls the list of these rows on until it has had so many, and back to its beginning. */
export async function loadRows(rows: Locator, count: number) {
  const list = await rows.first().evaluateHandle((row) => row.closest('[class*=_scroll_]')!)
  // Far rows are not kept, so they are counted as they come.
  const seen = await list.evaluateHandle(() => new Set<Element>())
  const look = () =>
    rows.evaluateAll((rows, seen) => rows.reduce((all, row) => all.add(row), seen).size, seen)
  // Not by the wheel: a mouse that rests on the page costs every frame what no phone pays.
  while ((await look()) < count) {
    await list.evaluate((list) => list.scrollBy(0, 2500))
    await wait(120)
  }
  await seen.evaluate((seen) => seen.clear())
  await list.evaluate((list) => list.scrollTo(0, 0))
  await wait(3000)
  // No finger leaves so many rows behind in so short a time.
  await list.dispose()
  await rows.page().requestGC()
  // Eight seconds after a collection that was asked for, the browser makes another of its own accord.
  await wait(10_000)
}
