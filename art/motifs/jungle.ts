/*
 * Draws forest layers as SVG strings: treetops, leaves, trunks and creepers. The canopy and the
 * creepers take their irregular sizes from a seeded dice, so the same arguments always give the
 * same forest. Leaves are built along the x axis from their base and then turned and scaled by
 * place, while the other shapes are written straight in the scene's coordinates.
 */
import { dice, n, place } from '../geometry.ts'

/** A line of treetops, filled down to `bottom`. */
export function canopy(
  y: number,
  fill: string,
  seed: number,
  { size = 26, width = 360, bottom = 480, dip = 0 } = {},
) {
  const roll = dice(seed)
  const crowns: string[] = []
  // The step is size times 0.6 to 1.05, and two neighbours' half widths add up to at least 1.4
  // times size, so the crowns always overlap. size must be above 0, or x would never reach the
  // end.
  for (let x = -size; x < width + size; x += size * roll(0.6, 1.05)) {
    // Clamping x keeps the sine from going negative beyond the edges. With width 360 and dip 40,
    // crowns sink by 40 at x 180 and by nothing at 0.
    const valley = dip * Math.sin((Math.PI * Math.max(0, Math.min(width, x))) / width)
    crowns.push(
      `<ellipse cx="${n(x)}" cy="${n(y + valley + roll(-size / 3, size / 3))}" rx="${n(size * roll(0.7, 1.15))}" ry="${n(size * roll(0.6, 0.95))}"/>`,
    )
  }
  // The body fills the space under the crowns. Its control point lies at dip * 2, so its middle
  // sinks by dip, as the crowns do.
  return `<g fill="${fill}">${crowns.join('')}<path d="M-20 ${y + size * 0.3}Q${width / 2} ${y + size * 0.3 + dip * 2} ${width + 20} ${y + size * 0.3}V${bottom}H-20Z"/></g>`
}

/** A broad leaf that points along its turn, 110 long, split at the edge like a monstera's. */
export function broadLeaf(x: number, y: number, turn: number, scale: number, light: string, dark: string) {
  // side mirrors the half across the rib: -1 is above it, 1 below, before the leaf is turned.
  const half = (side: number, fill: string) => {
    const rim = `M0 0C-14 ${side * 22} 2 ${side * 46} 36 ${side * 43}C66 ${side * 40} 84 ${side * 9} 116 0Z`
    // Black wedges in the mask cut the splits. They start 13 from the rib, which leaves the leaf
    // whole there, and run out past the rim so that they open at the edge.
    const splits = [12, 30, 48, 66].map(
      (from) =>
        `M${from} ${side * 13}Q${from + 16} ${side * 26} ${from + 26} ${side * 52}H${from + 17}Q${from + 9} ${side * 28} ${from} ${side * 13}Z`,
    )
    // The mask's shape depends on side alone, so the final letter must differ. Leaves whose
    // numbers happen to round alike would share an identical mask.
    const id = `leaf${Math.round(x * 7 + y + turn)}${side > 0 ? 'a' : 'b'}`
    return `<mask id="${id}" maskUnits="userSpaceOnUse" x="-20" y="-60" width="140" height="120"><path d="${rim}" fill="#fff"/><path d="${splits.join('')}" fill="#000"/></mask><rect x="-20" y="-60" width="140" height="120" fill="${fill}" mask="url(#${id})"/>`
  }
  const rib = `<path d="M-34 6Q-12 5 0 0H96" fill="none" stroke="${light}" stroke-width="2.2" stroke-linecap="round"/>`
  return place(x, y, half(-1, light) + half(1, dark) + rib, { turn, scale })
}

/** A plain long leaf, 100 long. */
export const blade = (x: number, y: number, turn: number, scale: number, light: string, dark: string) =>
  place(
    x,
    y,
    `<path d="M0 0C20 -24 66 -24 100 0Z" fill="${light}"/><path d="M0 0C20 20 66 20 100 0Z" fill="${dark}"/>`,
    { turn, scale },
  )

/** A straight forest giant with roots like buttresses. */
export const giant = (x: number, width: number, fill: string, shade: string, top = -10, bottom = 480) =>
  `<path d="M${n(x - width * 1.5)} ${bottom}Q${n(x - width * 0.5)} ${bottom - width * 2} ${n(x - width * 0.42)} ${bottom - width * 5}V${top}H${n(x + width * 0.42)}V${bottom - width * 5}Q${n(x + width * 0.5)} ${bottom - width * 2} ${n(x + width * 1.5)} ${bottom}Z" fill="${fill}"/><path d="M${n(x + width * 0.1)} ${top}H${n(x + width * 0.42)}V${bottom - width * 5}Q${n(x + width * 0.5)} ${bottom - width * 2} ${n(x + width * 1.5)} ${bottom}H${n(x + width * 0.2)}Z" fill="${shade}"/>`

/** Creepers that hang from above. */
export function creepers(xs: number[], length: number, colour: string, seed: number) {
  const roll = dice(seed)
  return xs
    .map((x) => {
      // One roll for each creeper, so adding an x at the end of the list leaves the earlier ones
      // unchanged.
      const end = length * roll(0.5, 1)
      const leaves = Array.from(
        { length: Math.floor(end / 16) },
        (_, i) =>
          `<ellipse cx="${n(x + (i % 2 ? 5 : -5))}" cy="${n(16 * (i + 1))}" rx="5.5" ry="3" transform="rotate(${i % 2 ? 28 : -28} ${n(x)} ${n(16 * (i + 1))})"/>`,
      )
      return `<path d="M${x} -5V${n(end)}" stroke="${colour}" stroke-width="2"/><g fill="${colour}">${leaves.join('')}</g>`
    })
    .join('')
}
