import { stamp } from '../clock.ts'
import { film } from '../films/addresses.ts'
import type { Article } from './newsroom.ts'
import { spread } from './spread.ts'
import type { Story, StoryKind } from './story-file.ts'

/** The address of a picture that the studio draws: an icon is clear around its shape. */
export const picture = (name: string, seed: string | number, width: number, height: number) =>
  `/pictures/${name}/${seed}/${width}x${height}.${name.startsWith('icon-') ? 'png' : 'jpg'}`

const rowTypes: Record<StoryKind, number> = {
  cover: 1,
  video: 3,
  text: 4,
  audio: 6,
  big: 11,
  gallery: 12,
  short: 14,
}

/** The picture of an article; a gallery has three. */
export const pictureOf = ({ id, scenes }: Story & { id: number }, width: number, height: number, place = 0) =>
  picture(scenes[place % scenes.length]!, place ? `${id}-${place}` : id, width, height)

function covers(article: Article) {
  const { kind } = article
  if (kind === 'text') return {}
  // A gallery's three pictures travel in the three fields that otherwise hold the formats of one.
  if (kind === 'gallery') {
    const [first, second, third] = [0, 1, 2].map((place) => pictureOf(article, 480, 320, place))
    return { miCover: first, miCover43: first, miCover11: second, miCover169: third }
  }
  const wide = kind === 'big' || kind === 'video'
  return {
    miCover: wide ? pictureOf(article, 720, 370) : pictureOf(article, 400, 300),
    miCover43: pictureOf(article, 400, 300),
    miCover11: pictureOf(article, 400, 400),
    miCover169: pictureOf(article, 640, 360),
  }
}

export const hasVideo = ({ kind }: Article) => kind === 'video' || kind === 'short'
/** Its own picture in motion. */
const filmOf = ({ id, scenes, kind }: Article) => film(scenes[0]!, id, kind === 'short' ? 'upright' : 'wide')

/** Now and then a row comes as grown servers send it: numbers as text, "null" as text, fields left out. */
function oddity({ id, views }: Article): Record<string, unknown> {
  const odd = spread(`odd ${id}`, 30)
  if (odd === 0) return { miId: String(id), miViewCnt: String(views), baseViewCnt: null }
  if (odd === 1) return { pubAuthor: 'null', externalLink: 'null', miSummary: null }
  if (odd === 2) return { subNm: undefined, baseViewCnt: undefined, originalSts: undefined }
  return {}
}

/** An article as the lists send it. */
export function articleRow(article: Article): Record<string, unknown> {
  const { id, subject, kind, title, paragraphs, source, author, published, views } = article
  return {
    miId: id,
    miSubId: subject.id,
    subNm: subject.name,
    miType: rowTypes[kind],
    showType: hasVideo(article) ? 'video' : 'article',
    miLtitle: title,
    miSummary: paragraphs[0] ?? '',
    miOrigin: source,
    pubAuthor: author,
    pubDate: stamp(published),
    miViewCnt: views,
    baseViewCnt: 0,
    originalSts: spread(`original ${id}`, 5) === 0 ? '1' : '0',
    articleWebUrl: `/pages/article-${id}`,
    ...covers(article),
    ...(hasVideo(article) && { videos: [article.film ?? filmOf(article)] }),
    // The festival's line-up has a page of its own.
    ...(title.includes('公布阵容') && { externalLink: '/pages/festival' }),
    ...oddity(article),
    ...article.listed,
    ...article.fields?.(),
  }
}
