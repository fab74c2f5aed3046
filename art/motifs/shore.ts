/*
 * Draws things of the coast as SVG strings in their own local units. The lighthouse comes back
 * unplaced, standing on the origin, while the house, the boat and the starfish take a position and
 * a scale and go through place. The house stands on y 0, the boat's hull reaches a little below
 * it, and the starfish is centred on it. Only the boat can be flipped.
 */
import { n, place } from '../geometry.ts'
import { coral, deep, foam, ink, sky, sun } from '../palette.ts'

/** A lighthouse that sends more than light; it stands on the origin, 190 high. */
export function lighthouse() {
  const waves = [26, 44, 62].map((r, i) => {
    // Each arc reaches 0.62 radians, about 36 degrees, above and below the level. For r 26 this
    // gives 21.2 and 15.1, so it runs from -187.1 to -156.9.
    const [x, y] = [r * Math.cos(0.62), r * Math.sin(0.62)]
    const arc = (side: number) =>
      `M${n(side * x)} ${n(-172 - y)}A${r} ${r} 0 0 ${side > 0 ? 1 : 0} ${n(side * x)} ${n(-172 + y)}`
    // n rounds to one decimal, so the opacities come out as 1, 0.8 and 0.5.
    return `<path d="${arc(-1)}${arc(1)}" opacity="${n(1 - i * 0.25)}"/>`
  })
  // The coral bands repeat the slope of the tower's sides, so a new outline needs new band
  // corners. The darker shapes on the right are painted over them as shade. The arcs are centred
  // on -172, and their group's shift of -5 brings them to the ball at -177.
  return `
    <path d="M-24 0L-15 -128H15L24 0Z" fill="#fff"/>
    <path d="M4 0L3 -128H15L24 0Z" fill="#DCEBFA"/>
    <path d="M-22.2 -26L-20 -58H20L22.2 -26Z" fill="${coral}"/><path d="M-18 -86L-16.2 -112H16.2L18 -86Z" fill="${coral}"/>
    <path d="M4 -26L3.5 -58H20L22.2 -26Z" fill="#E9654A"/><path d="M3.5 -86L3.2 -112H16.2L18 -86Z" fill="#E9654A"/>
    <path d="M-7 0V-14A7 7 0 0 1 7 -14V0Z" fill="${ink}" opacity=".75"/>
    <rect x="-21" y="-135" width="42" height="8" rx="3" fill="${ink}"/>
    <rect x="-12" y="-156" width="24" height="22" fill="${sun}"/><path d="M-12 -156H12M0 -156V-134" stroke="#fff" stroke-width="2"/>
    <path d="M-17 -155Q0 -174 17 -155Z" fill="${ink}"/><path d="M0 -164V-176" stroke="${ink}" stroke-width="3"/><circle cx="0" cy="-177" r="4.5" fill="${coral}"/>
    <g fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" transform="translate(0 -5)">${waves.join('')}</g>`.replace(
    /(\.\d)00/g,
    '$1',
  )
}

/** A little house with a gable, 30 wide. */
export const house = (x: number, y: number, roof: string, scale = 1) =>
  place(
    x,
    y,
    `<path d="M-13 0V-18L0 -30L13 -18V0Z" fill="#fff"/><path d="M4 0V-26L13 -18V0Z" fill="#E3EEFA"/><path d="M-17 -15L0 -32L17 -15L13 -12L0 -25L-13 -12Z" fill="${roof}"/><rect x="-8" y="-12" width="7" height="7" rx="1" fill="${sky}"/><rect x="3" y="-9" width="6" height="9" rx="1" fill="${deep}" opacity=".5"/>`,
    { scale },
  )

/** A sailing boat on its waterline. */
export const boat = (x: number, y: number, scale = 1, sail = '#fff', flip = false) =>
  place(
    x,
    y,
    `<path d="M2 -8V-52C22 -40 28 -22 26 -8Z" fill="${sail}"/><path d="M-2 -8V-44C-12 -34 -18 -20 -18 -8Z" fill="${sail}" opacity=".75"/><path d="M-26 -5H32C28 5 20 8 12 8H-12C-20 8 -25 2 -26 -5Z" fill="${coral}"/><path d="M-34 9H38" stroke="${foam}" stroke-width="3" stroke-linecap="round"/>`,
    { scale, flip },
  )

/** A starfish and shells: small things that make sand a beach. */
export const starfish = (x: number, y: number, scale = 1, turn = 0, colour = coral) =>
  place(
    x,
    y,
    `<path d="M0 -12L4 -4L13 -3L6 4L8 13L0 8L-8 13L-6 4L-13 -3L-4 -4Z" fill="${colour}" stroke="${colour}" stroke-width="4" stroke-linejoin="round"/>`,
    { scale, turn },
  )
