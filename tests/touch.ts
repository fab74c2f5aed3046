import { cdp, type Locator } from 'vitest/browser'

interface Place {
  x: number
  y: number
}

declare module 'vitest/browser' {
  interface CDPSession {
    send(method: string, params?: object): Promise<unknown>
  }
}

const frame = () => new Promise<void>((done) => requestAnimationFrame(() => done()))

function dispatch(
  type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel',
  place?: Place | Place[],
  time?: number,
) {
  // The test runs in a frame of the page that is touched.
  const { x = 0, y = 0 } = window.frameElement?.getBoundingClientRect() ?? {}
  const touchPoints = [place ?? []].flat().map((one, id) => ({ id, x: one.x + x, y: one.y + y }))
  return cdp().send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: time && time / 1000 })
}

/** A real finger on the screen, of which the browser makes taps, scrolls and swipes as on a phone. */
export async function touch(x: number, y: number) {
  let at = { x, y }
  await dispatch('touchStart', at)
  return {
    /** Moves in small steps, one each frame. */
    async move(dx: number, dy: number, steps = 10) {
      const from = at
      for (let step = 1; step <= steps; step++) {
        at = { x: from.x + (dx * step) / steps, y: from.y + (dy * step) / steps }
        await dispatch('touchMove', at)
        await frame()
      }
    },
    /** Moves on and lifts within a tenth of a second by the finger's own clock, however slow the machine is. */
    async flick(dx: number, dy: number) {
      const from = at
      const start = Date.now()
      for (let step = 1; step <= 5; step++) {
        at = { x: from.x + (dx * step) / 5, y: from.y + (dy * step) / 5 }
        await dispatch('touchMove', at, start + step * 16)
      }
      await dispatch('touchEnd', undefined, start + 96)
    },
    lift: () => dispatch('touchEnd'),
    /** As when the system takes the touch away. */
    cancel: () => dispatch('touchCancel'),
  }
}

/** Two taps on one place or control, so far apart by the finger's own clock, however slow the machine is. */
export async function tapTwice(target: Place | Locator, apart = 120) {
  const place = 'x' in target ? target : await restingPlace(target)
  const start = Date.now()
  for (const time of [start, start + apart]) {
    // Together: a finger that lifts late presses long.
    await Promise.all([dispatch('touchStart', place, time - 50), dispatch('touchEnd', undefined, time)])
    await frame()
  }
}

/** The middle of what can be tapped, once it stands still. */
async function restingPlace(control: Locator): Promise<Place> {
  await control.click({ trial: true })
  const { left, top, width, height } = control.element().getBoundingClientRect()
  return { x: left + width / 2, y: top + height / 2 }
}

/** Two fingers side by side around a place, which move from one distance to another and lift. */
export async function pinch(x: number, y: number, from: number, to: number) {
  const fingers = (apart: number) => [-1, 1].map((side) => ({ x: x + (side * apart) / 2, y }))
  await dispatch('touchStart', fingers(from))
  for (let step = 1; step <= 5; step++) {
    await dispatch('touchMove', fingers(from + ((to - from) * step) / 5))
    await frame()
  }
  await dispatch('touchEnd')
}
