/*
 * Draws the icons and avatars of the live room. A viewer is a short list of choices; portrait
 * looks up the hair and the accessory by name and stacks the layers into one 40 by 40 drawing. The
 * loops at the end add the icons and the numbered avatars to the exported table as the module
 * loads.
 */
import { line } from '../icons/lines.ts'
import {
  coral,
  deep,
  face,
  fur,
  furDeep,
  glow,
  ink,
  lagoon,
  mist,
  palm,
  palmDeep,
  primary,
  sand,
  sky,
  sun,
} from '../palette.ts'
import type { Pictures } from './picture.ts'

/**
 * Shared by the plain filled icon and both glossy hearts, so a change here reaches all three.
 */
const heart =
  'M12 21.5C6 17.6 2 13.7 2 8.9A5.4 5.4 0 0 1 7.4 3.4C9.3 3.4 11 4.4 12 5.9C13 4.4 14.7 3.4 16.6 3.4A5.4 5.4 0 0 1 22 8.9C22 13.7 18 17.6 12 21.5Z'
const ring = 'M12 2.5a9.5 9.5 0 1 0 0 19a9.5 9.5 0 0 0 0-19Z'
/**
 * Returns one string, so the circles can go straight into a template or be added to another
 * drawing. A single place with a large radius also serves as a plate, as in verified_blue.
 */
const dots = (colour: string, radius: number, ...places: [number, number][]) =>
  places.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`).join('')

const icons = {
  back_white: line('M15 4.5L7.5 12L15 19.5', '#fff', 2.1),
  more_white: dots('#fff', 1.9, [4.5, 12], [12, 12], [19.5, 12]),
  plus_white: line('M12 4V20M4 12H20', '#fff', 3.2),
  verified_blue: dots('#1677FF', 11.5, [12, 12]) + line('M7 12.4L10.5 15.8L17 8.8', '#fff', 2.6),
  smile_gray: line(
    `${ring}M7.8 14.2a4.7 4.7 0 0 0 8.4 0`,
    '#6B7280',
    1.7,
    dots('#6B7280', 1.3, [8.7, 9.6], [15.3, 9.6]),
  ),
  info_gray: line(`${ring}M12 11.2V16.5`, '#9AA3AF', 1.9, dots('#9AA3AF', 1.3, [12, 7.6])),
  share_dark: line(
    'M13.5 3.8L21.7 11.5L13.5 19.2V14.8C8.8 14.8 5.5 16.2 2.5 20C3.1 13.4 6.8 8.9 13.5 8.2Z',
    '#1F2933',
    1.7,
  ),
  heart_filled: `<path d="${heart}" fill="#FF4D5E"/>`,
}

const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`
/**
 * Spans x 10.5 to 29.5, a little wider than the face at 11 to 29, so no skin shows beside it.
 */
const fringe = 'M10.5 19C9 6 31 6 29.5 19C27 17 24.5 15 23.5 13C20 16 14 16.5 10.5 19Z'
const cropped = 'M10.8 18C8.5 5 31.5 5 29.2 18L27.5 14Q20 15 12.5 14Z'

/** What lies behind a head, and what over it. */
const hairs = {
  // Each style returns a pair, first what goes behind the head, then what goes over it. An empty
  // string keeps the pair complete where nothing lies behind.
  short: (colour: string) => ['', shape(cropped, colour)],
  // The back part reaches down to y 33; the shirt is painted after it, so the hair falls behind
  // the shoulders.
  long: (colour: string) => [shape('M9 18C9 5 31 5 31 18L32 33H8Z', colour), shape(fringe, colour)],
  bob: (colour: string) => [
    shape('M8.5 19C8 4.5 32 4.5 31.5 19Q33 28 27 28H13Q7 28 8.5 19Z', colour),
    shape(fringe, colour),
  ],
  // The knot covers y 3 to 11 and the face starts at 9.7, so the face hides its lower edge.
  bun: (colour: string) => [dots(colour, 4, [20, 7]), shape(fringe, colour)],
  buns: (colour: string) => [dots(colour, 4, [10.5, 10.5], [29.5, 10.5]), shape(fringe, colour)],
  // Neighbouring circles lie less than 8 apart, twice the radius, so the five curls overlap into
  // one band.
  curls: (colour: string) => ['', dots(colour, 4, [12, 14], [15.5, 10.5], [20.5, 9.5], [25, 11], [28, 14.5])],
}

/**
 * These go on last, over the hair. The entry nothing is an empty string, so a viewer without an
 * accessory needs no special case.
 */
const wears = {
  nothing: '',
  glasses: `<path d="M19 20h2M13 20a3 3 0 1 0 6 0a3 3 0 1 0-6 0M21 20a3 3 0 1 0 6 0a3 3 0 1 0-6 0" fill="none" stroke="${ink}" stroke-width=".9"/>`,
  shades: shape('M12.5 18H27.5V20.5a3.2 3 0 0 1-6.5 0V19.5H19V20.5a3.2 3 0 0 1-6.5 0Z', ink),
  hat: shape('M3.5 16.5L20 4L36.5 16.5Q20 13.5 3.5 16.5Z', sun),
  cap: shape('M10.3 15C10 4 30 4 29.7 15Z', coral) + shape('M18 13.6H34a1.3 1.3 0 0 1 0 2.6H18Z', coral),
  flower: dots(coral, 1.7, [28, 10.5], [30, 12.5], [28, 14.5], [26, 12.5]) + dots(sun, 1.2, [28, 12.5]),
}

/**
 * The hair and wear names are tied to the keys of their tables, so a misspelt one fails the type
 * check. The three colours are plain strings, and swapping them would go unnoticed.
 */
type Viewer = [
  ground: string,
  shirt: string,
  hair: keyof typeof hairs,
  colour: string,
  wear: keyof typeof wears,
]

/**
 * The position decides the file name, so a row inserted in the middle would give every later face
 * another number.
 */
const viewers: Viewer[] = [
  [mist, primary, 'short', ink, 'glasses'],
  [glow, coral, 'long', furDeep, 'flower'],
  ['#C9F0DD', palmDeep, 'short', ink, 'hat'],
  ['#FFD6CB', lagoon, 'buns', ink, 'nothing'],
  [sky, sun, 'curls', furDeep, 'shades'],
  [mist, palm, 'bun', '#8E9BB0', 'glasses'],
  [sand, deep, 'short', fur, 'cap'],
  ['#C9F0DD', sun, 'bob', ink, 'nothing'],
  ['#FFD6CB', ink, 'curls', ink, 'nothing'],
  [sky, '#fff', 'long', ink, 'shades'],
  [glow, primary, 'bob', fur, 'glasses'],
]

function portrait([ground, shirt, hair, colour, wear]: Viewer) {
  const [behind, over] = hairs[hair](colour)
  // The order is the depth: ground, back hair, shirt, neck, face, cheeks, eyes, mouth, front hair,
  // accessory. The neck starts at y 27 and the face ends at 29.3, so the chin covers the join.
  return `<rect width="40" height="40" fill="${ground}"/>${behind}
    ${shape('M6 41C6 28 34 28 34 41Z', shirt)}${shape('M17 27H23V31.5a3 2.5 0 0 1-6 0Z', '#F2BF94')}
    <ellipse cx="20" cy="19.5" rx="9" ry="9.8" fill="${face}"/>
    ${dots('#FFB9A0', 1.5, [14.3, 23.5], [25.7, 23.5])}${dots(ink, 1.05, [16.2, 20], [23.8, 20])}
    ${line('M17.7 24.3Q20 26.3 22.3 24.3', furDeep, 1)}${over}${wears[wear]}`
}

/** A microphone on the air. */
const broadcaster = () => `<rect width="40" height="40" fill="${primary}"/>
  ${shape('M0 32Q10 27 20 32T40 32V40H0Z', deep)}<rect x="16" y="8.5" width="8" height="14" rx="4" fill="#fff"/>
  ${line('M13 19a7 7 0 0 0 14 0M20 26V30', '#fff', 1.8)}${line('M9.5 11.5a10 10 0 0 0 0 8M30.5 11.5a10 10 0 0 1 0 8', sun, 1.8)}`

/**
 * The short arc at the upper left is the shine, in white at 70 percent, since b3 is 179 of 255.
 */
const glossyHeart = (colour: string) =>
  shape(heart, colour) + line('M5.2 8.8A2.6 2.6 0 0 1 7.6 6.4', '#ffffffb3', 1.5)

const square = (side: number, drawing: string) => ({ width: side, height: side, draw: () => drawing })

export const roomPictures: Pictures = {
  'assets/live/room/avatars/account_avatar.png': square(40, broadcaster()),
  'assets/zan/1.png': square(24, glossyHeart('#FF4D5E')),
  'assets/zan/2.png': square(24, glossyHeart(sun)),
}
for (const [name, drawing] of Object.entries(icons)) {
  roomPictures[`assets/live/room/icons/svg/${name}.svg`] = square(24, drawing)
}
for (const [i, viewer] of viewers.entries()) {
  // Numbers start at 1 and are padded to two digits: index 0 gives chat_avatar_01 and index 10
  // gives chat_avatar_11.
  roomPictures[`assets/live/room/avatars/chat_avatar_${String(i + 1).padStart(2, '0')}.png`] = square(
    40,
    portrait(viewer),
  )
}
