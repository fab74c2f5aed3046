/*
 * Draws the assistant as a still portrait and in two movements, as markup without an svg root. The
 * torso is one shared string, and each pose adds its own head and limbs around it. The movements
 * are driven by moment: one unit is a full cycle, 0 and 1 give the same pose, and a caller
 * animates by passing rising values.
 */
import { n, place } from '../geometry.ts'
import { limb } from '../motifs/limb.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { deep, face, foam, fur, furDeep, lagoon, mist, primary } from '../palette.ts'

/**
 * Goes between -1 and 1 once per unit and reaches 1 at a quarter; late delays it by that part of a
 * cycle.
 */
const swing = (moment: number, late = 0) => Math.sin((moment - late) * Math.PI * 2)

const body = `
  <path d="M-25 0C-25 -28 -18 -44 0 -44C18 -44 25 -28 25 0C25 18 14 24 0 24C-14 24 -25 18 -25 0Z" fill="${fur}"/>
  <path d="M-25 -6C-25 -30 -17 -44 0 -44C17 -44 25 -30 25 -6C18 0 -18 0 -25 -6Z" fill="${primary}"/><path d="M-9 -43L0 -28L9 -43Z" fill="${foam}"/>`

/** 36 × 36: the assistant's portrait. */
export const portrait = () => `
  <defs><linearGradient id="field" x2="0" y2="1"><stop stop-color="#E2F3FF"/><stop offset="1" stop-color="#9ED3FF"/></linearGradient><clipPath id="round"><circle cx="18" cy="18" r="18"/></clipPath></defs>
  <circle cx="18" cy="18" r="18" fill="url(#field)"/><g clip-path="url(#round)">${place(18, 40, body, { scale: 0.36 })}${place(18, 18.5, monkeyHead(), { scale: 0.27 })}</g>`

/** 60 × 82: the assistant greets from the edge of a page. */
export function greeting(moment: number) {
  // Doubling moment gives two waves of 16 degrees to each side per cycle; the factor has to stay
  // whole or the arm jumps when the cycle restarts.
  const wave = swing(moment * 2) * 16
  // The raised arm is drawn from its shoulder at 0, so its turn pivots there. The bob of 1.2
  // belongs to the position, outside the scale of 0.5.
  return place(
    29,
    60 + swing(moment) * 1.2,
    `${limb('M-18 14C-44 16 -48 -2 -38 -10', 7, furDeep)}${limb('M-11 18V34', 15)}${limb('M11 18V34', 15, furDeep)}${limb('M-16 37H-9', 10, face)}${limb('M9 37H17', 10, face)}
    ${limb('M-18 -28C-32 -20 -36 -8 -30 4', 11)}<circle cx="-29" cy="6" r="7" fill="${face}"/>
    ${body}${place(18, -28, `${limb('M0 0C14 -4 22 -14 26 -28', 11, furDeep)}<circle cx="27" cy="-32" r="7.5" fill="${face}"/>`, { turn: wave })}
    ${place(-2, -74, monkeyHead(), { scale: 0.76, turn: -3 + swing(moment) * 3 })}`,
    { scale: 0.5 },
  )
}

/** 108 × 108: the assistant thinks; its idea grows beside it. */
export function thinking(moment: number) {
  const dots = [0, 1, 2].map((i) => {
    // Negative halves are cut to 0, so a dot rests for half the cycle; each starts 0.14 of a cycle
    // after the one before it.
    const up = Math.max(0, swing(moment, i * 0.14))
    return `<circle cx="${76 + i * 8}" cy="${n(22 - up * 3.5)}" r="${n(2.5 + up * 0.5)}" fill="${[lagoon, primary, deep][i]}"/>`
  })
  // The arm at the chin comes last so that it lies over the head and torso.
  return `
    <circle cx="66" cy="44" r="2.6" fill="${mist}"/><circle cx="71" cy="36.5" r="4" fill="${mist}"/>
    <path d="M68 12H100A7 7 0 0 1 107 19V25A7 7 0 0 1 100 32H68A7 7 0 0 1 61 25V19A7 7 0 0 1 68 12Z" fill="#fff" stroke="${mist}" stroke-width="1.5"/>${dots.join('')}
    ${limb('M36 92C18 92 16 101 27 102', 11, furDeep)}${limb('M54 92C72 92 74 101 63 102', 11, furDeep)}
    ${place(45, 90, `${limb('M-20 -26C-38 -20 -38 2 -21 6', 12)}${body}`, { scale: 0.66 })}
    ${limb('M24 102H17', 8, face)}${limb('M66 102H73', 8, face)}
    ${place(44, 49 + swing(moment) * 1, monkeyHead('wink'), { scale: 0.62, turn: 7 + swing(moment) * 2 })}
    ${limb('M58 68C69 72 70 82 59 81', 8, furDeep)}${limb('M59 81L55 76', 8, furDeep)}<circle cx="54" cy="75" r="5.2" fill="${face}"/>`
}
