/*
 * Builds the assistant's icons from a few string helpers: boxes, discs and filled shapes are
 * joined into a `square`, and `tile` adds a rounded, clipped ground. Parts are listed from back to
 * front, since SVG paints later elements over earlier ones. The table of icons is made at load and
 * its keys are then turned into paths.
 */
import { back, line } from '../icons/lines.ts'
import { coral, deep, foam, fur, glow, lagoon, mist, palm, primary, sand, sky, sun } from '../palette.ts'
import type { Picture, Pictures } from './picture.ts'

const dark = '#2C333A'
const grey = '#5C6B7A'
/**
 * Stays within x 3 to 12, which leaves the right half free for the cross or the sound waves
 * appended to it.
 */
const speaker = 'M3 9.5V14.5H6.5L12 19.5V4.5L6.5 9.5Z'
/**
 * The rear sheet is an open line that stops at (17, 15.5), where the front sheet would hide it;
 * the front one is closed.
 */
const sheets =
  'M8.5 7V5A2 2 0 0 1 10.5 3H19A2 2 0 0 1 21 5V13.5A2 2 0 0 1 19 15.5H17M5 7.5H14.5A2 2 0 0 1 16.5 9.5V19A2 2 0 0 1 14.5 21H5A2 2 0 0 1 3 19V9.5A2 2 0 0 1 5 7.5Z'
const again = 'M20.3 14A8.5 8.5 0 1 1 18.6 6.6L20.5 8.8M20.8 3.8V9H15.6'

const box = (x: number, y: number, width: number, height: number, radius: number, fill: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`
const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`
const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`

/**
 * Keeps the parts as given and joins them when drawn; their order is the order of painting.
 */
const square = (side: number, ...parts: string[]): Picture => ({
  width: side,
  height: side,
  draw: () => parts.join(''),
})

/**
 * The clip rounds the corners with radius 10, so the visible ground can be a plain square and
 * scenery may run past the edge. A clip path uses the geometry of its box and ignores the fill.
 * The id is the same for each tile, as is the clip shape.
 */
const tile = (ground: string, ...parts: string[]) =>
  square(
    36,
    `<clipPath id="tile">${box(0, 0, 36, 36, 10, ground)}</clipPath>`,
    `<g clip-path="url(#tile)">${box(0, 0, 36, 36, 0, ground)}${parts.join('')}</g>`,
  )

/** In a box of 24. */
const suitcase = (colour: string, straps: string) =>
  line('M9 6V2.5H15V6', deep, 1.6) +
  disc(8, 21.6, 1.6, deep) +
  disc(16, 21.6, 1.6, deep) +
  box(4, 6, 16, 15, 3.2, colour) +
  line('M9 10V17M15 10V17', straps, 1.6)

/**
 * The suitcase is drawn for a box of 24, so its tile shifts it by 6 to centre it across 36. Its
 * wheels are painted before the case, which hides their tops. The hotel's four windows come from
 * two rows and two columns, starting at (11.5, 11).
 */
const icons = {
  nav_back: square(24, line(back, dark, 2)),
  nav_speak_off: square(24, line(`${speaker}M16.5 9.5L21.5 14.5M21.5 9.5L16.5 14.5`, dark)),
  action_speak: square(
    24,
    line(`${speaker}M15.5 9A4.2 4.2 0 0 1 15.5 15M18.5 6A8.4 8.4 0 0 1 18.5 18`, grey),
  ),
  action_copy: square(24, line(sheets, grey)),
  action_refresh: square(24, line(again, grey)),
  send_idle: square(
    38,
    disc(19, 19, 19, '#DCE6F3'),
    line('M19 27V11.5M12.5 18L19 11.5L25.5 18', '#fff', 2.2),
  ),
  'island-tile': tile(
    '#DDF0FF',
    disc(28, 9, 3.6, sun),
    shape('M5 28Q17 17 31 28Z', glow),
    line('M18 24Q18.5 17 16 12', fur, 2),
    shape(
      'M16 12Q9 8 6.5 15Q11 12 16 12Q10 14 11.5 19.5Q13 15 16 12Q21 13.5 23.5 18Q25 10 16 12Q18 9 23 8.5Q17 4 16 12Q14 5 9.5 7Q14 9 16 12Z',
      palm,
    ),
    shape('M0 27Q4.5 25 9 27T18 27T27 27T36 27V36H0Z', lagoon),
    line('M7 31.5H12M21 32H28', foam, 1.2),
  ),
  'luggage-tile': tile(sand, `<g transform="translate(6 5.5)">${suitcase(coral, sand)}</g>`),
  'hotel-tile': tile(
    '#DCF6EA',
    box(21, 16, 9, 14, 1.5, sky),
    box(8, 7, 16, 23, 2, primary),
    ...[11, 16].flatMap((y) => [11.5, 17.5].map((x) => box(x, y, 3, 3, 0.7, foam))),
    box(13.5, 23, 5, 7, 1, glow),
    line('M5.5 30H31.5', palm, 1.8),
  ),
  weather: square(
    24,
    disc(15.5, 8.5, 6.5, sun),
    shape('M6 21A5 5 0 0 1 5.4 11A6.2 6.2 0 0 1 17 12.6A4.2 4.2 0 0 1 17 21Z', sky),
    line('M8 11.6A3.4 3.4 0 0 1 11.5 10', mist, 1.2),
  ),
  'luggage-shortcut': square(24, suitcase(lagoon, foam)),
  signpost: square(
    24,
    box(10.8, 1, 2.4, 22, 1.2, fur),
    shape('M5 3.5H19L22.5 6.75L19 10H5Z', palm),
    shape('M19 11.5H5L1.5 14.75L5 18H19Z', sun),
  ),
}

/**
 * Keys go into the file name unchanged, hyphens and underscores included, so renaming one changes
 * the path.
 */
export const assistantPictures: Pictures = Object.fromEntries(
  Object.entries(icons).map(([name, picture]) => [`assets/images/lumio/icons/${name}.png`, picture]),
)
