/*
 * Draws the parts of a record player as separate strings of SVG markup: the ground beneath it, the
 * record, the arm and the record's label. Small helpers turn colours into gradient stops and radii
 * into rings about the origin, so the callers supply the translation to the centre. Arm and record
 * are drawn apart so that each can turn by itself. Ids such as `round` and `sun` are defined next
 * to the shapes that use them.
 */
import { at, curve, dice, n, type Point } from '../geometry.ts'
import { coral, deep, foam, glow, lagoon, primary, sand, sun } from '../palette.ts'

const brass = { light: '#FBEBC8', mid: '#D9B47C', dark: '#A67B43' }
const lacquer = '#1B1D26'

/**
 * Spreads the colours evenly: three land at 0, 0.5 and 1. It needs at least two, since a single
 * one would divide 0 by 0.
 */
const stops = (...colours: string[]) =>
  colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`).join('')
/**
 * The stroke lies half inside and half outside `r`, so a ring covers r − width/2 to r + width/2.
 * `more` goes into the tag as raw attributes.
 */
const ring = (r: number, colour: string, width: number, more = '') =>
  `<circle r="${n(r)}" fill="none" stroke="${colour}" stroke-width="${width}" ${more}/>`

/** 390 × 300: evening light on sand, rings of sound from where the record lies, and a tide of fine lines. */
export function backdrop() {
  // The gaps widen outwards: the radii start 98, 116.6, 138.4 and end at 336.4, while the opacity
  // falls from 0.62 to 0.14.
  const rings = Array.from({ length: 9 }, (_, i) =>
    ring(98 + i * (17 + i * 1.6), '#fff', 0.9, `opacity="${(0.62 - i * 0.06).toFixed(2)}"`),
  )
  const swell = (level: number, shift: number) =>
    curve(
      Array.from({ length: 12 }, (_, i): Point => {
        // Twelve points from −20 to 409 overshoot the width of 390 on both sides. `dune` closes
        // its shape at x = −20, so the two must agree.
        const x = i * 39 - 20
        // Dividing by 62 makes one full wave about 390 long, the width of the picture; the last
        // term raises the right edge by some 20.
        return [x, level + 13 * Math.sin(x / 62 + shift) - x * 0.05]
      }),
    )
  const dune = (level: number, shift: number, colour: string, opacity: number) =>
    `<path d="${swell(level, shift)}V310H-20Z" fill="${colour}" opacity="${opacity}"/>`
  // The first line lies on the edge of the first dune, with the same level and shift; each later
  // one is 5 lower and slightly out of phase.
  const tide = Array.from(
    { length: 9 },
    (_, i) => `<path d="${swell(240 + i * 5, 0.5 + i * 0.17)}" opacity="${(0.42 - i * 0.04).toFixed(2)}"/>`,
  )
  return `<linearGradient id="ground" x2=".8" y2="1">${stops('#FFFAF0', '#FAEDD6', '#F0DAB4')}</linearGradient>
    <radialGradient id="light">${stops('#FFFFFFD9', '#FFFFFF00')}</radialGradient>
    <rect width="390" height="300" fill="url(#ground)"/>
    <circle cx="340" cy="20" r="170" fill="url(#light)"/>
    <g transform="translate(104 128)">${rings.join('')}</g>
    ${dune(240, 0.5, '#E9CD9E', 0.3)}${dune(266, 2.4, '#FFF8EA', 0.45)}${dune(292, 4, '#E2C08A', 0.3)}
    <g fill="none" stroke="#C9A269" stroke-width=".5">${tide.join('')}</g>`
}

/** 200 × 200, clear in the middle. It has no highlight, which would turn with it. */
export function record() {
  const roll = dice(33)
  const grooves = Array.from({ length: 30 }, (_, i) =>
    ring(58 + i * 1.3, '#fff', 0.45, `opacity="${roll(0.05, 0.14).toFixed(2)}"`),
  )
  const glints = Array.from({ length: 12 }, (_, i) => {
    // With pathLength at 100 the dash is a percentage of the circle. The gap of 100 leaves no room
    // for a second dash, so each ring shows one arc of 6 to 18 percent.
    const dashes = `pathLength="100" stroke-dasharray="${n(roll(6, 18))} 100" stroke-linecap="round"`
    return ring(roll(60, 95), glow, 0.45, `${dashes} opacity=".2" transform="rotate(${i * 97})"`)
  })
  const pauses = [68.5, 78, 88.5].map((r) => ring(r, '#0D0E13', 1.5))
  // The wide ring covers radii 49 to 100, which fills the square and leaves the middle open. The
  // brass rim reaches in to 48.6, and that is the limit for whatever shows through.
  return `<linearGradient id="brass" x2="1" y2="1">${stops(brass.light, brass.mid, brass.dark, brass.mid, brass.light)}</linearGradient>
    <g transform="translate(100 100)">
      ${ring(74.5, lacquer, 51)}${grooves.join('')}${pauses.join('')}${glints.join('')}
      ${ring(98.6, '#363947', 1.6)}${ring(53.5, '#0D0E13', 5)}${ring(49.8, 'url(#brass)', 2.4)}
    </g>`
}

/** 120 × 300, turning about (90, 36). */
export function tonearm() {
  // The tube starts at the pivot (90, 36) and ends at (104, 232), and both groups below repeat
  // these numbers. Their turns follow its direction too: −9° matches the straight part, 18 across
  // on 114 down, and 17° the end, 11 back on 36 down.
  const tube = 'M90 36L108 150Q115 196 104 232'
  // Three strokes of the same path, each narrower and shifted further left, make the flat line
  // look round.
  const pen = (colour: string, width: number, shift: Point = [0, 0]) =>
    `<path d="${tube}" transform="translate(${at(shift)})" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`
  return `<linearGradient id="round">${stops(brass.mid, brass.light, brass.mid, brass.dark)}</linearGradient>
    <linearGradient id="plate" x2="1" y2="1">${stops('#FFFDF6', brass.light, brass.mid)}</linearGradient>
    <g transform="translate(90 36)">
      <circle r="28" fill="url(#plate)" stroke="${brass.mid}" stroke-width="1.5"/>${ring(22, brass.dark, 1, 'opacity=".45"')}
    </g>
    ${pen(brass.dark, 10)}${pen(brass.mid, 7, [-1, 0])}${pen(brass.light, 2.6, [-1.8, 0])}
    <g transform="translate(90 36) rotate(-9)">
      <rect x="-4" y="-30" width="8" height="30" fill="url(#round)"/>
      <rect x="-13" y="-34" width="26" height="17" rx="4" fill="#2C2F3B"/>
      <path d="M-13-22.5H13" stroke="${brass.mid}" stroke-width="2"/>
      <circle r="14" fill="url(#round)" stroke="${brass.dark}" stroke-width="1.2"/>
      <circle r="7" fill="#2C2F3B"/><circle cx="-2" cy="-2" r="2" fill="#fff" opacity=".55"/>
    </g>
    <g transform="translate(104 232) rotate(17)">
      <path d="M10 34Q21 34 24 24" fill="none" stroke="${brass.dark}" stroke-width="4" stroke-linecap="round"/>
      <rect x="-7" y="46" width="14" height="16" rx="3" fill="${coral}"/>
      <path d="M-7 6H7L13 16V48Q13 54 7 54H-7Q-13 54-13 48V16Z" fill="url(#plate)" stroke="${brass.dark}" stroke-width="1.5" stroke-linejoin="round"/>
      <path d="M-4.5 24V43M4.5 24V43" stroke="${brass.dark}" stroke-width="2.6" stroke-linecap="round"/>
      <rect x="-7.5" y="-6" width="15" height="13" rx="3" fill="#2C2F3B"/>
    </g>`
}

/** 128 × 128: the sun sends its rings over the sea. */
export function label() {
  // Each `t` mirrors the curve before it, so crests and troughs alternate. Eight pieces of 24 span
  // 192; a shift below −64 would no longer reach the right edge at 128.
  const wave = (y: number, shift: number, colour: string) =>
    `<path d="M${shift} ${y}q12-9 24 0${'t24 0'.repeat(7)}V128H${shift}Z" fill="${colour}"/>`
  const rings = [31, 42, 53].map((r, i) => ring(r, sun, 3.4, `opacity="${n(0.7 - i * 0.2)}"`))
  // The waves come last and hide the lower part of sun and rings. The foam has the shift of the
  // wave 3 units below it, so an even white rim remains.
  return `<linearGradient id="sky" x2="0" y2="1">${stops('#FFF8EA', sand, glow)}</linearGradient>
    <linearGradient id="sun" x2="0" y2="1">${stops(sun, coral)}</linearGradient>
    <rect width="128" height="128" fill="url(#sky)"/>
    <g transform="translate(64 66)">${rings.join('')}<circle r="21" fill="url(#sun)"/></g>
    ${wave(76, -20, foam)}${wave(79, -20, lagoon)}${wave(94, -44, primary)}${wave(109, -20, deep)}`
}
