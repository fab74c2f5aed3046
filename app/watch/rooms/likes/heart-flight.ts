const between = (least: number, most: number) => least + Math.random() * (most - least)
const either = <T>(one: T, other: T) => (Math.random() < 0.5 ? one : other)

const mostHearts = 36

/** The hearts in the air. Lengths are design lengths from the lower right corner, times milliseconds. */
export class Hearts {
  #flying: { from: number; life: number; at: ReturnType<typeof heartFlight> }[] = []

  spawn(taps: number, now: number) {
    for (let tap = 0; tap < taps; tap++) {
      for (let hearts = either(1, 2); hearts > 0 && this.#flying.length < mostHearts; hearts--)
        this.#flying.push({ from: now, life: between(1100, 1600), at: heartFlight() })
    }
  }

  /** Where each one is now; those that have faded are let go. */
  advance(now: number) {
    this.#flying = this.#flying.filter(({ from, life }) => now < from + life)
    return this.#flying.map(({ from, life, at }) => at(Math.max(now - from, 0) / life))
  }
}

/** A heart's way up on a curve of its own, by the share of its life that has passed. */
function heartFlight() {
  const [startX, endX] = [-between(28, 46), -between(28, 76)]
  const [startY, rise] = [-between(36, 46), between(110, 180)]
  const x = bezier(
    startX,
    startX + either(-1, 1) * between(12, 40),
    endX + either(-1, 1) * between(8, 30),
    endX,
  )
  const risen = bezier(0, between(0.22, 0.4), between(0.55, 0.77), 1)
  const tilt = between(-0.6, 0.6)
  const spin = either(-1, 1) * between(0.35, 1.25)
  const [picture, size] = [either(0, 1), between(16, 22)]
  return (t: number) => ({
    picture,
    x: x(easeInOut(t)),
    y: startY - rise * risen(easeInOut(t)),
    size: size * scaleFor(t),
    rotation: tilt + spin * t,
    opacity: opacityFor(t),
  })
}

const bezier = (a: number, b: number, c: number, d: number) => (t: number) =>
  a * (1 - t) ** 3 + 3 * b * t * (1 - t) ** 2 + 3 * c * t ** 2 * (1 - t) + d * t ** 3

const easeInOut = bezier(0, 0, 1, 1)
const easeOutBack = (t: number) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2

const opacityFor = (t: number) => Math.min(t / 0.08, 1, (1 - t) / 0.28)

function scaleFor(t: number) {
  if (t <= 0.18) return 0.35 + 0.9 * easeOutBack(t / 0.18)
  return t <= 0.7 ? 1.25 - (0.2 * (t - 0.18)) / 0.52 : 1.05 - (0.45 * (t - 0.7)) / 0.3
}
