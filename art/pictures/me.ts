/*
 * Holds the icons of the user's own pages in one table and derives their file paths from its keys,
 * so favorite becomes assets/mine/icon_favorite.png. The factories above the table differ in
 * plate, size and stroke, and most of them end in the same square Picture. Icon drawings are
 * strings finished as the module loads; the bridge header is handed over as a function.
 */
import { back, line, message } from '../icons/lines.ts'
import { coral, glow, palm, palmLight, primary, sky, sun } from '../palette.ts'
import { headerBridge } from '../scenes/header-bridge.ts'
import type { Picture, Pictures } from './picture.ts'

/**
 * The names take their colours by position, so the two lists must keep the same order.
 */
const [dark, grey, white, violet] = ['#26344d', '#8d98a7', '#fff', '#8B6CF0']

/**
 * The side is both the grid of the drawing and the size of the picture: 24 gives 96 dots at this
 * density, 16 gives 64.
 */
const square = (side: number, drawing: string): Picture => ({
  width: side,
  height: side,
  density: 4,
  draw: () => drawing,
})
/**
 * A full circle takes two half arcs, because SVG draws nothing for an arc that ends where it
 * starts. With 12, 12 and 9.3 the path starts at 2.7, 12, runs 18.6 to the right and comes back.
 * It is closed, so more path data can follow it in the same string.
 */
const ring = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`
/**
 * One call can fill several subpaths, as in tile_circle, where a head and its shoulders share a
 * colour.
 */
const solid = (path: string, colour: string) => `<path d="${path}" fill="${colour}"/>`

/** A dark outline with one stroke in colour. */
const twoTone = (outline: string, accent: string, colour = primary) =>
  square(24, line(outline, dark, 1.6) + line(accent, colour, 1.7))

/**
 * The density must follow the spread, or the 4 from square would win. With 3, a tile is 156 dots
 * wide.
 */
const tile = (ground: string, drawing: string) => ({
  ...square(52, `<rect width="52" height="52" rx="16" fill="${ground}"/>${drawing}`),
  density: 3,
})

/**
 * The glyph is drawn on the plate's own 32 by 32 grid, not on the 24 of the plain icons.
 */
const badge = (ground: string, glyph: string) =>
  square(32, `<rect width="32" height="32" rx="8" fill="${ground}"/>${line(glyph, white, 2)}`)

const noticeSwitch = (on: boolean): Picture => ({
  width: 40,
  height: 22,
  // The knob keeps 2 units of track around it: at 29 its right edge is 38 of 40, at 11 its left
  // edge is 2. Both states come from this one string, so they can't drift apart in shape.
  draw: () =>
    `<rect width="40" height="22" rx="11" fill="${on ? '#1677ff' : '#cfd5df'}"/><circle cx="${on ? 29 : 11}" cy="11" r="9" fill="#fff"/>`,
})

/**
 * Keys end up in file names, so renaming one moves its picture. The star in points is filled by
 * replacing the text fill="none" in what line returns; if line wrote it differently, replace would
 * change nothing and the star would stay an outline. Strokes a tenth of a unit long, such as M12
 * 7.6V7.7, make the dots of the help and about signs.
 */
const icons = {
  favorite: twoTone(
    'M12 2.6L15 8.5L21.6 9.5L16.8 14.2L17.9 20.8L12 17.7L6.1 20.8L7.2 14.2L2.4 9.5L9 8.5Z',
    'M10 13Q12 14.8 14 13',
    sun,
  ),
  history: twoTone(ring(12, 12, 9.3), 'M12 7V12.4L15.6 14.4'),
  follow: twoTone(
    `${ring(10.5, 7.3, 4.5)}M13.5 21H3C3 16.8 6.2 14.6 10.5 14.6Q12.2 14.6 13.5 15`,
    'M18.5 14.5V20.5M15.5 17.5H21.5',
    palm,
  ),
  comment: twoTone(message, 'M8 9.2H16M8 12.8H13'),
  like: twoTone(
    'M12 20.6C5.5 16.6 2.5 13 2.5 9A5 5 0 0 1 12 6.6A5 5 0 0 1 21.5 9C21.5 13 18.5 16.6 12 20.6Z',
    'M16.2 7.4Q18 7.6 18.2 9.6',
    coral,
  ),
  help: twoTone(ring(12, 12, 9.3), 'M9.3 9.6A2.7 2.7 0 1 1 13.2 12Q12 12.6 12 13.8M12 16.8V16.9'),
  feedback: twoTone(
    'M12.5 3.5H6A2.5 2.5 0 0 0 3.5 6V18A2.5 2.5 0 0 0 6 20.5H18A2.5 2.5 0 0 0 20.5 18V11.5',
    'M20 4L12 12M8 16.2H15',
  ),
  about: twoTone(ring(12, 12, 9.3), 'M12 11V16.6M12 7.6V7.7'),
  account: square(24, line(`${ring(12, 7.5, 4.5)}M4 21C4 12.5 20 12.5 20 21Z`, grey)),
  points: square(
    24,
    solid(ring(12, 12, 11.5), '#F59A2F') +
      solid(ring(12, 12, 8.8), sun) +
      line(
        'M12 7L13.5 10.1L16.9 10.6L14.4 13L15 16.4L12 14.8L9 16.4L9.6 13L7.1 10.6L10.5 10.1Z',
        white,
        1,
      ).replace('fill="none"', 'fill="#fff"'),
  ),
  selvora_pending: badge('#12a150', `${ring(16, 16, 8)}M16 11.8V16.4L19 18`),
  selvora_opened: badge(
    '#1677ff',
    'M16 7.5L23.5 10V16C23.5 20.5 20 23.3 16 25C12 23.3 8.5 20.5 8.5 16V10ZM12.8 16L15.2 18.4L19.4 13.8',
  ),
  tile_reservation: tile(
    '#E8F2FF',
    `<rect x="13" y="15" width="26" height="24" rx="5" fill="${primary}"/>${solid('M13 22V20A5 5 0 0 1 18 15H34A5 5 0 0 1 39 20V22Z', sky)}
    ${line('M20 13V17.5M32 13V17.5', primary, 2.6)}${line('M21 30L24.7 33.5L31.5 26.8', white, 2.6)}`,
  ),
  tile_circle: tile(
    '#F1EDFF',
    `${solid(`${ring(33, 21, 4.6)}M27 37V28.5C34 25.5 42 28.5 42 35A2 2 0 0 1 40 37Z`, '#C3B3FA')}
    ${solid(`${ring(22, 19.5, 6)}M13 39A2 2 0 0 1 11 37C11 24.5 33 24.5 33 37A2 2 0 0 1 31 39Z`, violet)}`,
  ),
  tile_snapshot: tile(
    '#E5F8EF',
    `${solid('M16 17.5H19L21.5 13.5H30.5L33 17.5H36A4.5 4.5 0 0 1 40.5 22V33.5A4.5 4.5 0 0 1 36 38H16A4.5 4.5 0 0 1 11.5 33.5V22A4.5 4.5 0 0 1 16 17.5Z', palm)}
    ${solid(ring(26, 27.3, 6.6), white)}${solid(ring(26, 27.3, 3.8), palmLight)}${solid(ring(36, 22, 1.4), glow)}`,
  ),
  tile_report: tile(
    '#FFF0E8',
    `${line('M19.5 31L21.5 38', sun, 4.5)}${solid('M16 20.5H21L31.5 14A1.6 1.6 0 0 1 34 15.4V36.6A1.6 1.6 0 0 1 31.5 38L21 31.5H16A5.5 5.5 0 0 1 16 20.5Z', coral)}
    ${line('M38 26H41.5M37.5 20.5L40 18.5M37.5 31.5L40 33.5', sun, 2.2)}`,
  ),
}

/** The Me tab, the profile and the settings. */
export const mePictures: Pictures = {
  ...Object.fromEntries(Object.entries(icons).map(([name, icon]) => [`assets/mine/icon_${name}.png`, icon])),
  'assets/mine/header_bridge.jpg': { width: 375, height: 250, draw: headerBridge },
  'assets/mine/notification_switch_on.svg': noticeSwitch(true),
  'assets/mine/notification_switch_off.svg': noticeSwitch(false),
  'assets/mine/profile/icon_back.png': square(24, line(back, '#1d2129')),
  'assets/mine/profile/icon_chevron.png': square(16, line('M6 3L11 8L6 13', '#a9b1bf', 1.5)),
}
