/*
 * Draws the monkey's head as SVG elements around the origin, for callers to place and scale. The
 * mood picks the eyes and the mouth; everything else stays the same. Small helpers draw the paired
 * parts, given either an x or a side of -1 or 1.
 */
import { coral, face, foam, fur, furDeep, ink, primary, sky } from '../palette.ts'

export type Mood = 'happy' | 'wink' | 'calm'

/**
 * The highlight sits at x + 2 in both eyes instead of being mirrored, so the light seems to come
 * from one side.
 */
const eye = (x: number) =>
  `<ellipse cx="${x}" cy="-3" rx="5.6" ry="7" fill="${ink}"/><circle cx="${x + 2}" cy="-6" r="2.1" fill="#fff"/>`
const closed = (x: number) =>
  `<path d="M${x - 6.5} -1Q${x} -8 ${x + 6.5} -1" fill="none" stroke="${ink}" stroke-width="3.4" stroke-linecap="round"/>`

/** The station's monkey, about 120 wide around the origin, never without its headphones. */
export function monkeyHead(mood: Mood = 'happy') {
  const ear = (side: number) =>
    `<circle cx="${side * 46}" cy="3" r="17" fill="${furDeep}"/><circle cx="${side * 47}" cy="4" r="10" fill="#F2B58F"/>`
  // A rect's x is its left edge, so half the width is taken off after mirroring: the cups span -56
  // to -38 and 38 to 56.
  const cup = (side: number) =>
    `<rect x="${side * 47 - 9}" y="-13" width="18" height="32" rx="9" fill="${primary}"/><rect x="${side * 51 - 3.5}" y="-7" width="7" height="20" rx="3.5" fill="${sky}"/>`
  // Painted back to front: the head covers the inner part of the ears, and the cups go over both
  // the ears and the ends of the band. A wink closes only the eye at 15 and keeps the open mouth;
  // calm closes both and has a plain smile.
  return `
    ${ear(-1)}${ear(1)}
    <path d="M-5 -40Q-9 -54 4 -57Q1 -50 9 -49Q16 -50 18 -54Q19 -42 8 -38Z" fill="${fur}"/>
    <ellipse cx="0" cy="0" rx="46" ry="42" fill="${fur}"/>
    <path d="M0 -19C6 -28 33 -27 34 -5C35 3 33 6 35 13C36 32 18 39 0 39C-18 39 -36 32 -35 13C-33 6 -35 3 -34 -5C-33 -27 -6 -28 0 -19Z" fill="${face}"/>
    <path d="M-47 -4C-47 -58 47 -58 47 -4" fill="none" stroke="${primary}" stroke-width="7.5" stroke-linecap="round"/>
    <path d="M-38 -27C-28 -41 -12 -44.5 0 -44.5" fill="none" stroke="${sky}" stroke-width="2.4" stroke-linecap="round"/>
    ${cup(-1)}${cup(1)}
    <g fill="${coral}" opacity=".45"><ellipse cx="-25" cy="13" rx="6.5" ry="4.5"/><ellipse cx="25" cy="13" rx="6.5" ry="4.5"/></g>
    ${mood === 'calm' ? closed(-15) + closed(15) : eye(-15) + (mood === 'wink' ? closed(15) : eye(15))}
    <path d="M-4.5 7.5Q0 5.5 4.5 7.5Q3 11.5 0 11.5Q-3 11.5 -4.5 7.5Z" fill="${furDeep}"/>
    ${
      mood === 'calm'
        ? `<path d="M-9 19Q0 27 9 19" fill="none" stroke="${furDeep}" stroke-width="3" stroke-linecap="round"/>`
        : `<path d="M-14 17Q0 21 14 17Q12 33 0 33Q-12 33 -14 17Z" fill="#8E3A33"/><path d="M-7.5 29Q0 22.5 7.5 29Q4 33 0 33Q-4 33 -7.5 29Z" fill="${coral}"/><path d="M-11 18.3Q0 21 11 18.3L10 21.5Q0 23.5 -10 21.5Z" fill="${foam}"/>`
    }`
}
