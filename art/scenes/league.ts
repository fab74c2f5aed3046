/*
 * Paints an evening match as markup without an svg root, 375 by 340: sky, palms, stand, crowd,
 * pitch, light beams and ball, in that order. The stand, the crowd and the pitch follow similar
 * curves, higher at the sides than in the middle. The beams rely on the gradient that league
 * defines under the id beam, so lamp needs that definition beside it.
 */
import { dice, n, place } from '../geometry.ts'
import { palmTree } from '../motifs/palm.ts'
import { gradient } from '../motifs/sky.ts'
import { coral, deep, foam, ink, mist, primary, sun } from '../palette.ts'

/**
 * The sign of side mirrors the foot of the beam: for x 64 and side 1 the light falls between 124
 * and 274, for x 311 and side -1 between 101 and 251, so the beams cross.
 */
const lamp = (x: number, y: number, side: number) => `
  <path d="M${x} ${y}L${x + side * 10} 262" stroke="#0A3C96" stroke-width="4"/>
  <path d="M${x - 16} ${y - 8}L${x + side * 210} 330H${x + side * 60}Z" fill="url(#beam)"/>
  ${place(x, y, `<rect x="-20" y="-12" width="40" height="20" rx="4" fill="${ink}"/>${[-13, -4.5, 4.5, 13].map((cx) => `<circle cx="${cx}" cy="-6" r="3.2" fill="#FFF6DC"/><circle cx="${cx}" cy="2.5" r="3.2" fill="#FFF6DC"/>`).join('')}`, { turn: side * 9 })}`

function crowd() {
  const roll = dice(21)
  // Dots of one colour collect in one path, so 240 spectators need at most five elements.
  const dots: Record<string, string> = {}
  const colours = [mist, '#fff', sun, coral, '#7CC0FF']
  for (let row = 0; row < 5; row++) {
    for (let i = 0; i < 48; i++) {
      const x = 4 + i * 7.8 + (row % 2) * 3.9
      // The square term lifts the ends of a row: in the first row y is 214 at the middle and about
      // 199 at x 4.
      const y = 214 + row * 8 + ((x - 187) / 187) ** 2 * -16
      // Stopping at 4.99 keeps the floored index within 0 to 4.
      const colour = colours[Math.floor(roll(0, 4.99))]!
      // A line of length 0 still shows, because the round caps set below draw a dot 4.6 wide.
      dots[colour] = `${dots[colour] ?? ''}M${n(x)} ${n(y)}h0`
    }
  }
  return Object.entries(dots)
    .map(
      ([colour, path]) =>
        `<path d="${path}" stroke="${colour}" stroke-width="4.6" stroke-linecap="round" opacity=".75"/>`,
    )
    .join('')
}

const ball = `
  <circle r="21" fill="#fff"/><path d="M-18 11A21 21 0 0 0 20 6A24 24 0 0 1 -18 11Z" fill="#D5E4F5"/>
  <path d="M0 -8L8 -2L5 7H-5L-8 -2ZM-4 -20.5H5L0 -15ZM20 -5L19 6L14 0ZM-20 -5L-19 6L-14 0ZM10 18L4 21L6 14ZM-10 18L-4 21L-6 14Z" fill="${ink}" stroke="${ink}" stroke-linejoin="round"/>
  <path d="M0 -8V-15M8 -2L14 0M5 7L6 14M-5 7L-6 14M-8 -2L-14 0" stroke="${ink}" stroke-width="1.6"/>`

/** Behind the sports channel's header: an evening match by the sea. */
export const league = () => `
  <defs>${gradient('air', [0, '#0B46B4'], [0.45, primary], [0.8, '#63B4FF'])}<linearGradient id="beam" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".34"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>
  <rect width="375" height="340" fill="url(#air)"/>
  ${place(-4, 246, palmTree({ height: 90, lean: 14, crown: 46, tones: ['#1C62D2', '#1858C4', '#0F4AAE'], trunk: ['#0F4AAE', '#0F4AAE'] }))}
  ${place(376, 246, palmTree({ height: 76, lean: -12, crown: 40, tones: ['#1C62D2', '#1858C4', '#0F4AAE'], trunk: ['#0F4AAE', '#0F4AAE'] }))}
  <path d="M-10 196Q187 226 385 196V340H-10Z" fill="${deep}"/><path d="M-10 188Q187 220 385 188V200Q187 232 -10 200Z" fill="${foam}"/>
  ${crowd()}
  <path d="M-10 250Q187 276 385 250V340H-10Z" fill="#1BA37B"/><path d="M-10 250Q187 276 385 250V262Q187 288 -10 262Z" fill="#5CCB9A"/>
  <path d="M50 267L10 340H90L112 272ZM176 276L170 340H232L238 275ZM300 270L330 340H400V330L352 264Z" fill="#fff" opacity=".1"/>
  ${lamp(64, 128, 1)}${lamp(311, 128, -1)}
  <path d="M84 252C120 210 150 180 196 166" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" stroke-dasharray="2 9" opacity=".8"/>
  ${place(218, 160, ball, { turn: 14 })}`
