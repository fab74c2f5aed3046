import { fur } from '../palette.ts'

/** Arms, legs and tails: one thick round line each. */
export const limb = (path: string, width: number, colour = fur) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`
