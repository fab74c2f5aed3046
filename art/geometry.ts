export type Point = [x: number, y: number]

/** Short numbers keep the drawn files readable and light. */
export const n = (value: number) => String(Math.round(value * 10) / 10)
export const at = ([x, y]: Point) => `${n(x)} ${n(y)}`

/** The same numbers on every run, so that a picture never changes by itself. */
export function dice(seed: number) {
  let state = seed
  return (from = 0, to = 1) => {
    state = (state * 16807) % 2147483647
    return from + ((state - 1) / 2147483646) * (to - from)
  }
}

/** A smooth open line through all the points. */
export function curve(points: Point[]) {
  let path = `M${at(points[0]!)}`
  for (let i = 0; i < points.length - 1; i++) {
    const [before, from, to, after] = [
      points[i - 1] ?? points[i]!,
      points[i]!,
      points[i + 1]!,
      points[i + 2] ?? points[i + 1]!,
    ]
    const out: Point = [from[0] + (to[0] - before[0]) / 6, from[1] + (to[1] - before[1]) / 6]
    const into: Point = [to[0] - (after[0] - from[0]) / 6, to[1] - (after[1] - from[1]) / 6]
    path += `C${at(out)} ${at(into)} ${at(to)}`
  }
  return path
}

export const place = (x: number, y: number, drawing: string, { scale = 1, turn = 0, flip = false } = {}) =>
  `<g transform="translate(${n(x)} ${n(y)}) rotate(${n(turn)}) scale(${flip ? -scale : scale} ${scale})">${drawing}</g>`
