/*
 * Draws the snapshot camera and the publishing icons. The camera is stacked from back to front: a
 * dark copy of the body, 4 units lower, gives it thickness, and the small seascape is cut to the
 * lens by a clip path. Its gradient and clip path are found by the ids `body` and `lens`, which
 * must be unique within the picture; other pictures cannot clash with them, since the renderer
 * loads each drawing as a page of its own.
 */
import { line } from '../icons/lines.ts'
import { gradient } from '../motifs/sky.ts'
import { coral, deep, foam, ink, lagoon, mist, primary, sky, sun } from '../palette.ts'
import { sparkle } from '../scenes/plaza.ts'
import type { Picture, Pictures } from './picture.ts'

/** A sunset at sea lies in its lens. */
const camera = () => `${gradient('body', [0, lagoon], [1, primary])}
  <clipPath id="lens"><circle cx="46" cy="52" r="15"/></clipPath>
  <rect x="13" y="18" width="13" height="10" rx="3" fill="${coral}"/>
  <path d="M30 26L34 16.5Q35 14 38 14H54Q57 14 58 16.5L62 26Z" fill="${deep}"/>
  <rect x="4" y="27" width="84" height="56" rx="14" fill="${deep}"/>
  <rect x="4" y="23" width="84" height="56" rx="14" fill="url(#body)" stroke="#fff" stroke-width="1.5"/>
  <rect x="70" y="31" width="11" height="7" rx="3" fill="${sun}"/>
  <path d="M12 40V37Q12 31 18 31" fill="none" stroke="${mist}" stroke-width="2.5" stroke-linecap="round"/>
  <circle cx="46" cy="52" r="22" fill="${foam}"/><circle cx="46" cy="52" r="18" fill="${ink}"/>
  <g clip-path="url(#lens)"><rect x="30" y="36" width="32" height="32" fill="${mist}"/>
    <circle cx="50" cy="52" r="7" fill="${sun}"/>
    <path d="M30 55Q35 51 40 55T50 55T60 55T70 55V70H30Z" fill="${sky}"/>
    <path d="M25 61Q30 57 35 61T45 61T55 61T65 61V70H25Z" fill="${primary}"/></g>
  ${sparkle(79, 11, 1.1, sun)}`

/**
 * Strokes a single path on a 24 by 24 grid, always 1.8 thick, so only the path and the colour tell
 * these icons apart.
 */
const icon = (glyph: string, color: string): Picture => ({
  width: 24,
  height: 24,
  draw: () => line(glyph, color, 1.8),
})

const folder = 'assets/circle/snapshot'

/**
 * `camera` is handed over as a function and runs only when the renderer asks for the drawing. With
 * no density of its own, the picture comes out at 92 × 3 = 276 pixels a side.
 */
export const snapshotPictures: Pictures = {
  [`${folder}/snapshot_camera.png`]: { width: 92, height: 92, draw: camera },
  [`${folder}/icon_publish_add.png`]: icon('M12 3V21M3 12H21', '#7a8bae'),
  [`${folder}/icon_publish_chevron.png`]: icon('M8.5 4.5L16 12L8.5 19.5', '#b4bccb'),
  [`${folder}/icon_publish_close.png`]: icon('M4 4L20 20M20 4L4 20', '#1f2937'),
  [`${folder}/icon_publish_topic.png`]: icon('M10 3L7.5 21M16.5 3L14 21M4 8.5H21M3 15.5H20', '#1268f9'),
}
