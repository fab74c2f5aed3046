/*
 * Draws a pale globe and three dotted routes that leave one point on the left, as markup without
 * an svg root, 375 by 260. The globe is centred so that its right side runs out of the picture.
 * The route ends are given in picture coordinates, so they have to be moved by hand with the
 * globe.
 */
import { n, type Point } from '../geometry.ts'
import { swell } from '../motifs/sea.ts'
import { gradient, gull } from '../motifs/sky.ts'
import { coral, lagoon, mist, primary, sun } from '../palette.ts'

const [x, y, r] = [292, 196, 150]

/** Rings of latitude and longitude on a ball. */
const globe = () => {
  const meridians = [0.26, 0.62, 0.9].map((k) => `<ellipse cx="${x}" cy="${y}" rx="${n(r * k)}" ry="${r}"/>`)
  const parallels = [-0.66, -0.34, 0, 0.34].map((k) => {
    // Half the chord at that height: at k -0.66 it is 150 times 0.751, about 113, so the ring ends
    // on the outline. The control point 18 lower makes its middle sag by 9.
    const half = r * Math.sqrt(1 - k * k)
    return `<path d="M${n(x - half)} ${n(y + r * k)}Q${x} ${n(y + r * k + 18)} ${n(x + half)} ${n(y + r * k)}"/>`
  })
  return `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff" opacity=".08"/><g fill="none" stroke="#fff" opacity=".16" stroke-width="1.2"><circle cx="${x}" cy="${y}" r="${r}"/>${meridians.join('')}${parallels.join('')}</g>`
}

/**
 * The control point lies lift above the higher end: from 190 to 113 with lift 28 it is at 85, and
 * the curve passes its middle at about 118.
 */
const route = (from: Point, to: Point, lift: number, colour: string) => `
  <path d="M${from.join(' ')}Q${(from[0] + to[0]) / 2} ${Math.min(from[1], to[1]) - lift} ${to.join(' ')}" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="1.5" stroke-dasharray="1 5" stroke-linecap="round"/>
  <circle cx="${to[0]}" cy="${to[1]}" r="7" fill="${colour}" opacity=".28"/><circle cx="${to[0]}" cy="${to[1]}" r="3" fill="${colour}"/>`

/** Behind the header of the international channel: from this coast to the world. */
export const headerWorld = () => `
  <defs>${gradient('air', [0, '#0F55DE'], [0.5, primary], [1, lagoon])}</defs>
  <rect width="375" height="260" fill="url(#air)"/>
  <circle cx="40" cy="250" r="190" fill="#fff" opacity=".04"/><circle cx="40" cy="250" r="120" fill="#fff" opacity=".05"/>
  ${globe()}
  ${route([60, 190], [206, 113], 28, sun)}${route([60, 190], [300, 113], 28, mist)}${route([60, 190], [338, 150], 60, coral)}
  <circle cx="60" cy="190" r="12" fill="#fff" opacity=".2"/><circle cx="60" cy="190" r="5" fill="#fff"/>
  ${gull(118, 58, 0.7, '#CFE8FF')}${gull(136, 50, 0.5, '#CFE8FF')}
  ${swell(210, '#2C8BFF', { rise: 7, length: 210, shift: 30 })}${swell(228, '#56ACFF', { rise: 6, length: 180, shift: 120 })}`
