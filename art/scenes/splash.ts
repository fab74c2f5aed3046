/*
 * Composes a 375 × 812 picture of a breaking wave as SVG markup. One list of points, the wall, is
 * the source of the wave: scaling it away from a fixed eye gives the crest and the coloured
 * ribbons, and its reverse closes their outlines. The foam then follows the crest, so moving a
 * wall point moves all of these together. The surfer, the wake and the spatter have coordinates of
 * their own and must be adjusted by hand.
 */
import { curve, dice, n, place, type Point } from '../geometry.ts'
import { mark } from '../motifs/mark.ts'
import { palmTree } from '../motifs/palm.ts'
import { glints, swell } from '../motifs/sea.ts'
import { cloud, gradient, gull, sunlight } from '../motifs/sky.ts'
import { surfer } from '../motifs/surfer.ts'
import { deep, foam, mist, palm, palmDeep, primary, sun } from '../palette.ts'

/**
 * The fixed point of the scaling in `further`, inside the hollow of the wave.
 */
const eye: Point = [168, 424]

/** The wall of the breaking wave, from the tip of its lip round to the water in front. */
const wall: Point[] = [
  [58, 338],
  [84, 292],
  [128, 262],
  [184, 252],
  [240, 268],
  [286, 310],
  [310, 370],
  [308, 438],
  [280, 500],
  [228, 548],
  [150, 574],
  [50, 580],
  [-60, 574],
]

/** The same wall further out; all these lines meet in the lip. */
const further = (by: number) =>
  wall.map(([x, y], i): Point => {
    // The factor grows from 1 at the tip to 1 + by at the sixth point and then stays. With by =
    // 0.5 the tip [58, 338] does not move, while the third point, [128, 262], has k = 1.2 and goes
    // to [120, 229.6].
    const k = 1 + by * Math.min(1, i / 5)
    return [eye[0] + (x - eye[0]) * k, eye[1] + (y - eye[1]) * k]
  })

/**
 * The first five points only, ending near [269, 206]; the crest then leaves the picture on the
 * right through two points of its own.
 */
const back = further(0.5).slice(0, 5)
const crest: Point[] = [...back, [336, 196], [430, 172]]

/**
 * Runs out along the scaled wall and back along the wall itself. slice(1) drops the leading M of
 * the second curve so that the L joins both into one closed outline. toReversed copies; reversing
 * in place would spoil the shared `wall`.
 */
const ribbon = (by: number, fill: string) =>
  `<path d="${curve(further(by))}L${curve(wall.toReversed()).slice(1)}Z" fill="${fill}"/>`

/** Foam along the crest: many drops, with the largest where the lip falls. */
function foamAlong(line: Point[], size: number, seed: number, fill: string, lift = 0) {
  const roll = dice(seed)
  const drops: string[] = []
  for (let i = 0; i < line.length - 1; i++) {
    const [[ax, ay], [bx, by]] = [line[i]!, line[i + 1]!]
    // About one drop for every 9 units, so long stretches are as dense as short ones. Two equal
    // points give a count of 0 and no drops.
    const count = Math.ceil(Math.hypot(bx - ax, by - ay) / 9)
    for (let j = 0; j < count; j++) {
      // t stays below 1, so the point where two stretches meet is not used twice.
      const t = j / count
      const far = (i + t) / (line.length - 1)
      // Before the roll, the radius falls from 1.15 times `size` at the lip to about 0.4 times at
      // the far end: from 17.25 towards 6 for a size of 15.
      const r = size * (1.15 - far * 0.75) * roll(0.6, 1.25)
      drops.push(
        `<circle cx="${n(ax + (bx - ax) * t + roll(-3, 3))}" cy="${n(ay + (by - ay) * t + roll(-3, 4) - lift)}" r="${n(r)}"/>`,
      )
    }
  }
  return `<g fill="${fill}">${drops.join('')}</g>`
}

/** Drops that the lip throws ahead of itself. */
function spatter(x: number, y: number, reach: number, count: number, seed: number) {
  const roll = dice(seed)
  const drops = Array.from({ length: count }, () => {
    // For a roll between 0 and 1 the power draws drops towards the lip: 0.5 becomes about 0.38.
    const far = roll() ** 1.4
    // Radians around π, which points left. Since y grows downwards and the sine is subtracted, 2.1
    // leads up and 4.1 down.
    const turn = roll(2.1, 4.1)
    return `<circle cx="${n(x + Math.cos(turn) * far * reach)}" cy="${n(y - Math.sin(turn) * far * reach * 0.9)}" r="${n(4.2 * (1 - far) + 1)}"/>`
  })
  return `<g fill="${foam}">${drops.join('')}</g>`
}

const island = `
  <path d="M0 0C14 -16 34 -24 52 -16C66 -26 92 -14 104 0Z" fill="${palm}"/>
  <path d="M0 0C18 -8 60 -9 104 0Z" fill="${palmDeep}"/>
  ${place(28, -14, palmTree({ height: 30, crown: 17, lean: -7 }))}${place(40, -16, palmTree({ height: 38, crown: 19, lean: 8 }))}`

const wake = `
  <path d="M-20 586C30 574 70 590 108 574C132 566 150 574 176 572C150 588 116 586 92 596C54 610 20 596 -20 606Z" fill="${foam}"/>
  <path d="M-20 612C24 606 60 616 104 604" fill="none" stroke="${foam}" stroke-width="4" stroke-linecap="round" opacity=".7"/>
  <g fill="${foam}"><circle cx="88" cy="562" r="5"/><circle cx="74" cy="552" r="3"/><circle cx="102" cy="552" r="2.5"/><circle cx="60" cy="564" r="3.5"/></g>`

/** The first picture of every start: the morning seen through a breaking wave. */
export function splash() {
  // Sun, bay and island come first because the body of the wave leaves a hollow through which they
  // show. The ribbons go from widest to narrowest; in the other order the widest would cover the
  // rest.
  return `
    <defs>
      ${gradient('air', [0, '#6FBDFB'], [0.28, '#93D2FF'], [0.5, '#D6EFFF'], [0.6, '#FFF1D4'])}
      ${gradient('body', [0, '#3F9DFF'], [0.45, primary], [0.8, deep])}
      ${gradient('bay', [0, '#8FD2FF'], [1, '#4BA8FF'])}
    </defs>
    <rect width="375" height="812" fill="url(#air)"/>
    ${cloud(84, 166, 0.95, '#fff', 0.8)}${cloud(286, 104, 0.66, '#fff', 0.6)}
    ${gull(50, 252, 0.9)}${gull(82, 232, 0.62)}
    ${sunlight(184, 414, 66, sun, '#fff', [1.36, 1.8, 2.32])}
    <rect x="-20" y="478" width="420" height="140" fill="url(#bay)"/>
    ${place(-10, 479, island)}
    ${glints(184, 490, 90, 70, 16, '#FFF1CC')}
    <path d="${curve(crest)}V830H-60V574L${curve(wall.toReversed()).slice(1)}Z" fill="url(#body)"/>
    ${ribbon(0.36, '#3C99FF')}${ribbon(0.25, '#5DB1FF')}${ribbon(0.15, '#8CCBFF')}${ribbon(0.065, '#C4E6FF')}
    ${foamAlong(crest, 15, 11, mist, -5)}${foamAlong(crest, 13, 5, foam, 3)}${spatter(62, 336, 66, 26, 9)}
    ${wake}
    ${place(176, 566, surfer(), { turn: -5 })}
    ${swell(628, primary, { rise: 9, length: 250, shift: 60 })}
    ${swell(676, '#155FDC', { rise: 9, length: 290, shift: 190 })}
    ${swell(726, deep, { rise: 7, length: 330, shift: 40 })}
    ${place(155.5, 700, mark(), { scale: 0.32 })}`
}
