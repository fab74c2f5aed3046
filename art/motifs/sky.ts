/*
 * Builds pieces of sky as SVG strings. The cloud and bird paths are drawn around their own origin
 * and moved by `place`, while the sun takes its position directly.
 */
import { n, place } from '../geometry.ts'

/** A flat-bottomed cloud, about 100 wide. */
export const cloud = (x: number, y: number, scale = 1, fill = '#fff', opacity = 1) =>
  place(
    x,
    y,
    `<path d="M-44 14a13 13 0 0 1 2-26a18 18 0 0 1 30-12a24 24 0 0 1 40 10a14 14 0 0 1 19 12a8.5 8.5 0 0 1 -2 16Z" fill="${fill}" opacity="${opacity}"/>`,
    { scale },
  )

/** A sun whose light spreads in steps, as a broadcast does. */
export function sunlight(
  x: number,
  y: number,
  radius: number,
  colour: string,
  light: string,
  rings = [1.5, 2.15, 2.95],
) {
  // With radius 20 the default rings give circles of 30, 43 and 59 at opacities 0.4, 0.3 and 0.2.
  // A fifth ring would come out at 0.
  const halos = rings.map(
    (ring, i) =>
      `<circle cx="${x}" cy="${y}" r="${n(radius * ring)}" fill="${light}" opacity="${n(0.4 - i * 0.1)}"/>`,
  )
  // The solid disc goes last, or the translucent halos would tint it.
  return `${halos.toReversed().join('')}<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`
}

export const gull = (x: number, y: number, scale = 1, colour = '#fff') =>
  place(
    x,
    y,
    `<path d="M-13 -4C-8 -9 -3 -6 0 0C3 -6 8 -9 13 -4C8 -6 3 -3 0 4C-3 -3 -8 -6 -13 -4Z" fill="${colour}"/>`,
    { scale },
  )

/**
 * Offsets run from 0 at the top to 1 at the bottom. The shape using it must refer to the same
 * `id`.
 */
export const gradient = (id: string, ...stops: [at: number, colour: string][]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops.map(([offset, colour]) => `<stop offset="${offset}" stop-color="${colour}"/>`).join('')}</linearGradient>`
