import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { line } from '../icons/lines.ts'
import type { Pictures } from './picture.ts'

const share =
  'M12 15V3.5M7.8 7.5L12 3.3L16.2 7.5M8 11H6.5A2 2 0 0 0 4.5 13V18.5A2 2 0 0 0 6.5 20.5H17.5A2 2 0 0 0 19.5 18.5V13A2 2 0 0 0 17.5 11H16'

export const watchPictures: Pictures = {
  'assets/live/tv/ic_share_white.png': {
    width: 24,
    height: 24,
    density: 3.25,
    draw: () => line(share, '#fff', 1.6),
  },
}

const covers = { festival: 'festival', press: 'skyline', cycling: 'road', mall: 'market' }
for (const [name, scene] of Object.entries(covers)) {
  watchPictures[`assets/live/cover_${name}.jpg`] = {
    width: 376,
    height: 235,
    density: 2,
    draw: () => drawPicture(scene, `live ${name}`, 376, 235)!,
  }
}

for (const scene of 'skyline reef forest sail oldtown stage harbour beach crane lighthouse festival'.split(
  ' ',
)) {
  watchPictures[`assets/live/four_k/${scene}.jpg`] = {
    width: 352,
    height: 198,
    density: 2,
    draw: () => drawPicture(scene, 'live', 352, 198)!,
  }
}
