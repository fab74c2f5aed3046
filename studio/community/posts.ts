import { readFileSync } from 'node:fs'
import { sample, type Account } from '../accounts/accounts.ts'
import { minute, stamp } from '../clock.ts'
import { broken, film, type Shape } from '../films/addresses.ts'
import type { Row } from '../news/addressed.ts'
import { picture } from '../news/article-record.ts'
import { spread } from '../news/spread.ts'
import { favorites } from '../personal/favorites.ts'
import { likes } from '../personal/likes.ts'

/** Addresses that begin with a slash are this studio's own. */
export interface Attachments {
  img: { url: string; width?: number; height?: number }[]
  video: { url: string; poster?: string }[]
  location?: { name: string }
}

export interface Post {
  id: string
  atype: '随手拍' | '圈子动态'
  /** One of the studio's accounts, or somebody of the crowd. */
  author: Account | { id: string; name: string }
  title: string
  content: string
  attachments: Attachments
  published: Date
  views: number
  comments: number
  /** 1 is published, -1 under review, 0 rejected. */
  approveStatus: 1 | -1 | 0
  topicId?: string
  circleId?: string
  /** The lists still have it, its own page doesn't. */
  isDeleted?: boolean
}

export interface Topic {
  id: string
  keyword: string
  participants: number
}

/** What posts need to know of the circles, which fill these in. */
export const circleBook = {
  names: new Map<string, string>(),
  isMember: (() => false) as (user: Account, circleId: string) => boolean,
}

export const lines = (name: string) =>
  readFileSync(new URL(name, import.meta.url), 'utf8')
    .split('\n')
    .filter((line) => line && !line.startsWith('//'))

/** Hottest first. */
export const topics: Topic[] = lines('topics.txt').map((line) => {
  const [id = '', keyword = '', participants] = line.split(' | ')
  return { id, keyword, participants: Number(participants) }
})

const pictureSizes: Record<string, [number, number]> = {
  wide: [800, 600],
  upright: [600, 900],
  square: [480, 480],
}

/** "beach+sea*3" are four pictures, "film surf upright" is a video. */
export function attachmentsOf(seed: string, media: string): Attachments {
  const [first = '', ...more] = media.split(' ')
  if (first === 'film') {
    const [scene = '', shape = 'wide'] = more
    if (scene === 'broken') return { img: [], video: [{ url: broken.film }] }
    const poster = shape === 'wide' ? picture(scene, 1, 800, 450) : picture(scene, 1, 450, 800)
    return { img: [], video: [{ url: film(scene, 1, shape as Shape), poster }] }
  }
  const scenes = first.split('+').flatMap((part) => {
    const [scene = '', times = 1] = part.split('*')
    return scene === '-' ? [] : Array<string>(Number(times)).fill(scene)
  })
  const [width, height] = pictureSizes[more[0] ?? (scenes.length > 1 ? 'square' : 'wide')]!
  return {
    img: scenes.map((scene, i) => ({ url: picture(scene, `${seed}-${i}`, width, height), width, height })),
    video: [],
  }
}

/** The file's own head tells how it is written. */
function readPosts(name: string, atype: Post['atype'], firstId: number): Post[] {
  return lines(name).map((line, place) => {
    const [author = '', media = '', marks = '', content = ''] = line.split(' | ')
    const told: Record<string, string | undefined> = Object.fromEntries(
      marks.split(' ').map((mark) => mark.split('=')),
    )
    const id = told.id ?? String(firstId - place)
    const age = 6 + place * (22 + place * 5) + spread(`age ${id}`, 18)
    const approveStatus = Number(told.status ?? 1) as Post['approveStatus']
    const isSeen = approveStatus === 1
    likes.startAt(id, isSeen ? Number(told.likes ?? 3 + spread(`praise ${id}`, 420)) : 0)
    return {
      id,
      atype,
      author: author === 'me' ? sample : { id: told.by ?? `fan-${spread(author, 90_000)}`, name: author },
      title: '',
      content: content.replaceAll('\\n', '\n'),
      attachments: {
        ...attachmentsOf(told.seed ?? id, media),
        ...(told.at && { location: { name: told.at.replace('·', ' · ') } }),
      },
      published: new Date(Date.now() - age * minute),
      views: isSeen ? Number(told.views ?? 500 + spread(`views ${id}`, 9000)) : 0,
      // The app has comments only for its own samples, and a count above no rows looks broken.
      comments: Number(told.comments ?? 0),
      approveStatus,
      topicId: told.topic,
      circleId: told.circle,
      isDeleted: 'gone' in told,
    }
  })
}

/** All posts of the community. Other features add theirs. */
export const posts: Post[] = [
  ...readPosts('circle-posts.txt', '圈子动态', 8_200_900),
  ...readPosts('snapshots.txt', '随手拍', 8_100_900),
]

// The app's own list of likes begins with this one.
likes.set(sample, 'p4', true)

const avatars = new Map(
  lines('avatars.txt').map((line) => {
    const [name = '', scene = '', seed = ''] = line.split(' | ')
    return [name, picture(scene, seed, 120, 120)]
  }),
)

export function authorOf({ author }: Pick<Post, 'author'>) {
  if ('id' in author)
    return { ...author, avatar: avatars.get(author.name) ?? picture('portrait', author.name, 120, 120) }
  const { nick, uname, headimgurl } = author.profile
  return { id: author.uid, name: nick || uname, avatar: headimgurl }
}

/** For `JSON.stringify`: makes the studio's own addresses whole. */
export const withOrigin = (origin: string) => (_key: string, value: unknown) =>
  typeof value === 'string' && value.startsWith('/') ? origin + encodeURI(value) : value

/** A post as the server tells it to that user. */
export function postRow(post: Post, user: Account | undefined, origin: string): Row {
  const full = withOrigin(origin)
  const author = authorOf(post)
  return {
    id: post.id,
    atype: post.atype,
    title: post.title,
    content: post.content,
    attachJson: JSON.stringify(post.attachments, full),
    createBy: author.id,
    pubAuthor: author.name,
    authorAvastar: full('', author.avatar),
    pubDate: stamp(post.published),
    viewCnt: post.views,
    dissCnt: String(post.comments),
    approveCnt: likes.count(post.id),
    likeStaus: likes.has(user, post.id) ? '1' : '0',
    isFav: favorites.has(user, post.id) ? 1 : 0,
    approveStatus: post.approveStatus,
    topicId: post.topicId ?? null,
    topicName: topics.find(({ id }) => id === post.topicId)?.keyword ?? null,
    grpId: post.circleId ?? null,
    grpName: circleBook.names.get(post.circleId ?? '') ?? null,
  }
}
