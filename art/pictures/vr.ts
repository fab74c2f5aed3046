/*
 * Holds the pictures of the VR pages: two badges, the hint that the view can be dragged, and a
 * cover drawn from a scene.
 */
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { line } from '../icons/lines.ts'
import { primary } from '../palette.ts'
import type { Pictures } from './picture.ts'

/**
 * The first arc stops 0.01 short of its start, because SVG leaves out an arc that ends exactly
 * where it began.
 */
const globe = 'M12 2a10 10 0 1 0 .01 0M12 2c-6 5-6 15 0 20 6-5 6-15 0-20M2 12c5 3.5 15 3.5 20 0'

const goggles = `<path d="M5 1h18a5 5 0 0 1 5 5v6a5 5 0 0 1-5 5h-4c-2.5 0-2.5-3.5-5-3.5S11.5 17 9 17H5a5 5 0 0 1-5-5V6a5 5 0 0 1 5-5Z" fill="${primary}"/>
  <circle cx="7.5" cy="8.5" r="3" fill="#fff"/><circle cx="20.5" cy="8.5" r="3" fill="#fff"/>`

/**
 * The bow and its two heads mirror each other around x 60, the middle of the 120 wide hint.
 */
const arrows = 'M12 27Q60 2 108 27M17 16l-5 11 12 2M103 16l5 11-12 2'
const hand =
  'M53 55V30a5 5 0 0 1 10 0v13a4.5 4.5 0 0 1 8.5 2 4.5 4.5 0 0 1 8 3 4.2 4.2 0 0 1 7.5 3v11c0 10-6 17-16 17h-4c-7 0-11-3-14-8l-9-14c-3-6 4-9 7-4Z'

/** White with a soft shadow: it lies on any film. */
const dragHint = `<g style="filter: drop-shadow(0 1px 2px #0008)">${line(arrows, '#fff', 3)}<path d="${hand}" fill="#fff"/></g>
  ${line('M63 44v8M71.5 46v7M79.5 49v5', '#c5d3e6', 1.4)}`

export const vrPictures: Pictures = {
  'assets/live/vr/icon_360.png': { width: 24, height: 24, density: 2, draw: () => line(globe, '#fff', 2) },
  'assets/live/vr/icon_vr.png': { width: 28, height: 18, draw: () => goggles },
  'assets/live/vr/vr_drag_hint.png': { width: 120, height: 84, draw: () => dragHint },
  'assets/live/vr/hero_coast.jpg': {
    width: 352,
    height: 198,
    density: 2,
    // The scene is asked for at the picture's own 352 by 198; keep the two pairs of numbers the
    // same, or it will not fit the frame.
    draw: () => drawPicture('lighthouse', 'coast', 352, 198)!,
  },
}
