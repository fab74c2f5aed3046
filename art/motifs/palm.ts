/*
 * Draws a palm tree from computed points. palmTree bends a spine for the trunk, gives it width and
 * rings, and then sets a crown of leaves and nuts on its top. Each leaf grows its own spine step
 * by step and hangs teeth on both sides. The height sizes the trunk and crown sizes the leaves and
 * nuts, so the two can change separately. Nothing is random.
 */
import { at, curve, n, place, type Point } from '../geometry.ts'
import { palm, palmDeep, palmLight } from '../palette.ts'

type Leaf = { angle: number; length: number; light: string; dark: string }

/** One feathered leaf: it leaves the crown at an angle and bends under its own weight. */
function leaf({ angle, length, light, dark }: Leaf) {
  const steps = 9
  const spine: Point[] = [[0, 0]]
  let direction = (angle * Math.PI) / 180
  for (let i = 1; i <= steps; i++) {
    const [x, y] = spine[i - 1]!
    // With y pointing down, a leaf heading right droops as its angle grows, and one heading left
    // as it shrinks.
    const down = Math.cos(direction) >= 0 ? 1 : -1
    // The bend gets stronger towards the tip. The nine steps add up to about 90 degrees, so a leaf
    // that starts at -8 ends near 82, almost straight down.
    direction += down * 0.165 * (0.5 + i / steps)
    spine.push([x + (Math.cos(direction) * length) / steps, y + (Math.sin(direction) * length) / steps])
  }
  const side = (sign: number, width: number) => {
    const teeth: string[] = []
    for (let i = 0; i < steps; i++) {
      const [[ax, ay], [bx, by]] = [spine[i]!, spine[i + 1]!]
      const along = Math.atan2(by - ay, bx - ax)
      // Teeth are longest near the middle and shorter at both ends. The cap at 1 keeps the sine
      // from going negative, where a power of 0.7 would give NaN.
      const reach = length * width * Math.sin(Math.PI * Math.min(1, (i + 1.6) / (steps + 1.2))) ** 0.7
      const out = along + sign * 0.85
      teeth.push(`L${at([bx + Math.cos(out) * reach, by + Math.sin(out) * reach])}L${at([bx, by])}`)
    }
    // Out along the teeth, then back down the bare spine, so the two halves of a leaf meet without
    // a gap.
    return `M0 0${teeth.join('')}${spine
      .toReversed()
      .map((p) => `L${at(p)}`)
      .join('')}Z`
  }
  const down = Math.cos((angle * Math.PI) / 180) >= 0 ? 1 : -1
  return `<path d="${side(-down, 0.17)}" fill="${light}" stroke="${light}" stroke-width="1.2" stroke-linejoin="round"/><path d="${side(down, 0.24)}" fill="${dark}" stroke="${dark}" stroke-width="1.2" stroke-linejoin="round"/>`
}

type Palm = {
  height?: number
  lean?: number
  crown?: number
  tones?: [light: string, mid: string, dark: string]
  trunk?: [string, string]
  nuts?: string
}

/** A coconut palm that stands on the origin. */
export function palmTree({
  height = 150,
  lean = 34,
  crown = 74,
  tones = [palmLight, palm, palmDeep],
  trunk = ['#C98D5F', '#A96E48'],
  nuts = '#8A5440',
}: Palm = {}) {
  const [light, mid, dark] = tones
  const spine: Point[] = Array.from({ length: 9 }, (_, i) => {
    const t = i / 8
    // The power keeps the foot nearly upright and puts most of the lean higher up. At t = 1 the
    // point is exactly lean, -height, where the crown is placed.
    return [lean * t ** 1.9, -height * t]
  })
  // Half the trunk's width, with a flare at the foot: for a height of 150 it is 7.2 at the base
  // and 3 at the top.
  const half = (t: number) => height * (0.036 - 0.016 * t) + (t === 0 ? height * 0.012 : 0)
  const left = spine.map(([x, y], i): Point => [x - half(i / 8), y])
  const right = spine.map(([x, y], i): Point => [x + half(i / 8), y]).toReversed()
  // Up the left edge and down the reversed right one. slice(1) drops the second curve's M, so the
  // L joins both into one outline.
  const body = `${curve(left)}L${curve(right).slice(1)}Z`
  const shade = `${curve(spine)}L${curve(right).slice(1)}Z`
  const rings = spine.slice(1, -1).map(([x, y], i) => {
    const w = half((i + 1) / 8)
    return `M${n(x - w)} ${n(y)}q${n(w)} ${n(w * 0.7)} ${n(w * 2)} 0`
  })
  const behind = [-118, -62, -92].map((angle) => leaf({ angle, length: crown * 0.8, light: dark, dark }))
  const front = [
    { angle: -172, length: crown },
    { angle: -8, length: crown },
    { angle: -146, length: crown * 1.06 },
    { angle: -34, length: crown * 1.06 },
  ].map((each, i) => leaf({ ...each, light: i < 2 ? mid : light, dark: i < 2 ? dark : mid }))
  const nut = (x: number, y: number) =>
    `<circle cx="${n(x * crown)}" cy="${n(y * crown)}" r="${n(crown * 0.075)}"/>`
  const fruit = `<g fill="${nuts}">${nut(-0.07, 0.06)}${nut(0.08, 0.07)}${nut(0, 0.11)}</g>`
  return `<path d="${body}" fill="${trunk[0]}"/><path d="${shade}" fill="${trunk[1]}" opacity=".6"/><path d="${rings.join('')}" fill="none" stroke="${trunk[1]}" stroke-width="1.4"/>${place(lean, -height, behind.join('') + fruit + front.join(''))}`
}
