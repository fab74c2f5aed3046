/*
 * Collects the still pictures for the application and studio pages. Small helpers turn a finished
 * string, a stroked path or the name of a news scene into a `Picture`, and the map at the end
 * gives each its path. Icons and emblems are composed once as the module loads, whereas the covers
 * call `drawPicture` each time they are drawn.
 */
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { line } from '../icons/lines.ts'
import { coral, deep, face, foam, glow, ink, lagoon, mist, primary, sand, sun } from '../palette.ts'
import type { Picture, Pictures } from './picture.ts'

const blue = '#1677FF'
const grey = '#667085'

/**
 * Takes markup that already exists, so the constants used in `drawing` must be declared above the
 * map that calls this.
 */
const square = (side: number, drawing: string): Picture => ({
  width: side,
  height: side,
  draw: () => drawing,
})
/**
 * Blue at width 1.8 is the usual look; the chevron and the three dots pass grey and a heavier
 * stroke instead.
 */
const icon = (path: string, colour = blue, width = 1.8) => square(24, line(path, colour, width))
/**
 * Density 1 keeps the cover at 240 by 240 pixels.
 */
const cover = (scene: string): Picture => ({
  width: 240,
  height: 240,
  density: 1,
  // The `!` only quiets the type checker. A scene name unknown to `drawPicture` is not caught
  // here, so check the name when adding a cover.
  draw: () => drawPicture(scene, 'works', 240, 240)!,
})

/**
 * Three rows of two windows, row by row: (14, 14), (21, 14), (14, 20) and so on. `flatMap` keeps
 * the six strings in one flat array, ready for `join`.
 */
const windows = [14, 20, 26].flatMap((y) =>
  [14, 21].map((x) => `<rect x="${x}" y="${y}" width="4" height="3.4" rx="1" fill="${foam}"/>`),
)

/**
 * The lower block is painted first, so the tall one covers its left edge between x 26 and 29. The
 * ground bar comes last and hides the feet of both, which end at y 38.
 */
const organisation = `<rect width="48" height="48" rx="11" fill="#E8F3FF"/>
  <rect x="26" y="19" width="12.5" height="19" rx="2" fill="${lagoon}"/>
  <path d="M31.5 24.5h4M31.5 29h4" stroke="${mist}" stroke-width="2" stroke-linecap="round"/>
  <rect x="10" y="9.5" width="19" height="28.5" rx="2.5" fill="${primary}"/>${windows.join('')}
  <path d="M17 38v-3.5a2.5 2.5 0 0 1 5 0V38Z" fill="${sun}"/>
  <rect x="7.5" y="37" width="33" height="2.4" rx="1.2" fill="${deep}"/>`

/**
 * Shoulders, neck, face and hair are stacked in that order, and the star's disc goes over the
 * shoulder at the lower right.
 */
const talent = `<rect width="48" height="48" rx="11" fill="${sand}"/>
  <path d="M9.5 38c0-13 26-13 26 0a1.5 1.5 0 0 1-1.5 1.5H11A1.5 1.5 0 0 1 9.5 38Z" fill="${coral}"/>
  <path d="M19.5 25h6v4a3 3 0 0 1-6 0Z" fill="#F5BE92"/>
  <circle cx="22.5" cy="19" r="7.5" fill="${face}"/>
  <path d="M14.6 19.5c-1.5-13 17.5-13 15.8 0-1.5-1-2.8-2.8-3.3-4.5-3 2.8-8.5 3-12.5 4.5Z" fill="${ink}"/>
  <path d="M20.3 22.3q2.2 1.9 4.4 0" fill="none" stroke="${coral}" stroke-width="1.1" stroke-linecap="round"/>
  <circle cx="35.5" cy="32.5" r="7" fill="${sun}" stroke="${glow}" stroke-width="1.5"/>
  <path d="m35.5 28.5 1.2 2.6 2.8.3-2.1 1.9.6 2.8-2.5-1.4-2.5 1.4.6-2.8-2.1-1.9 2.8-.3Z" fill="#fff"/>`

/**
 * A closed outline to which an icon appends its own strokes. That works because the addition opens
 * with an absolute `M`, which starts a new subpath wherever the last one ended.
 */
const sheet = 'M6 3H18A2 2 0 0 1 20 5V19A2 2 0 0 1 18 21H6A2 2 0 0 1 4 19V5A2 2 0 0 1 6 3Z'
/**
 * The body spans x 3 to 21 and ends at y 17.5; the tail reaches y 21, so text strokes have to stay
 * above 17.5.
 */
const bubble =
  'M5.5 4H18.5A2.5 2.5 0 0 1 21 6.5V15A2.5 2.5 0 0 1 18.5 17.5H12.5L8 21V17.5H5.5A2.5 2.5 0 0 1 3 15V6.5A2.5 2.5 0 0 1 5.5 4Z'

/**
 * The selected radio button draws its white tick after the blue disc, or the disc would cover it.
 */
export const applicationPictures: Pictures = {
  'assets/selvora_hao/apply/org.png': square(48, organisation),
  'assets/selvora_hao/apply/talent.png': square(48, talent),
  'assets/selvora_hao/apply/radio_on.png': square(
    24,
    `<circle cx="12" cy="12" r="11.5" fill="${blue}"/>${line('M7 12.4L10.5 15.8L17 8.8', '#fff', 2)}`,
  ),
  'assets/selvora_hao/apply/radio_off.png': square(
    24,
    '<circle cx="12" cy="12" r="10.8" fill="#fff" stroke="#C9CDD4" stroke-width="1.4"/>',
  ),
  'assets/selvora_hao/apply/chevron.png': icon('M9 5L16 12L9 19', grey, 2.2),
  'assets/selvora_hao/studio/icon_works.png': icon(`${sheet}M8 8H16M8 12H16M8 16H12.5`),
  'assets/selvora_hao/studio/icon_draft.png': icon(
    'M11 4H6A2 2 0 0 0 4 6V18A2 2 0 0 0 6 20H18A2 2 0 0 0 20 18V13M17.5 3.5L20.5 6.5L13 14L9.3 14.7L10 11Z',
  ),
  'assets/selvora_hao/studio/icon_comments.png': icon(`${bubble}M8 9H16M8 12.8H13`),
  'assets/selvora_hao/studio/icon_chart.png': icon(
    'M3.5 4V18A2 2 0 0 0 5.5 20H21M8.5 16V12M13 16V6.5M17.5 16V9.5',
  ),
  'assets/selvora_hao/studio/icon_profile.png': icon(
    'M12 11.5a4 4 0 1 0 0-8a4 4 0 0 0 0 8ZM4.5 20.5C4.5 12.8 19.5 12.8 19.5 20.5Z',
  ),
  'assets/selvora_hao/studio/icon_verify.png': icon(
    'M12 2.8L19.5 5.6V11.5C19.5 16.5 16 19.6 12 21.2C8 19.6 4.5 16.5 4.5 11.5V5.6ZM8.7 11.8L11.2 14.3L15.5 9.5',
  ),
  'assets/selvora_hao/studio/icon_plus.png': icon('M12 4V20M4 12H20', '#fff', 2.6),
  'assets/selvora_hao/studio/icon_status.png': square(8, '<circle cx="4" cy="4" r="4" fill="#12A150"/>'),
  'assets/selvora_hao/studio/icon_more.png': icon('M4.5 12h.01M12 12h.01M19.5 12h.01', grey, 3.4),
  'assets/selvora_hao/studio/cover_sunset.jpg': cover('fishing'),
  'assets/selvora_hao/studio/cover_street.jpg': cover('oldtown'),
}
