/*
 * Pairs the picture files of the sample content with scenes and turns them into drawable pictures.
 * The paths written out in `scenes` stand first; those gathered from the sample data are then
 * added, with the scene read off the file name. Loops at the end fill `samplePictures`, with six
 * avatars besides, while the module loads, so an importer gets the finished table. Drawing itself
 * waits until a picture's `draw` is called.
 */
import { demoSets } from '../../app/home/sample/demo-sets.ts'
import { moreHotArticles, smallChannels } from '../../app/home/sample/sample-texts.ts'
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import type { Pictures } from './picture.ts'

const home = 'assets/home_redesign'

/** What the sample feed's pictures show, by their files: scenes of the newsroom. */
const scenes: Record<string, string> = {
  [`${home}/news/news_01_breakfast.png`]: 'food',
  [`${home}/news/news_02_breaking.png`]: 'storm',
  [`${home}/news/news_03_notice.png`]: 'homes',
  [`${home}/news/news_04_interview.png`]: 'portrait',
  [`${home}/sports/articles/cycling.jpg`]: 'road',
  [`${home}/sports/articles/surfing.jpg`]: 'surf',
  [`${home}/sports/articles/fitness.jpg`]: 'run',
  [`${home}/sports/articles/sailing.jpg`]: 'sail',
  'assets/home/tourism/news_01.png': 'beach',
  'assets/home/tourism/news_02.png': 'hills',
  'assets/home/tourism/news_03.png': 'nightmarket',
  'assets/home/tourism/news_04.png': 'museum',
}

/**
 * Takes the lower-case letters right before the extension: `hot_01_food.jpg` gives `food`. A name
 * like `news_01.png` has only digits there, so the match is null and reading it throws while the
 * module loads.
 */
const sceneIn = (path: string) => /([a-z]+)\.\w+$/.exec(path)![1]!
const named = [
  ...demoSets.flatMap((set) => set.articles().map(({ cover }) => cover)),
  ...moreHotArticles.map(([, scene], i) => `${home}/news/hot_${String(i + 1).padStart(2, '0')}_${scene}.jpg`),
  ...Object.values(smallChannels).flatMap(({ pictures }) => pictures.filter((path) => path.endsWith('.jpg'))),
  ...['harbour', 'road', 'festival'].map((scene) => `${home}/banners/${scene}.jpg`),
  ...['01_sea', '02_food', '03_surf', '04_nightmarket', '05_forest', '06_lighthouse'].map(
    (name) => `${home}/videos/${name}.jpg`,
  ),
]
// `??=` keeps a scene written out above and does not even call `sceneIn` for it, so names that the
// pattern cannot read must have their entry there.
for (const path of named) scenes[path] ??= sceneIn(path)

const sizeOf = (path: string) => {
  if (path.includes('/banners/')) return { width: 343, height: 172, density: 1.5 }
  return path.includes('/videos/')
    ? { width: 180, height: 240, density: 1.5 }
    : { width: 180, height: 120, density: 1.5 }
}

export const samplePictures: Pictures = {}
for (const [path, scene] of Object.entries(scenes)) {
  const size = sizeOf(path)
  samplePictures[path] = { ...size, draw: () => drawPicture(scene, path, size.width, size.height)! }
}
// `let` gives each round its own `person`, so a `draw` called much later still uses its own
// number.
for (let person = 1; person <= 6; person++) {
  samplePictures[`${home}/videos/avatar_0${person}.png`] = {
    width: 32,
    height: 32,
    density: 2,
    draw: () => drawPicture('portrait', `avatar ${person}`, 32, 32)!,
  }
}
