/** The outer cells of the board, clockwise. */
const ring = [0, 1, 2, 5, 8, 7, 6, 3]
const fewestSteps = 28

/** How many milliseconds the light stays on a cell: as it starts, at full speed, and on the last ten. */
const starting = [210, 186, 162, 138, 114, 90]
const fullSpeed = 82
const slowing = [105, 125, 150, 180, 215, 260, 310, 370, 440, 520]

/** The light's way from one cell to another: three and a half laps or more. */
export function lightSteps(from: number, to: number) {
  const start = Math.max(ring.indexOf(from), 0)
  const cellAfter = (steps: number) => ring[(start + steps) % ring.length]!
  const count = fewestSteps + ring.findIndex((_, more) => cellAfter(fewestSteps + more) === to)
  return Array.from({ length: count }, (_, step) => ({
    cell: cellAfter(step + 1),
    stay: starting[step] ?? slowing[step - count + slowing.length] ?? fullSpeed,
  }))
}
