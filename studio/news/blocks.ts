import { lives, type Live } from '../lives/lives.ts'
import { articleRow, picture, pictureOf } from './article-record.ts'
import { reports, topics } from './collections.ts'
import { latest, latestEnglish, subjects, type Article, type Subject } from './newsroom.ts'
import { themeOf } from './story-file.ts'

/** A row of a block: its own id, and the article that it points to. */
export const pointer = (article: Article, cover?: string): Record<string, unknown> => ({
  ...articleRow(article),
  miId: 7_000_000 + (article.id % 1_000_000),
  fkId: article.id,
  linkType: '',
  ...(cover && { mmNewCover: cover }),
})

/**
 * The stories that the editors put forward: the newest large ones, each with a picture of its own kind.
 * The banners are chosen by their scenes: the home header blurs them, and a sunset turns to mud there.
 */
function frontOf(edition: Article[], banners: string[]) {
  const large = edition.filter(({ kind }) => kind === 'big')
  const scenes = new Set([...banners, ...large.map(themeOf)])
  return [...scenes].flatMap((scene) => large.find((story) => themeOf(story) === scene) ?? [])
}
const front = frontOf(latest, ['windfarm', 'turtle', 'festival', 'forest', 'ship'])
const englishFront = frontOf(latestEnglish, ['beach', 'turtle', 'stage', 'metro', 'museum'])
const picks = latest.filter((article) => ['cover', 'video', 'gallery'].includes(article.kind))

const banner = (article: Article) => pointer(article, pictureOf(article, 750, 375))

const liveBanner = ({ id, title, scene }: Live) => ({
  miId: 7_700_000 + Number(id),
  fkId: id,
  miLtitle: `直播丨${title}`,
  linkType: 'live',
  mmNewCover: picture(scene, id, 750, 375),
  otherLink: JSON.stringify({ liveSubjectId: id }),
})

/** A picture with a few words on it, for a card that is read by itself here and stands over its title there. */
const lettered = (kind: 'cover' | 'topic', scene: string, words: string, width: number, height: number) =>
  picture(`${kind}-${scene}`, encodeURIComponent(words), width, height)

const pickHeights = [960, 960, 960, 720, 675, 960, 720, 675, 960, 720, 304, 405, 720, 304, 540, 405]

/** Picks come in every shape. The first ten also stand on the hot page, where their cards have no titles. */
function pick(article: Article, place: number) {
  const { scenes, words } = article
  const height = pickHeights[place % pickHeights.length]!
  return pointer(
    article,
    words ? lettered('cover', scenes[0]!, words, 540, height) : pictureOf(article, 540, height),
  )
}

/** A row that leads to a subject: what the subject is stands in its link, which is JSON text. */
const subjectPointer = (
  { id, name, words, intro, cover = 'sea' }: Subject,
  linkType: string,
  logo?: string,
) => ({
  miId: 7_900_000 + id,
  fkId: id,
  miLtitle: name,
  linkType,
  mmNewCover: lettered('topic', cover, words ?? name, 640, 360),
  otherLink: JSON.stringify({
    subId: id,
    subNm: name,
    subIntro: intro,
    subCover: picture(cover, id, 640, 360),
    ...(logo && { subLogo: logo }),
  }),
})

/** A name plate on the hot page: the logo carries the name. */
const namePlate = (report: Subject) =>
  subjectPointer(
    report,
    'category',
    `/pictures/plate-${report.cover}/${encodeURIComponent(report.name)}/498x132.jpg`,
  )

const hotWords = [
  '潮声音乐节',
  '地铁二号线',
  '海龟',
  '开渔',
  '雾岭咖啡',
  '台风',
  '椰风联赛',
  '夜市',
  '轮渡',
  '芒果',
]

/** Every block by its code. Other features add theirs. */
export const blocks: Record<string, () => Record<string, unknown>[]> = {
  app_banner_index: () => [...front.slice(0, 5).map(banner), liveBanner(lives[1])],
  app_banner_en_index: () => englishFront.slice(0, 5).map(banner),
  app_index_toutiao: () => front.slice(5, 8).map((a) => pointer(a)),
  app_index_shanka: () =>
    front.slice(8, 14).map((a) => ({ ...pointer(a, pictureOf(a, 720, 480)), introTitle: a.subject.name })),
  APP_LIST_FLASH_CARD_index: () =>
    front.slice(8, 14).map((a, i) => ({ ...pointer(a, pictureOf(a, 720, 480)), sortOrder: String(i + 1) })),
  app_index_kuaixun: () =>
    latest
      .filter((a) => a.kind === 'text')
      .slice(0, 6)
      .map((a) => pointer(a)),
  app_index_jingxuan: () => picks.slice(0, 36).map(pick),
  app_topic_list: () => topics.map((topic) => subjectPointer(topic, 'topic')),
  app_index_person: () => reports.map(namePlate),
  app_hot_search: () => hotWords.map((word, i) => ({ miId: 7_800_001 + i, miLtitle: word })),
}

/** The rows of a block, or nothing when the newsroom has no such block. */
export function blockRows(code: string) {
  if (blocks[code]) return blocks[code]()
  const channel = [...subjects.values()].find(
    (subject) => subject.code && code === `app_banner_${subject.code}`,
  )
  const pictured = channel?.articles.filter((a) => a.kind !== 'text')
  // Not the newest, where there are enough: those stand right below the carousel.
  return pictured?.slice(0, 7).slice(-4).map(banner)
}
