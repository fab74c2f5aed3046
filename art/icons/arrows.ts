import { at, type Point } from '../geometry.ts'

/** A hand-drawn arrow; it ends on its tip, coming from `from`. */
function arrow(path: string, from: Point, tip: Point, size: number) {
  const angle = Math.atan2(tip[1] - from[1], tip[0] - from[0])
  const barb = (turn: number): Point => [
    tip[0] - Math.cos(angle + turn) * size,
    tip[1] - Math.sin(angle + turn) * size,
  ]
  const head = `M${at(barb(0.62))}L${at(tip)}L${at(barb(-0.5))}`
  return `<path d="${path}${head}" fill="none" stroke="#fff" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round"/>`
}

/** The feature guide places each of these by its tip. */
export const topRight = () => arrow('M84 76C112 82 143 66 153.5 28.2', [148, 44], [153.5, 28.2], 14)
export const topLeft = () => arrow('M70 100C48 100 34 82 33.6 49', [34.5, 64], [33.6, 49], 14)
export const downShort = () => arrow('M62 21.5C50 20.5 40.5 28 40 44.2', [40.4, 34], [40, 44.2], 9)
export const downLong = () =>
  arrow('M66 12C34 16 18 44 42 54C62 62 66 38 48 40C28 43 26 100 27.5 140', [26.6, 122], [27.5, 140], 14)
