import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import type { Pictures } from './picture.ts'

/** The covers of the sample likes, and those of reservations and visits that bring none: scenes of the newsroom. */
const scenes = {
  'assets/mine/likes/cover_news.jpg': 'harbour',
  'assets/mine/likes/cover_video.jpg': 'sail',
  'assets/mine/likes/cover_radio.jpg': 'lighthouse',
  'assets/mine/likes/cover_tv.jpg': 'skyline',
  'assets/mine/likes/cover_snapshot.jpg': 'oldtown',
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
