/*
 * Offers small shape builders that return SVG markup, and four card figures put together from
 * them. A figure is a string without an svg root in which later pieces cover earlier ones. Parts
 * that tilt are drawn around an origin of their own and then placed with a turn, so their
 * coordinates are not those of the card.
 */
import { place } from '../geometry.ts'
import { line } from '../icons/lines.ts'
import { coral, deep, foam, glow, mist, palm, palmDeep, palmLight, primary, sun } from '../palette.ts'

// The figures on the plaza's cards, each in a box of 72 by 88, standing in its lower right corner.

export const violet = { light: '#B79AF0', mid: '#8B63DC', dark: '#6A45B8' }

export const box = (x: number, y: number, width: number, height: number, radius: number, fill: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`
export const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`
export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`

/**
 * Its points reach 5 from the centre, so scale 1.3 makes it 13 wide.
 */
export const sparkle = (x: number, y: number, scale: number, fill: string) =>
  place(x, y, shape('M0 -5Q1 -1 5 0Q1 1 0 5Q-1 1 -5 0Q-1 -1 0 -5Z', fill), { scale })

/** A question over an open book. */
export const quizFigure = () => `
  ${shape('M3 64H69V82Q69 85 66 85H42Q36 89 30 85H6Q3 85 3 82Z', deep)}
  ${shape('M7 58Q24 53 36 61V83Q24 76 7 80Z', '#fff')}${shape('M65 58Q48 53 36 61V83Q48 76 65 80Z', mist)}
  ${line('M13 64Q22 62 30 66M13 71Q22 69 30 73', mist, 2)}${line('M59 64Q50 62 42 66M59 71Q50 69 42 73', '#fff', 2)}
  ${disc(40, 26, 20, sun)}${shape('M29 41L31 53L43 45Z', sun)}
  ${line('M33.5 21A6.7 6.7 0 1 1 43.5 26.5Q40 28.5 40 31', '#fff', 4.4)}${disc(40, 38, 2.6, '#fff')}
  ${sparkle(11, 38, 1.1, '#fff')}${sparkle(66, 46, 0.8, glow)}`

/** A questionnaire on its board, with a pencil. */
export function surveyFigure() {
  const answer = (y: number) =>
    `${disc(-13, y, 5, palmLight)}${line(`M-15.4 ${y}L-13.6 ${y + 1.9}L-10.5 ${y - 1.8}`, '#fff', 1.7)}${line(`M-4 ${y}H16`, '#C5E6D6', 3)}`
  // Coordinates count from the middle of the board, so it turns about that point; the answer rows
  // lie at -14, 1 and 16, a step of 15.
  const board = `${box(-27, -34, 54, 68, 7, palm)}${box(-22, -27, 44, 56, 4, '#fff')}${box(-11, -38, 22, 12, 4, palmDeep)}
    ${disc(0, -33, 2, foam)}${[-14, 1, 16].map(answer).join('')}`
  const pencil = `${box(-4, -22, 8, 34, 0, sun)}${box(-4, -27, 8, 7, 2.5, coral)}${shape('M-4 12H4L0 21Z', glow)}${shape('M-1.5 17.6H1.5L0 21Z', palmDeep)}`
  return place(33, 50, board, { turn: -6 }) + place(58, 64, pencil, { turn: 24 })
}

/** A present whose lid has come off. */
export function lotteryFigure() {
  const bow = line('M0 -7C-6 -22 -20 -16 -13 -9Q-9 -6 0 -7C6 -22 20 -16 13 -9Q9 -6 0 -7', sun, 4)
  const lid = bow + box(-29, -7, 58, 14, 4, coral) + box(-5, -7, 10, 14, 0, sun)
  const coin = (x: number, y: number, radius: number) =>
    disc(x, y, radius, sun) + disc(x, y, radius * 0.6, glow)
  // Coins come before the box, which hides their lower parts: the larger one spans 40 to 56 and
  // the box starts at 52.
  return `${coin(52, 48, 8)}${coin(37, 51, 6)}${box(12, 52, 52, 35, 5, '#F2664A')}${box(12, 52, 52, 6, 0, '#DB5238')}
    ${box(33, 52, 10, 35, 0, sun)}${place(35, 32, lid, { turn: -14 })}${sparkle(67, 36, 0.9, coral)}${sparkle(6, 58, 0.8, sun)}`
}

/** A ballot on its way into the box. */
export function voteFigure() {
  const ballot =
    box(-15, -20, 30, 40, 4, '#fff') + disc(0, -5, 9, sun) + line('M-4 -5L-1 -2L4.5 -8', '#fff', 2.4)
  const heart = 'M38 79C31 74.5 28 71 28 67.5A5 5 0 0 1 38 66A5 5 0 0 1 48 67.5C48 71 45 74.5 38 79Z'
  // The clip sits on a group around the ballot, not on the turned ballot, so the cut stays level.
  // It ends at 49, inside the slot that runs from 46 to 50, while the paper would reach to about
  // 52.
  return `${shape('M17 42H59L68 54H8Z', violet.light)}${box(22, 46, 32, 4, 2, violet.dark)}
    <clipPath id="slot"><rect width="72" height="49"/></clipPath><g clip-path="url(#slot)">${place(40, 32, ballot, { turn: 9 })}</g>
    ${shape('M8 54H68V82Q68 87 63 87H13Q8 87 8 82Z', violet.mid)}${shape(heart, '#fff')}
    ${sparkle(12, 30, 1, violet.light)}${sparkle(65, 24, 0.8, primary)}`
}
