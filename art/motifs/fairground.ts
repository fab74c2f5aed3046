/*
 * Draws the pieces of a fair as SVG strings that scenes can join together. Most shapes are built
 * around a local origin; some functions place them at a given x and y, while others return them
 * unplaced for the caller to position. Repeated parts go through times, and chance comes only from
 * a seeded dice, so equal arguments give equal drawings. Within each string, later parts cover
 * earlier ones.
 */
import { dice, n, place } from '../geometry.ts'
import { line } from '../icons/lines.ts'
import { coral, glow, lagoon, palmLight, sun } from '../palette.ts'
import { box, disc, shape } from '../scenes/plaza.ts'

export const red = '#EE4A34'
export const redDeep = '#C9321F'
export const cream = '#FFF8EC'
/**
 * The order counts: bunting cycles through all five, while confetti takes i % 4 and so leaves out
 * the last, red.
 */
const festive = [cream, sun, lagoon, palmLight, red]

/**
 * Calls draw in rising order and joins without a separator; a count of 0 gives an empty string.
 */
export const times = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

/** Pennants on a string that sags between two points. */
export function bunting([x1, y1]: number[], [x2, y2]: number[], sag: number, count: number) {
  const pennants = times(count, (i) => {
    // The middle of each pennant's share of the string, so none hangs on an end: a count of 4
    // gives 0.125, 0.375, 0.625 and 0.875.
    const t = (i + 0.5) / count
    // The angle of the string at t, from the derivative of the height below. With level ends it is
    // 0 at the middle.
    const turn = (Math.atan2(y2! - y1! + 4 * sag * (1 - 2 * t), x2! - x1!) * 180) / Math.PI
    const y = y1! + (y2! - y1!) * t + 4 * sag * t * (1 - t)
    return place(x1! + (x2! - x1!) * t, y, shape('M-5.5 0H5.5L0 12Z', festive[i % 5]!), { turn })
  })
  // A quadratic curve passes halfway to its control point, so 2 * sag there lowers the middle by
  // sag. This is the same curve as the pennants' formula; change both together.
  return line(`M${x1} ${y1}Q${(x1! + x2!) / 2} ${(y1! + y2!) / 2 + 2 * sag} ${x2} ${y2}`, cream, 1) + pennants
}

export const balloon = (x: number, y: number, fill: string, turn = 0, scale = 1) =>
  place(
    x,
    y,
    `${line('M0 14Q-4 24 0 31T0 46', cream, 0.8)}${shape('M0 13C-15 5 -13 -13 0 -13S15 5 0 13L2.5 16H-2.5Z', fill)}
    ${line('M-6.5 -3Q-6 -7.5 -2.5 -9', '#ffffffaa', 1.8)}`,
    { turn, scale },
  )

export function confetti(seed: number, count: number, [left, top, right, bottom]: number[]) {
  const roll = dice(seed)
  return times(count, (i) => {
    const fill = festive[i % 4]!
    const piece = i % 3 ? box(-2.5, -1.2, 5, 2.4, 0.8, fill) : disc(0, 0, 1.5, fill)
    // The rolls run in the order x, y, turn. Adding or moving one changes every later piece for
    // the same seed.
    return place(roll(left, right), roll(top, bottom), piece, { turn: roll(0, 180) })
  })
}

/**
 * Each wedge is 3 * reach / count wide at its end, nearly half of its share of the circle, so rays
 * and gaps look about equal.
 */
export const rays = (x: number, y: number, reach: number, fill: string, count = 14) =>
  times(count, (i) =>
    place(x, y, shape(`M0 0L${reach} ${n((-reach * 1.5) / count)}v${n((reach * 3) / count)}Z`, fill), {
      turn: (i * 360) / count,
    }),
  )

/** Around its hub, 56 to the rim; its feet stand 84 below. */
export function ferrisWheel() {
  // Ten points, 36 degrees apart, on the radius of 56 that the outer ring also uses.
  const rim = (i: number) => [56 * Math.cos((i * Math.PI) / 5 + 0.3), 56 * Math.sin((i * Math.PI) / 5 + 0.3)]
  const spokes = times(10, (i) => line(`M0 0L${rim(i).map(n).join(' ')}`, cream, 1.3))
  const cabins = times(10, (i) => {
    const [x, y] = rim(i)
    const fill = [red, lagoon, sun, palmLight, '#B79AF0'][i % 5]!
    const cabin = `${shape('M-8 6Q0 -3 8 6Z', fill)}${box(-6.5, 6, 13, 5, 0, cream)}${shape('M-8 10H8Q8 17 2 17H-2Q-8 17 -8 10Z', fill)}`
    // Placed without a turn, so every cabin hangs upright wherever it is on the rim. With i % 5,
    // opposite cabins share a colour.
    return place(x!, y!, cabin + disc(0, 0, 2.2, '#fff'))
  })
  const ring = (radius: number, width: number) =>
    `<circle r="${radius}" fill="none" stroke="${cream}" stroke-width="${width}"/>`
  return `${spokes}${ring(56, 2.6)}${ring(36, 1.3)}${line('M-30 84L0 0L30 84M-19 53H19', redDeep, 4)}${cabins}
    ${disc(0, 0, 9, cream)}${disc(0, 0, 5.5, sun)}`
}

/** A striped tent, 80 wide, standing on its middle. */
export const tent = (stripe = red) => `
  ${times(7, (i) => box(-35 + i * 10, -26, 10, 26, 0, i % 2 ? cream : stripe))}
  ${shape('M-11 0Q-3 -9 0 -22Q3 -9 11 0Z', '#7A2E1C')}
  ${times(7, (i) => {
    const x = -40.6 + i * 11.6
    return shape(
      `M0 -56Q${n(x * 0.4)} -38 ${n(x)} -28a5.8 5.8 0 0 0 11.6 0Q${n((x + 11.6) * 0.4)} -38 0 -56Z`,
      i % 2 ? stripe : '#fff',
    )
  })}
  ${line('M0 -56V-68', cream, 1.4)}${shape('M0 -68L12 -64.5L0 -61Z', sun)}`

/**
 * The thick stroke rounds the points; by default it has the fill's colour and simply makes the
 * star fuller.
 */
export const star = (fill: string, edge = fill) =>
  `<path d="M0 -24L7.6 -9.6L23.6 -6.8L12.3 4.9L14.6 21L0 13.8L-14.6 21L-12.3 4.9L-23.6 -6.8L-7.6 -9.6Z" fill="${fill}" stroke="${edge}" stroke-width="7" stroke-linejoin="round"/>`

/** 20 to its edge. */
export const coin = (x: number, y: number, scale = 1) =>
  place(
    x,
    y,
    `${disc(0, 0, 20, '#F59A1B')}${disc(0, 0, 16, sun)}${place(0, 0.4, star(cream), { scale: 0.4 })}`,
    { scale },
  )

/** 48 wide and 52 high, standing on its middle. */
export const present = (fill = red, lid = coral, ribbon = glow) => `
  ${line('M0 -39C-5 -55 -20 -50 -13 -42Q-9 -38 0 -39C5 -55 20 -50 13 -42Q9 -38 0 -39', sun, 3.6)}
  ${box(-21, -30, 42, 30, 4, fill)}${box(-21, -29, 42, 5, 0, '#0000001f')}${box(-24, -39, 48, 12, 3.5, lid)}${box(-4.5, -39, 9, 39, 0, ribbon)}`

/** A fair's lettering, with an edge and a shade below it. */
export function signWriting(words: string, x: number, y: number, size: number, edge: string, more = '') {
  const written = (down: number, paint: string) =>
    `<text x="${x}" y="${y + down}" font-family="Noto Sans CJK SC, sans-serif" font-weight="900" font-size="${size}" stroke-width="${n(size / 6)}" stroke-linejoin="round" ${paint} ${more}>${words}</text>`
  const edged = `fill="${edge}" stroke="${edge}"`
  // Three copies, back to front: the shade, lower by size / 14, then the edge, then the gilded
  // face without a stroke. At size 42 the shade drops by 3 and the edge stroke is 7 wide, half of
  // it outside the letters.
  return `<linearGradient id="gilt" x2="0" y2="1"><stop offset=".4" stop-color="#fff"/><stop offset="1" stop-color="${glow}"/></linearGradient>
    ${written(size / 14, edged)}${written(0, edged)}${written(0, 'fill="url(#gilt)"')}`
}
