export const between = (least: number, most: number) => least + Math.random() * (most - least)
export const either = <T>(one: T, other: T) => (Math.random() < 0.5 ? one : other)

/** The moments of a heart's life at which it is placed, closer where it pops in. */
const moments = [0, 0.04, 0.08, 0.11, 0.18, 0.26, 0.34, 0.42, 0.5, 0.6, 0.72, 0.8, 0.9, 1]

/**
 * A heart's way up from the corner, on a curve of its own. It is laid out in steps of transform and opacity,
 * which the browser plays by itself; along an `offset-path` every frame would be the page's work.
 */
export function heartFlight(scale: number): Keyframe[] {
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
  return moments.map((t) => {
    const way = easeInOut(t)
    const place = `translate(${x(way) * scale}px, ${(startY - rise * risen(way)) * scale}px)`
    return {
      offset: t,
      opacity: opacityFor(t),
      transform: `${place} rotate(${tilt + spin * t}rad) scale(${scaleFor(t)})`,
    }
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
