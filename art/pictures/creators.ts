/*
 * Prepares the icons of the creators' pages and an avatar for each sample account. Helpers wrap
 * finished strings in squares, round badges or tiles with a gradient, and the map assigns the
 * paths. All drawing happens while the module loads, so the glyphs and colours must be there by
 * then; `draw` merely returns the string.
 */
import { glyphs } from '../../studio/news/pictures/icons.ts'
import { place } from '../geometry.ts'
import { back, line } from '../icons/lines.ts'
import { coral, deep, glow, lagoon, mist, palm, palmLight, primary, sun } from '../palette.ts'
import type { Picture, Pictures } from './picture.ts'

/**
 * Covers the icons and avatars; the two navigation icons at the end of the map are written to
 * another folder.
 */
const folder = 'assets/home/selvora_hao'
const square = (side: number, drawing: string): Picture => ({
  width: side,
  height: side,
  draw: () => drawing,
})

/**
 * Runs from the top left towards the lower right. The fixed id `fade` allows one gradient in a
 * drawing, and the shapes that use it name it as `url(#fade)`.
 */
const fade = (from: string, to: string) =>
  `<linearGradient id="fade" x2=".6" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/**
 * Radius 11 plus half the stroke of 2 comes to 12, so the white rim just touches the edge of the
 * box.
 */
const badge = (mark: string) =>
  square(
    24,
    `<circle cx="12" cy="12" r="11" fill="${primary}" stroke="#fff" stroke-width="2"/>${line(mark, '#fff', 2.6)}`,
  )

/**
 * `drawing` is laid over the gradient and uses the coordinates of the 36-unit tile.
 */
const tile = (from: string, to: string, drawing: string) =>
  square(36, `${fade(from, to)}<rect width="36" height="36" rx="10" fill="url(#fade)"/>${drawing}`)

const flame =
  'M12.5 1C13.5 6.5 20.5 9 20.5 15A8.5 8 0 0 1 3.5 15C3.5 12 5 9.8 7 8.2C7.2 10 8 11.2 9 11.7C8.5 7.5 9.8 3.5 12.5 1Z'

/**
 * Avatars take these pairs in turn, so adding a pair recolours most of the accounts.
 */
const grounds: [from: string, to: string][] = [
  [lagoon, deep],
  [palmLight, palm],
  [sun, coral],
]

/** The mark of each sample account. */
const marks = {
  selvora_release: 'shield',
  island_weather: 'rain',
  island_traffic: 'train',
  island_health: 'pulse',
  tidewell_news: 'wave',
  island_education: 'cap',
  island_travel: 'palm',
  port_service: 'anchor',
  tide_radio: 'music',
  coast_evening: 'home',
  island_museum: 'museum',
  ocean_institute: 'fish',
  alan_camera: 'shell',
  lane_kitchen: 'bowl',
  ring_riders: 'run',
  surf_friends: 'sail',
  morning_tide: 'cup',
  weekend_reading: 'book',
}

/**
 * The colours follow the position in `marks`: `tidewell_news` has index 4, and 4 % 3 = 1 picks the
 * light and plain palm greens. An account inserted in the middle therefore shifts the colours of
 * those after it. A glyph of 24 units grows to 36 at scale 1.5, and the offset of 14 centres it in
 * 64. Each mark has to be a key of `glyphs`, which the `!` takes for granted.
 */
const avatar = (glyph: string, index: number) =>
  square(
    64,
    `${fade(...grounds[index % grounds.length]!)}<rect width="64" height="64" fill="url(#fade)"/>
    ${place(14, 14, line(glyphs[glyph]!, '#fff'), { scale: 1.5 })}`,
  )

/**
 * In the champagne ring the outer stroke reaches 28.6 + 0.85 = 29.45, just within the half width
 * of 29.5. It is painted after the white ring and covers the narrow band where they overlap.
 */
export const creatorPictures: Pictures = {
  [`${folder}/icon_chevron_blue.png`]: square(24, line('M9 5.5L15.5 12L9 18.5', primary, 2.2)),
  [`${folder}/icon_flame_white.png`]: square(24, `<path d="${flame}" fill="#fff"/>`),
  [`${folder}/icon_apply.png`]: tile(
    lagoon,
    primary,
    `<rect x="9" y="8" width="16" height="20" rx="3" fill="#fff"/>${line('M13 14H21M13 18.5H18', mist, 2)}
    <circle cx="24.5" cy="24.5" r="5.5" fill="${sun}"/>${line('M24.5 22V27M22 24.5H27', '#fff', 1.7)}`,
  ),
  [`${folder}/icon_recommend.png`]: tile(
    sun,
    coral,
    `<circle cx="16.5" cy="14" r="4.6" fill="#fff"/><path d="M8 27.5C8 18 25 18 25 27.5Z" fill="#fff"/>
    <path d="M27 7Q27.6 11.4 31.5 12Q27.6 12.6 27 17Q26.4 12.6 22.5 12Q26.4 11.4 27 7Z" fill="${glow}"/>`,
  ),
  [`${folder}/badge_verified.png`]: badge('M7.5 12.3L10.8 15.5L16.5 9'),
  [`${folder}/ring_champagne.png`]: square(
    59,
    `${fade('#F6E3BC', '#D5AE6E')}<circle cx="29.5" cy="29.5" r="27" fill="none" stroke="#fff" stroke-width="2.4"/>
    <circle cx="29.5" cy="29.5" r="28.6" fill="none" stroke="url(#fade)" stroke-width="1.7"/>`,
  ),
  ...Object.fromEntries(
    Object.entries(marks).map(([id, glyph], index) => [`${folder}/${id}.png`, avatar(glyph, index)]),
  ),
  'assets/images/selvora_hao/account/nav_back.png': square(24, line(back, '#fff', 2)),
  'assets/images/selvora_hao/account/nav_more.png': square(
    24,
    line('M4.5 12h.01M12 12h.01M19.5 12h.01', '#fff', 3.6),
  ),
}
