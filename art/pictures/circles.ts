/*
 * Pairs the circle icons with covers taken from the news scenes. Icons are strings made at load,
 * while a cover is drawn when its `draw` is called.
 */
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { line } from '../icons/lines.ts'
import { primary } from '../palette.ts'
import type { Picture, Pictures } from './picture.ts'

const icon = (drawing: string): Picture => ({ width: 24, height: 24, draw: () => drawing })

const members =
  'M9 11a4 4 0 1 0 0-8a4 4 0 0 0 0 8ZM1.5 21C1.5 12.5 16.5 12.5 16.5 21M16 3.4a4 4 0 0 1 0 7.2M19 15C21.2 16 22.5 18 22.5 21'
/**
 * Used twice in one icon, as the outline and as the filled path given to `line`, so both must stay
 * the same shape.
 */
const crown = 'M3 7L8 11.5L12 4.5L16 11.5L21 7L19 19H5Z'

/** The scenes on the covers of the sample circles. */
const covers = {
  island_beach: 'beach',
  parent: 'park',
  rainforest: 'forest',
  coast_walk: 'lighthouse',
  business: 'crane',
  food: 'food',
  hiking: 'hills',
  photo: 'oldtown',
}

/**
 * Covers measure 360 by 240 units, or 540 by 360 pixels at density 1.5. The `!` assumes that each
 * scene named in `covers` is known to `drawPicture`.
 */
export const circlePictures: Pictures = {
  'assets/icons/interest_circle/members.png': icon(line(members, '#86909C', 2.2)),
  'assets/icons/interest_circle/chevron_right.png': icon(line('M9 5.5L15.5 12L9 18.5', primary, 2.2)),
  'assets/icons/interest_circle/plus_blue.png': icon(line('M12 4V20M4 12H20', primary, 2.6)),
  'assets/icons/interest_circle/crown_white.png': icon(
    line(crown, '#fff', 2, `<path d="${crown}" fill="#fff"/>`),
  ),
  ...Object.fromEntries(
    Object.entries(covers).map(([name, scene]) => [
      `assets/images/interest_circle/circle_${name}.jpg`,
      { width: 360, height: 240, density: 1.5, draw: () => drawPicture(scene, 'circles', 360, 240)! },
    ]),
  ),
}
