/*
 * Builds small pictures as strings of SVG elements without an outer svg, each laid out in the box
 * named above it. Motifs such as the monkey and the palm are drawn around their own origin, so
 * place moves and shrinks them to fit. The drawings that take a moment keep no clock: the same
 * moment gives the same picture, and moment 1 matches moment 0, so frames can loop without a jump.
 */
import { n, place } from '../geometry.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { palmTree } from '../motifs/palm.ts'
import { coral, deep, lagoon, palm, palmDeep, primary, sky, sun } from '../palette.ts'

/** A white edge, like a sticker's, keeps a small picture clear of any backdrop. */
const sticker = (drawing: string, edge: number) => `
  <filter id="edge" x="-20%" y="-20%" width="140%" height="140%"><feMorphology in="SourceAlpha" operator="dilate" radius="${edge}"/><feFlood flood-color="#fff" result="white"/><feMorphology in="SourceAlpha" operator="dilate" radius="${edge}" result="wide"/><feComposite in="white" in2="wide" operator="in"/><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>
  <g filter="url(#edge)">${drawing}</g>`

/** 32 × 32: the assistant's face in the header. */
export const monkeyBadge = () => sticker(place(16, 17, monkeyHead(), { scale: 0.228 }), 0.9)

/** 32 × 32: an island with its palm, the station's place. */
export const palmBadge = () => `
  <clipPath id="disc"><circle cx="16" cy="16" r="14.6"/></clipPath>
  <circle cx="16" cy="16" r="16" fill="#fff"/>
  <g clip-path="url(#disc)">
    <rect width="32" height="32" fill="#C9EAFF"/><circle cx="22.5" cy="11" r="4.6" fill="${sun}"/>
    ${place(13, 25, palmTree({ height: 15, crown: 10.5, lean: 2.4, tones: [palm, palm, palmDeep], trunk: ['#A96E48', '#8A5440'] }))}
    <path d="M4 26Q13 19 23 26Z" fill="#FFDFA8"/>
    <path d="M0 26Q5 22.5 10 25.5T20 25.5T32 25V32H0Z" fill="${primary}"/><path d="M0 29.5Q6 26.5 12 29T24 29T32 28.5V32H0Z" fill="${deep}"/>
  </g>`

/** 54 × 54: people of one circle; the middle button of the bottom bar. */
export function circleButton() {
  // Head and body are drawn around an origin, so scaling does not shift x and y. The outer two
  // stand at 16 and 38, each 11 from the middle at 27.
  const person = (x: number, y: number, scale: number, colour: string) =>
    place(
      x,
      y,
      `<circle cy="-9" r="4.6" fill="${colour}"/><path d="M-8.4 6.5C-8.4 0.5 -5 -2.6 0 -2.6S8.4 0.5 8.4 6.5Q4 8.6 0 8.6T-8.4 6.5Z" fill="${colour}"/>`,
      { scale },
    )
  // Order matters: the outer people come first, then a blue shape that hides their inner edges,
  // then the middle person. That shape runs from 17.4 to 36.6, about half a unit beyond the middle
  // body on each side, which leaves a thin gap.
  return `
    <defs><linearGradient id="button" x2="0" y2="1"><stop stop-color="#54B2FF"/><stop offset="1" stop-color="#1469F5"/></linearGradient></defs>
    <circle cx="27" cy="27" r="27" fill="url(#button)"/><circle cx="27" cy="27" r="25.5" fill="none" stroke="#fff" stroke-opacity=".28"/>
    ${person(16, 28, 0.78, '#BFE3FF')}${person(38, 28, 0.78, '#BFE3FF')}
    <path d="M17.4 36.5C17.4 26 21 24.2 27 24.2S36.6 26 36.6 36.5Z" fill="#2F86FB"/>${person(27, 29, 1.08, '#fff')}
    <path d="M15.5 42Q27 47.5 38.5 42" fill="none" stroke="${sun}" stroke-width="3" stroke-linecap="round"/>`
}

/** 40 × 28: news, called out. */
export const newsBadge = () => `
  <path d="M5 10.5H12L25 3.5V23.5L12 17.5H5A2 2 0 0 1 3 15.5V12.5A2 2 0 0 1 5 10.5Z" fill="${primary}"/>
  <path d="M3 14H12L25 14.5V23.5L12 17.5H5A2 2 0 0 1 3 15.5Z" fill="${deep}"/>
  <path d="M7 17.5H12L13.5 23.5A1.8 1.8 0 0 1 11.8 25.5H10A1.8 1.8 0 0 1 8.3 24.2Z" fill="${coral}"/>
  <rect x="24" y="2.5" width="3.6" height="22" rx="1.8" fill="${sun}"/>
  <path d="M31 9.5A6 6 0 0 1 31 17.5M34.2 6.2A11 11 0 0 1 34.2 20.8" fill="none" stroke="${lagoon}" stroke-width="2.3" stroke-linecap="round"/>`

/** 30 × 23: a television whose picture never stops. */
export function watchBadge(moment: number) {
  const bars = [coral, sun, '#fff', sun, coral].map((colour, i) => {
    // The height swings between 3.4 and 8.2, each bar 0.23 of a cycle ahead of the one before.
    // Subtracting half of it from 13.6 below makes the bar grow up and down alike.
    const high = 3.4 + 3 * (1 + Math.sin((moment + i * 0.23) * Math.PI * 2)) * 0.8
    return `<rect x="${n(8.1 + i * 3)}" y="${n(13.6 - high / 2)}" width="1.8" height="${n(high)}" rx=".9" fill="${colour}"/>`
  })
  return `
    <path d="M10.5 1.2L15 5.5L19.5 1.2" fill="none" stroke="#fff" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"/>
    <rect x="2" y="5" width="26" height="17" rx="4.2" fill="#fff"/><rect x="4.2" y="7.2" width="21.6" height="12.6" rx="2.4" fill="${deep}"/>
    ${bars.join('')}`
}

/** 56 × 56: the monkey bobs on the tide while a page loads. */
export function loader(moment: number) {
  const turn = moment * Math.PI * 2
  const wave = (y: number, rise: number, shift: number, fill: string) => {
    // Fifteen points, 4 apart, span 0 to 56. One wave is 28 long, so two fit, and a shift of 1
    // moves the water by exactly one wave.
    const points = Array.from({ length: 15 }, (_, i) => {
      const x = i * 4
      return `${x} ${n(y - Math.sin((x / 28 - shift) * Math.PI * 2) * rise)}`
    })
    return `<path d="M${points.join('L')}V56H0Z" fill="${fill}"/>`
  }
  // The first wave lies behind the monkey and the other two in front, so it seems to float. Its
  // shift of moment * 2 still ends on a whole number, which keeps the loop closed.
  return `
    <clipPath id="window"><circle cx="28" cy="28" r="27"/></clipPath>
    <g clip-path="url(#window)">
      <rect width="56" height="56" fill="#D8EFFF"/><circle cx="41" cy="16" r="5.5" fill="${sun}"/>
      ${wave(35, 2, moment, sky)}
      ${place(27, 27 + Math.sin(turn) * 2.6, monkeyHead(), { scale: 0.3, turn: Math.cos(turn) * 8 })}
      ${wave(39.5, 2.2, moment + 0.4, lagoon)}${wave(46, 2, moment * 2, primary)}
    </g>`
}
