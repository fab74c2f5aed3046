import { n } from '../geometry.ts'

/** The colours of the international channel, around the ball. */
const lights = ['#1E14CD', '#B010B8', '#F3AA4E']

/** 48 × 48, to be cut round: lights that circle behind a share arrow. */
export function shareOrb(moment: number) {
  const glows = lights.map((colour, i) => {
    const angle = 2 * Math.PI * (moment + i / lights.length)
    return `<radialGradient id="g${i}"><stop offset=".15" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>
      <circle cx="${n(24 + 23 * Math.cos(angle))}" cy="${n(24 + 23 * Math.sin(angle))}" r="${i === 2 ? 25 : 32}" fill="url(#g${i})"/>`
  })
  return `<rect width="48" height="48" fill="#6A14C4"/>${glows.join('')}
    <path d="M26 14.5L35.5 23L26 31.5V26.5Q18 26 13.5 32.5Q14 20.5 26 19.5Z" fill="#fff" stroke="#fff" stroke-width="1.6" stroke-linejoin="round"/>`
}
