/*
 * Draws water as SVG paths: swell makes a filled band with a sine edge, and glints scatters
 * strokes from a seeded dice.
 */
import { curve, dice, n, type Point } from '../geometry.ts'

/** A band of water with a rolling upper edge, filled down to `bottom`. */
export function swell(
  y: number,
  fill: string,
  { rise = 8, length = 130, shift = 0, width = 375, bottom = 812 } = {},
) {
  const points: Point[] = []
  // Four points for each wave are enough for curve to round. The last one always lies beyond width
  // + 20, so the band covers the right edge.
  for (let x = -20; x <= width + 20 + length / 4; x += length / 4) {
    points.push([x, y - Math.sin(((x + shift) / length) * Math.PI * 2) * rise])
  }
  return `<path d="${curve(points)}V${bottom}H-20Z" fill="${fill}"/>`
}

/** Short bright strokes: light on water. */
export function glints(
  x: number,
  y: number,
  width: number,
  height: number,
  count: number,
  colour = '#fff',
  seed = 7,
) {
  const roll = dice(seed)
  const strokes = Array.from({ length: count }, () => {
    const down = roll()
    // Strokes grow longer and spread wider the lower they lie, as if nearer.
    const long = 6 + down * 16 * roll(0.6, 1.2)
    return `M${n(x + roll(-0.5, 0.5) * width * (0.5 + down))} ${n(y + down * height)}h${n(long)}`
  })
  return `<path d="${strokes.join('')}" stroke="${colour}" stroke-width="2.4" stroke-linecap="round" fill="none"/>`
}
