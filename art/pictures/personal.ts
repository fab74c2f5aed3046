import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import type { Pictures } from './picture.ts'

/** The covers of the sample likes, and those of reservations and visits that bring none: scenes of the newsroom. */
const scenes = {
  'assets/mine/likes/cover_news.jpg': 'harbour',
  'assets/mine/likes/cover_video.jpg': 'sail',
  'assets/mine/likes/cover_radio.jpg': 'lighthouse',
  'assets/mine/likes/cover_tv.jpg': 'skyline',
  'assets/mine/likes/cover_snapshot.jpg': 'oldtown',
  'assets/mine/history/cover_radio.jpg': 'lighthouse',
  'assets/mine/history/cover_live.jpg': 'sea',
  'assets/mine/appointments/cover_news.jpg': 'skyline',
  'assets/mine/appointments/cover_beach.jpg': 'beach',
}

const size = { width: 240, height: 160 }

export const personalPictures: Pictures = Object.fromEntries(
  Object.entries(scenes).map(([path, scene]) => [
    path,
    { ...size, density: 2, draw: () => drawPicture(scene, path, size.width, size.height)! },
  ]),
)

/** The status bar shows only its outline: a bell above a wave. */
personalPictures['icons/ic_stat_notify.png'] = {
  width: 24,
  height: 24,
  density: 4,
  draw: () =>
    `<path d="M12 1.5a1.5 1.5 0 0 1 1.5 1.5v.3A6.2 6.2 0 0 1 18.2 9.3V13l1.7 2.5a1 1 0 0 1-.8 1.5H4.9a1 1 0 0 1-.8-1.5L5.8 13V9.3a6.2 6.2 0 0 1 4.7-6V3A1.5 1.5 0 0 1 12 1.5Z" fill="#fff"/>
    <path d="M4.5 20.8q1.9-1.8 3.75 0t3.75 0 3.75 0 3.75 0" fill="none" stroke="#fff" stroke-width="1.8" stroke-linecap="round"/>`,
}
