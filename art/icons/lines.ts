/** A plain icon drawn with one pen, in a box of 24. */
export const line = (path: string, colour: string, width = 1.8, inside = '') =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>${inside}`

/**
 * Path data only, for a box of 24; it has no colour or width until something such as line draws
 * it.
 */
export const back = 'M15 4.5L7.5 12L15 19.5'
/**
 * Three strokes in one string: the shackle, the closed body and the keyhole.
 */
export const lock =
  'M7.5 10.5V8a4.5 4.5 0 0 1 9 0V10.5M6.5 10.5H17.5A2 2 0 0 1 19.5 12.5V18.5A2 2 0 0 1 17.5 20.5H6.5A2 2 0 0 1 4.5 18.5V12.5A2 2 0 0 1 6.5 10.5ZM12 14.5V16.5'
export const message =
  'M5.5 4.5H18.5A2.5 2.5 0 0 1 21 7V15A2.5 2.5 0 0 1 18.5 17.5H12.5L8 21V17.5H5.5A2.5 2.5 0 0 1 3 15V7A2.5 2.5 0 0 1 5.5 4.5Z'
