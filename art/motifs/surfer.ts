/*
 * Draws the surfing figure as one SVG string, layer upon layer, with the limbs, the head and the
 * placing left to helpers.
 */
import { place } from '../geometry.ts'
import { coral, face, fur, furDeep, sun } from '../palette.ts'
import { limb } from './limb.ts'
import { monkeyHead } from './monkey.ts'

/** The monkey on its board; the board's middle lies on the origin, about 170 wide. */
export function surfer() {
  // Order is depth here. The darker limbs come before the body, so that its ellipse hides the ends
  // where they join it, and the lighter arm, the hands and the head are laid over it afterwards.
  return `
    <path d="M-84 3C-60 -9 50 -11 92 -6C60 14 -50 18 -84 3Z" fill="${sun}"/>
    <path d="M-84 3C-50 18 60 14 92 -6C70 2 -40 10 -84 3Z" fill="${coral}"/>
    ${limb('M-20 -52C-58 -40 -66 -66 -56 -82C-50 -92 -38 -86 -42 -78', 6.5, furDeep)}
    ${limb('M8 -46C26 -42 34 -30 32 -11', 14, furDeep)}${limb('M32 -9H43', 10, face)}
    ${limb('M16 -76C36 -74 50 -86 60 -100', 11, furDeep)}
    ${limb('M-10 -44C-32 -40 -38 -26 -34 -9', 15)}${limb('M-34 -7H-23', 10, face)}
    <ellipse cx="-2" cy="-62" rx="23" ry="28" fill="${fur}" transform="rotate(12 -2 -62)"/>
    <ellipse cx="4" cy="-60" rx="14" ry="19" fill="${face}" transform="rotate(12 4 -60)"/>
    ${limb('M-16 -78C-34 -74 -46 -62 -64 -66', 11.5)}
    <circle cx="-67" cy="-67" r="7" fill="${face}"/><circle cx="62" cy="-103" r="7" fill="${face}"/>
    ${place(4, -112, monkeyHead(), { scale: 0.78, turn: 6 })}`
}
