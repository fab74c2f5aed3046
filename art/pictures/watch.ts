/*
 * Collects the pictures of the live and television pages. A few icons are written out first; then
 * three loops add the live covers, the 4K covers and one cover for each column of a television
 * station. All of this happens while the module loads, so importers see the full table. The loops
 * build the file names from their data, so renaming a key or moving a column also renames its
 * picture.
 */
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { tvColumns } from '../../studio/tv/tv-columns.ts'
import { back, line } from '../icons/lines.ts'
import type { Pictures } from './picture.ts'

const share =
  'M12 15V3.5M7.8 7.5L12 3.3L16.2 7.5M8 11H6.5A2 2 0 0 0 4.5 13V18.5A2 2 0 0 0 6.5 20.5H17.5A2 2 0 0 0 19.5 18.5V13A2 2 0 0 0 17.5 11H16'

export const watchPictures: Pictures = {
  'assets/live/tv_columns/icons/返回_白色.png': {
    width: 24,
    height: 24,
    draw: () => line(back, '#fff', 2.1),
  },
  'assets/live/tv_columns/icons/选中指示条_蓝色.png': {
    width: 3,
    height: 20,
    draw: () => '<rect width="3" height="20" rx="1.5" fill="#1f78fa"/>',
  },
  'assets/live/tv/ic_share_white.png': {
    width: 24,
    height: 24,
    density: 3.25,
    // 24 × 3.25 gives a file 78 pixels wide.
    draw: () => line(share, '#fff', 1.6),
  },
}

const covers = {
  festival: 'festival.float',
  press: 'portrait.anchor',
  cycling: 'park.ride@day',
  mall: 'market',
}
// The text after `live` differs from cover to cover, while the 4K pictures below all pass the same
// one and differ by scene alone.
for (const [name, scene] of Object.entries(covers)) {
  watchPictures[`assets/live/cover_${name}.jpg`] = {
    width: 376,
    height: 235,
    density: 2,
    draw: () => drawPicture(scene, `live ${name}`, 376, 235)!,
  }
}

/** By file, what the 4K programmes that the app knows by itself show. */
const fourK = {
  skyline: 'skyline@day',
  reef: 'reef',
  forest: 'hills.clouds@dawn',
  sail: 'sail@day',
  oldtown: 'oldtown@golden',
  stage: 'stage',
  harbour: 'ship.research@day',
  beach: 'sea@golden',
  crane: 'harbour.yard@night',
  lighthouse: 'lighthouse.lens',
  festival: 'festival.float',
}
for (const [name, scene] of Object.entries(fourK)) {
  watchPictures[`assets/live/four_k/${name}.jpg`] = {
    width: 352,
    height: 198,
    density: 2,
    draw: () => drawPicture(scene, 'live', 352, 198)!,
  }
}

// The place in the list becomes the number in the file name: the first column, at 0, gives `01_`.
// Putting a column in the middle renumbers those after it. The station must be in `tvColumns`, or
// loading this module fails. Only the first of a column's scenes is drawn.
for (const [place, { name, scenes }] of tvColumns.get('Selvora卫视')!.entries()) {
  watchPictures[`assets/live/tv_columns/covers/${String(place + 1).padStart(2, '0')}_${name}.png`] = {
    width: 128,
    height: 72,
    draw: () => drawPicture(scenes[0], name, 128, 72)!,
  }
}
