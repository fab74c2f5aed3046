import { sample } from '../accounts/accounts.ts'
import { hour } from '../clock.ts'
import { panorama } from '../films/addresses.ts'
import { hasVideo, picture, pictureOf } from '../news/article-record.ts'
import { latest, type Article } from '../news/newsroom.ts'
import { firstPanoramaId } from '../panoramas/panoramas.ts'
import { accessLog } from './access-log.ts'
import { favorites } from './favorites.ts'
import { likes } from './likes.ts'
import type { Told } from './shelf.ts'

const cover = (scene: string, seed: string) => picture(scene, seed, 400, 300)

const toldOf = (article: Article): Told => ({
  id: article.id,
  title: article.title,
  source: article.source,
  ...(article.kind !== 'text' && { cover: pictureOf(article, 400, 300) }),
})

const post = (id: string, title: string, scene: string, userName: string, atype: string): Told => ({
  id,
  title,
  cover: cover(scene, id),
  userName,
  userAvatar: picture('portrait', userName, 120, 120),
  atype,
})

/** What doesn't come from the newsroom, and how many hours ago it was kept. */
const others: [type: string, told: Told, hoursAgo: number][] = [
  ['广播', { id: 101, title: '新闻广播', source: '听见海岛每一天', cover: cover('lighthouse', 'news') }, 5],
  ['广播', { id: 102, title: '音乐广播', source: '好音乐，随潮来', cover: cover('stage', 'music') }, 150],
  [
    'VR',
    {
      id: firstPanoramaId,
      title: '云端看海岛：360°飞越最美海岸线',
      summary: '从灯塔到渔港，转动手机，把整片海湾收进眼里。',
      cover: cover('sea', `${firstPanoramaId}`),
      url: panorama(),
    },
    27,
  ],
  ['随手拍', post('p4', '骑楼老街的夜晚，每扇窗里都有故事', 'oldtown', '阿澜爱拍照', '随手拍'), 9],
  ['随手拍', post('p1', '下班路上撞见一整片橘子海', 'sea', '阿澜爱拍照', '随手拍'), 98],
  [
    '圈子动态',
    post('p2', '周末环岛骑行八十公里，补给点都替你们探好了', 'road', 'Tavrin观察员', '圈子动态'),
    52,
  ],
]

/** The sample account has been using the app for some weeks. */
export function fillSampleShelves() {
  const stories = latest.filter((article) => !hasVideo(article))
  const videos = latest.filter(hasVideo)
  /** Some time after it came out. */
  const found = ({ published }: Article) => ((Date.now() - +published) / hour) * 0.8
  const some = (list: Article[], step: number, count: number) =>
    list.filter((_, place) => place % step === step - 1).slice(0, count)

  for (const article of [...some(stories, 11, 14), ...some(videos, 4, 5)]) {
    const [type, length] = hasVideo(article) ? ['视频', { duration: '00:16' }] : ['资讯', {}]
    favorites.put(sample, type, { ...toldOf(article), ...length }, found(article))
    likes.set(sample, article.id, true)
  }
  for (const story of some(stories, 7, 16)) accessLog.put(sample, '资讯', toldOf(story), found(story))
  for (const [place, video] of some(videos, 3, 5).entries()) {
    const watched = place % 2 ? {} : { positionMs: 4000 + place * 2000, durationMs: 16_000 }
    accessLog.put(sample, '视频', { ...toldOf(video), ...watched }, found(video))
  }
  for (const [type, told, hoursAgo] of others) {
    favorites.put(sample, type, told, hoursAgo)
    accessLog.put(sample, type, { source: told.userName, ...told }, hoursAgo)
  }
}
