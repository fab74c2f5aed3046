import { readFileSync } from 'node:fs'
import { configuration } from '../configuration.ts'
import { broken, film, type Shape } from '../films/addresses.ts'
import { articleRow, picture } from '../news/article-record.ts'
import { blocks } from '../news/blocks.ts'
import { articles, latest, newestFirst, subjects, type Article } from '../news/newsroom.ts'
import { spread, tally } from '../news/spread.ts'
import { themeOf } from '../news/story-file.ts'
import { likes } from '../personal/likes.ts'

configuration.short_video_name = 'Tidewell 短视频'

const channel = subjects.get(104)!

/** All clips of a scene share one film, so that few have to be made. The other scenes are upright. */
const shapes: Record<string, Shape> = {
  fishing: 'wide',
  market: 'wide',
  lighthouse: 'wide',
  sail: 'wide',
  field: 'wide',
  food: 'square',
  coffee: 'square',
  reef: 'square',
}
const coverSizes: Record<Shape, [width: number, height: number][]> = {
  upright: [
    [480, 640],
    [450, 800],
    [480, 600],
  ],
  square: [[540, 540]],
  wide: [
    [640, 360],
    [640, 480],
  ],
}
const sources = ['海岛一分钟', 'Selvora 影像', '潮汐现场', '', '小城烟火']
const shapeOf = (scene: string) => shapes[themeOf({ scenes: [scene] })] ?? 'upright'
const filmOf = (scene: string) => film(scene, 'clip', shapeOf(scene))
/** The first clip of each scene has the film's own picture as its cover; where it comes again, it looks new. */
const shown = new Set<string>()

/** A line is `scene | title`, and then perhaps what is odd about its film: `late`, `none` or `broken`. */
function short(line: string, place: number): Article {
  const [scene = '', title = '', odd] = line.split(' | ')
  const id = 2_104_001 + place
  const sizes = coverSizes[shapeOf(scene)]
  const [coverWidth, coverHeight] = sizes[spread(`cover ${id}`, sizes.length)]!
  const seed = shown.has(scene) ? id : 'clip'
  shown.add(scene)
  return {
    id,
    subject: channel,
    kind: 'short',
    scenes: [scene],
    title,
    paragraphs: [title, '更多短视频，请到“视频”频道观看。'],
    source: sources[spread(`source ${id}`, sources.length)]!,
    author: '何以晴',
    published: new Date(Date.now() - (2 + place ** 2 * 4) * 60_000),
    views: tally(`views ${id}`, 800, 160_000),
    english: false,
    film: odd === 'none' ? undefined : odd === 'broken' ? broken.film : filmOf(scene),
    listed: {
      miCover: picture(scene, seed, coverWidth, coverHeight),
      // The shape of every fifth cover is only known once it has come.
      ...(place % 5 < 4 && { coverWidth, coverHeight }),
      ...((odd === 'late' || odd === 'none') && { videos: [] }),
      miApproveCnt: likes.count(id),
      miDissCnt: 0,
    },
  }
}

const lines = readFileSync(new URL('./shorts.txt', import.meta.url), 'utf8').trim()
const shorts = lines.split('\n').map(short)

/** An editor's pick in two parts. */
const twoParts: Article = {
  ...short('surf | 追浪的人：从清晨的第一道浪，到渔港的最后一盏灯', shorts.length),
  film: undefined,
  listed: { videos: [filmOf('surf'), filmOf('fishing')] },
}

const newsVideos = channel.articles
const otherPicks = blocks.app_index_jingxuan!

/** Fills the video channel up to five pages, with two rows that are no video, and adds a pick with two films. */
export function listShorts() {
  for (const article of [...shorts, twoParts]) articles.set(article.id, article)
  const stories = latest.filter(({ kind }) => kind === 'cover').slice(0, 2)
  channel.articles = newestFirst([...newsVideos, ...shorts, ...stories])

  const mmNewCover = picture('cover-surf', encodeURIComponent('追浪的人'), 540, 960)
  const pick = { ...articleRow(twoParts), miId: 7_104_000, fkId: twoParts.id, linkType: '', mmNewCover }
  blocks.app_index_jingxuan = () => otherPicks().toSpliced(2, 0, pick)
}
