/*
 * Provides the sample users and posts and answers feeds and detail pages from them after a short
 * wait. `ensureSeeded` puts the posts into `PostStore` once per run, and the fetches read from
 * that store, so they also find posts that came from elsewhere.
 */
import { pause } from '../../../phone/waiting.ts'
import { circlePost, defaultAvatar, type CirclePost, type CircleUser } from '../circle-post.ts'
import { pageOfList } from '../server-page.ts'
import { PostStore } from './post-store.ts'

// What stands in for the server in sample sessions, and wherever it has no path yet.

export const sampleDelay = ({ short = false } = {}) => pause(short ? 120 : 280)

const user = (id: string, name: string, badge?: Partial<CircleUser>): CircleUser => ({
  id,
  name,
  avatar: defaultAvatar,
  ...badge,
})

/**
 * Ids tell users apart, not names: `u1` and `u3` share one. `u_me` stands for whoever is signed
 * in.
 */
export const sampleUsers = {
  u1: user('u1', '阿澜爱拍照'),
  u2: user('u2', 'Tavrin观察员'),
  u3: user('u3', '阿澜爱拍照', { badgeLabel: '特约拍客', badgeColor: '#1268f9' }),
  u4: user('u4', '追光的小周', { badgeLabel: '摄影达人', badgeColor: '#f5a623' }),
  u_me: user('u_me', 'Tavrin圈友'),
  c_coconut: user('c_coconut', '椰子不加冰'),
  c_seaside: user('c_seaside', '海边散步的人'),
}

/**
 * Compares ids instead of indexing the object, so a name like 'constructor' finds no user.
 */
export const sampleUser = (id: string) => Object.values(sampleUsers).find((known) => known.id === id)

const leaf = 'assets/circle/feed_leaf.jpg'
const starfish = 'assets/circle/feed_starfish.jpg'
const snow = 'assets/circle/feed_snow.jpg'
const beach = 'assets/circle/snapshot/snapshot_beach.jpg'

export const sampleSnapshotPictures = [
  'assets/circle/snapshot/snapshot_palms.jpg',
  beach,
  'assets/circle/snapshot/snapshot_building.jpg',
]

let seededAt: number | undefined

/** Counted back from the seeding, so samples age while the app runs. */
export const minutesAgo = (minutes: number) => new Date((seededAt ?? Date.now()) - minutes * 60_000)

function samplePosts(): CirclePost[] {
  const { u1, u2, u3, u4 } = sampleUsers
  // `told` is spread last, so `snapshot` replaces the category 'recommend' for p4 and p5.
  const post = (id: string, author: CircleUser, hours: number, content: string, told: Partial<CirclePost>) =>
    circlePost({ id, categoryId: 'recommend', author, createdAt: minutesAgo(hours * 60), content, ...told })
  const snapshot = { categoryId: 'snapshot', regionLabel: 'Selvora' }
  return [
    post('p1', u1, 1, '记录我的生活', {
      imageUrls: [leaf, starfish, snow],
      commentCount: 122,
      likeCount: 324,
    }),
    post('p2', u2, 3, '同一个周末，有人在赶海，有人去看雪。', {
      imageUrls: [starfish, snow],
      commentCount: 56,
      likeCount: 189,
    }),
    post('p3', u2, 24, '雨后的叶子，绿得像刚上过色。', {
      imageUrls: [leaf],
      commentCount: 12,
      likeCount: 88,
    }),
    post('p4', u3, 2, '骑楼老街的夜晚，每扇窗里都有故事', {
      ...snapshot,
      imageUrls: sampleSnapshotPictures,
      commentCount: 2,
      likeCount: 128,
      viewCount: 2368,
      locationLabel: '省城 · 骑楼老街',
      topicId: 'sunset',
    }),
    post('p5', u4, 6, '收摊前的最后一缕光，落在了沙滩上。', {
      ...snapshot,
      imageUrls: [beach],
      commentCount: 1,
      likeCount: 316,
      viewCount: 860,
      locationLabel: '省城 · 月牙湾',
      topicId: 'street',
      wideSingleImage: true,
    }),
  ]
}

export function ensureSeeded() {
  if (seededAt !== undefined) return
  // Set before the posts are built, because `minutesAgo` counts from it: p3, at 24 hours, lies
  // 1440 minutes before this moment.
  seededAt = Date.now()
  // A post that the store already knows under a sample's id stays as it is.
  for (const post of samplePosts()) PostStore.offer(post)
}

export const newestFirst = (a: { createdAt: Date }, b: { createdAt: Date }) => +b.createdAt - +a.createdAt

export async function fetchSamplePosts(category: string, page: number, hot: boolean, topicId?: string) {
  ensureSeeded()
  await sampleDelay()
  // `all` makes a new array, so sorting in place leaves the store's order alone.
  const posts = PostStore.all()
    .filter((post) => post.categoryId === category && (!topicId || post.topicId === topicId))
    .sort(hot ? (a, b) => b.likeCount - a.likeCount : newestFirst)
  // Pages of two: with just the samples, 'recommend' gives p1 and p2, then p3.
  return pageOfList(posts, page, 2)
}

/**
 * Kept for the whole run; a sign-out doesn't empty it.
 */
const opened = new Set<string>()

/** The first opening counts as a view. */
export async function fetchSampleDetail(id: string) {
  ensureSeeded()
  await sampleDelay()
  const post = PostStore.get(id)
  // No wait lies between this check and the mark, so two openings at once count one view. An
  // unknown id isn't marked, and its first successful opening still counts.
  if (post && !opened.has(id)) {
    opened.add(id)
    post.viewCount++
  }
  return post
}
