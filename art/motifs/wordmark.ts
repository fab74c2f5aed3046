import { n } from '../geometry.ts'
import { mark } from './mark.ts'

/** The product's name in letters of its own; each starts on the baseline and says how wide it is. */
const letters: [path: string, width: number][] = [
  ['M0 -20.5Q4 -26 9 -22.8T17 -25M9.5 -22.5V0', 20],
  ['M0 -14V0', 7.5],
  ['M15 -25V0M15 -7.5A7.5 7.5 0 1 1 0 -7.5A7.5 7.5 0 1 1 15 -7.5', 22.5],
  ['M0 -7.5H15A7.5 7.5 0 1 0 12.5 -2', 21.5],
  ['M0 -15V-6A5.5 5.5 0 0 0 11 -6V-12M11 -6A5.5 5.5 0 0 0 22 -6V-15', 29.5],
  ['M0 -7.5H15A7.5 7.5 0 1 0 12.5 -2', 23],
  ['M0 -25V0', 8.5],
  ['M0 -25V0', 4],
]

/** 116 × 34: mark and name. `moment` sends the rings out one after the other. */
export function brand(colour: string, near: string, far: string, moment = 0.25) {
  let x = 0
  const name = letters.map(([path, width]) => {
    const letter = `<path d="${path}" transform="translate(${n(x)} 0)"/>`
    x += width
    return letter
  })
  const pulse = (late: number) => 0.55 + 0.45 * Math.sin((moment - late) * Math.PI * 2)
  const ring = (hex: string, late: number) =>
    `${hex}${Math.round(255 * Math.min(1, pulse(late) + 0.1))
      .toString(16)
      .padStart(2, '0')}`
  return `
    <g transform="translate(1 2.5) scale(.145)">${mark(colour, ring(near, 0), ring(far, 0.16))}</g>
    <g transform="translate(36.5 24.5) scale(.58)" fill="none" stroke="${colour}" stroke-width="4.2" stroke-linecap="round" stroke-linejoin="round">${name.join('')}<circle cx="20" cy="-20" r="2.6" fill="${near}" stroke="none"/></g>`
}
