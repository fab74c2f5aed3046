/*
 * Fills the sample account's favourites, likes and access log, so that their lists have something
 * to show from the start. Articles are picked at regular steps from the latest ones, while posts,
 * tips, a live and fixed entries are turned into `Kept` tuples that spread straight into `put`.
 * Most ages follow from the publishing date through `found`: what came out 10 hours ago was kept 8
 * hours ago. The source lists must be filled before `fillSampleShelves` runs.
 */
import { sample } from '../accounts/accounts.ts'
import { hour } from '../clock.ts'
import { authorOf, posts, type Post } from '../community/posts.ts'
import { tips } from '../community/tip-routes.ts'
import { panorama } from '../films/addresses.ts'
import { lives, type LiveStatus } from '../lives/lives.ts'
import { hasVideo, picture, pictureOf } from '../news/article-record.ts'
import { latest, type Article } from '../news/newsroom.ts'
import { firstPanoramaId } from '../panoramas/panoramas.ts'
import { accessLog } from './access-log.ts'
import { favorites } from './favorites.ts'
import { likes } from './likes.ts'
import type { Told } from './shelf.ts'

const cover = (scene: string, seed: string) => picture(scene, seed, 400, 300)

/** Some time after it came out. */
const found = ({ published }: { published: Date }) => ((Date.now() - +published) / hour) * 0.8

/**
 * A text article gets no `cover` key at all, so its row shows no picture.
 */
const toldOf = (article: Article): Told => ({
  id: article.id,
  title: article.title,
  source: article.source,
  ...(article.kind !== 'text' && { cover: pictureOf(article, 400, 300) }),
})

/**
 * A post without a title, or with an empty one, is listed under its content. The author's name
 * goes out twice, as `source` and as `userName`.
 */
function toldOfPost(post: Pick<Post, 'id' | 'author' | 'title' | 'content' | 'attachments'>): Told {
  const { name, avatar } = authorOf(post)
  const title = post.title || post.content
  return {
    id: post.id,
    title,
    cover: post.attachments.img[0]?.url,
    source: name,
    userName: name,
    userAvatar: avatar,
  }
}

/** The server's word for its kind, what is told of it, and how many hours ago it was kept. */
type Kept = [type: string, told: Told, hoursAgo: number]

/** Posts with a picture, from below the first screen of their feeds, found soon after they came out. */
const somePosts = (atype: Post['atype']) =>
  posts
    .filter((post) => post.atype === atype && post.approveStatus === 1 && !post.isDeleted)
    .filter(({ attachments, content }) => attachments.img.length && content)
    .filter((_, place) => place === 5 || place === 11)
    .map((post): Kept => [atype, { ...toldOfPost(post), atype }, found(post)])

/**
 * Takes the second and third tips that fit. Content with "<" is passed over because it may have to
 * serve as the title.
 */
const someTips = () =>
  tips
    .filter(({ content, attachments }) => attachments.img.length && !content.includes('<'))
    .slice(1, 3)
    .map((tip): Kept => ['爆料', toldOfPost(tip), found(tip)])

/**
 * At least one live must have the status, or reading its fields throws and the filling stops. The
 * first match is taken.
 */
function serverLive(status: LiveStatus, hoursAgo: number): Kept {
  const { id, title, scene } = lives.find((live) => live.status === status)!
  return ['直播', { id, title, cover: cover(scene, id), liveSubjectId: id }, hoursAgo]
}

/** Both visited and favoured. */
const dearOnes = (): Kept[] => [
  ['广播', { id: 101, title: '新闻广播', source: '听见海岛每一天', cover: cover('lighthouse', 'news') }, 5],
  ['广播', { id: 102, title: '音乐广播', source: '好音乐，随潮来', cover: cover('stage', 'music') }, 150],
  [
    'VR',
    {
      id: firstPanoramaId,
      title: '云端看海岛：360°飞越最美海岸线',
      source: '全景VR',
      summary: '从灯塔到渔港，转动手机，把整片海湾收进眼里。',
      cover: cover('sea', `${firstPanoramaId}`),
      url: panorama(),
    },
    27,
  ],
  ...somePosts('随手拍'),
  ...somePosts('圈子动态'),
]

/** The ids in words are those of the app's own catalogues. */
const onlyVisited = (): Kept[] => [
  [
    '视频',
    {
      id: 'four_k_replay_port',
      title: '深水港不眠夜',
      source: '经济频道',
      cover: 'assets/live/four_k/crane.jpg',
      positionMs: 412_000,
      durationMs: 1_125_000,
    },
    1.2,
  ],
  [
    '直播',
    { id: 'festival_night', title: '海岛欢乐节开幕式晚会', cover: 'assets/live/cover_festival.jpg' },
    0.4,
  ],
  ['直播', { id: 'sailing_open', title: '环岛帆船公开赛起航仪式', cover: cover('sail', 'open') }, 30],
  [
    '直播',
    { id: 'four_k_replay_lighthouse', title: '守灯塔的人', cover: 'assets/live/four_k/lighthouse.jpg' },
    76,
  ],
  serverLive('replay', 20),
  ['电视', { id: 1, title: 'Selvora卫视', source: 'Selvora卫视', cover: cover('skyline', 'tv') }, 3],
  ['电视', { id: 2, title: '新闻频道', source: '新闻频道', cover: cover('harbour', 'tv') }, 52],
  ...someTips(),
]

/** The sample account has been using the app for some weeks. */
export function fillSampleShelves() {
  const stories = latest.filter((article) => !hasVideo(article))
  const videos = latest.filter(hasVideo)
  // Takes the last of every `step` articles: step 11 gives places 10, 21, 32 and so on, until
  // `count` are found. A short list just gives fewer.
  const some = (list: Article[], step: number, count: number) =>
    list.filter((_, place) => place % step === step - 1).slice(0, count)

  for (const article of [...some(stories, 11, 14), ...some(videos, 4, 5)]) {
    // The kind is part of an entry's identity on the shelf, so it must be the same word that the
    // app sends when it checks or removes a favourite.
    const [type, length] = hasVideo(article) ? ['视频', { duration: '00:16' }] : ['资讯', {}]
    favorites.put(sample, type, { ...toldOf(article), ...length }, found(article))
    likes.set(sample, article.id, true)
  }
  // Step 13 gives places 12 to 129, none of which is among the favoured places 10 to 153 of step
  // 11, so these stories are visited but not favoured.
  for (const story of some(stories, 13, 10)) accessLog.put(sample, '资讯', toldOf(story), found(story))
  for (const [place, video] of some(videos, 3, 4).entries()) {
    // Every other video has a position: the first stopped at 4 of 16 seconds, the third at 8. The
    // others carry neither position nor length.
    const watched = place % 2 ? {} : { positionMs: 4000 + place * 2000, durationMs: 16_000 }
    accessLog.put(sample, '视频', { ...toldOf(video), ...watched }, found(video))
  }
  for (const kept of dearOnes()) favorites.put(sample, ...kept)
  for (const kept of [...dearOnes(), ...onlyVisited()]) accessLog.put(sample, ...kept)
}
