/*
 * Holds the icons of the help and feedback pages and a small island avatar. Two tables of drawings
 * are built at load by helpers that share one size, and the loops at the end add them to the
 * exported map under their own folders. The map is therefore complete only after those loops have
 * run.
 */
import { place } from '../geometry.ts'
import { line, message } from '../icons/lines.ts'
import { palmTree } from '../motifs/palm.ts'
import { coral, ink, lagoon, mist, palm, primary, sand, sun } from '../palette.ts'
import type { Pictures } from './picture.ts'

/**
 * Icons of 24 units come out at 144 pixels through the density of 6.
 */
const icon = (drawing: string) => ({ width: 24, height: 24, density: 6, draw: () => drawing })

/** A filled figure on a pale plate of its own colour. */
const plate = (colour: string, figure: string) =>
  icon(
    `<rect width="24" height="24" rx="7.5" fill="${colour}" opacity=".14"/><g fill="${colour}">${figure}</g>`,
  )

/**
 * The disc fills the whole box, and the magnifier over it is one path: an oval of two arcs, then
 * the handle as a second subpath.
 */
const question = (ground: string, colour: string) =>
  icon(
    `<circle cx="12" cy="12" r="12" fill="${ground}"/>${line('M16.3 11.7a4.3 4.8 0 1 0-8.6 0a4.3 4.8 0 1 0 8.6 0M13 14l3.6 3.4', colour, 1.9)}`,
  )

const grey = '#86909C'
/**
 * Strokes in ink at the default width of `line`; icons that need another colour or width call
 * `icon` themselves.
 */
const glyph = (path: string) => icon(line(path, ink))
/**
 * Two half arcs, because a single arc that ends where it starts draws nothing.
 */
const ring = 'M22 12a10 10 0 1 0-20 0a10 10 0 1 0 20 0'

/**
 * Figures on a plate inherit its colour from the surrounding group, so details such as the white
 * triangle of `playback` must set their own fill. In `feedback` the bubble is enlarged by 1.12 and
 * moved back by about 2 to stay in the box.
 */
const help = {
  account: plate(
    primary,
    '<circle cx="12" cy="8.8" r="3.3"/><path d="M5.8 17.6C5.8 11.6 18.2 11.6 18.2 17.6q0 1-1 1H6.8q-1 0-1-1Z"/>',
  ),
  playback: plate(
    coral,
    '<rect x="5" y="6.5" width="14" height="11" rx="2.8"/><path d="M10.5 9.6L14.6 12L10.5 14.4Z" fill="#fff"/>',
  ),
  publish: plate(palm, '<path d="M18.8 5.2L15.8 18.4L12 15.4L9.8 18V13.8L16 7.8L8.2 12.8L4.6 11Z"/>'),
  order: plate(
    '#F59E0B',
    `<rect x="6.3" y="5" width="11.4" height="14" rx="2.2"/>${line('M9.2 9h5.6M9.2 12h5.6M9.2 15h3', '#fff', 1.2)}`,
  ),
  search: icon(line('M18 10.5a7.5 7.5 0 1 0-15 0a7.5 7.5 0 1 0 15 0M16 16l5 5', grey, 2)),
  q_open: question(primary, '#fff'),
  q_idle: question('#E8F3FF', primary),
  chevron_up: icon(line('M5.5 15L12 8.5L18.5 15', primary, 2)),
  chevron_down: icon(line('M5.5 9L12 15.5L18.5 9', grey, 2)),
  chevron_right: icon(line('M9 5.5L15.5 12L9 18.5', primary, 2)),
  feedback: icon(
    `<path d="${message}" transform="translate(-2 -2.2) scale(1.12)" fill="${primary}"/>${line('M7 8h9M7 12h5', '#fff', 1.6)}
    <circle cx="19" cy="17" r="4.6" fill="${sun}" stroke="#E8F3FF" stroke-width=".9"/>${line('M17.1 17.1l1.4 1.4l2.4-2.8', '#fff', 1.2)}`,
  ),
}

/**
 * `other` calls `line` twice because its dots need a stroke of 2.4, while the ring keeps the
 * default; one path could not carry both.
 */
const feedback = {
  malfunction: glyph('M10.3 3.6a2 2 0 0 1 3.4 0L22 18a2 2 0 0 1-1.7 3H3.7A2 2 0 0 1 2 18ZM12 9v4.5M12 17v.1'),
  playback: glyph(`${ring}M10 8.2L16 12L10 15.8Z`),
  account: glyph('M16.5 7a4.5 4.5 0 1 0-9 0a4.5 4.5 0 1 0 9 0M3.5 21.5C3.5 12.5 20.5 12.5 20.5 21.5Z'),
  suggestion: glyph('M9 18V16.2C9 14.5 5 13.5 5 9a7 7 0 0 1 14 0C19 13.5 15 14.5 15 16.2V18ZM10 21.7h4'),
  other: icon(line(ring, ink) + line('M7.5 12h.01M12 12h.01M16.5 12h.01', ink, 2.4)),
  add: glyph(
    'M21.5 13V19a2 2 0 0 1-2 2H4.5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2H12M2.5 17L8 11.5L17 21M14 17.5L17 15L21.5 19M19 2v7M15.5 5.5h7',
  ),
}

/**
 * The sea starts at y 27 and the sand is painted over it, followed by the palm, which `place`
 * shrinks to 0.11 of its size.
 */
const island = `<path d="M0 0H40V40H0Z" fill="${mist}"/><circle cx="29" cy="13" r="5" fill="${sun}"/><path d="M0 27H40V40H0Z" fill="${lagoon}"/>
  <path d="M6 30Q19 20 33 30Z" fill="${sand}"/>${place(17, 27, palmTree(), { scale: 0.11 })}${line('M12 34h6M22 35h5', '#fff', 1)}`

/**
 * Typed as `Pictures` so that the loops below can add paths that are not written here.
 */
export const helpPictures: Pictures = {
  'assets/mine/profile/avatar_island.png': { width: 40, height: 40, density: 4, draw: () => island },
}
// `account` and `playback` occur in both tables. The separate folders and prefixes, `ic_` here and
// `icon_` below, keep one from replacing the other.
for (const [name, picture] of Object.entries(help)) helpPictures[`assets/mine/help/ic_${name}.png`] = picture
for (const [name, picture] of Object.entries(feedback))
  helpPictures[`assets/mine/feedback/icon_${name}.png`] = picture
