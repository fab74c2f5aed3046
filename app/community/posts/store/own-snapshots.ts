/*
 * Holds the user's own snapshots in one module-level list, pages through them by review status and
 * puts a reworked one back under review. A listing goes to the server, or in a mock session to the
 * sample items here; both ways hand back posts from `PostStore`. The list holds what a post has no
 * field for, such as the status and the reject reason, while counts are read from the store's
 * record where there is one. When the uid listener runs the list is dropped, and the next call
 * that needs it builds the samples again.
 */
import { AuthSession } from '../../../core/server/auth-session.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { formatSnapshotDateTime, minutesAndSeconds } from '../../trade-copy.ts'
import { circlePost, parseSnapshotArticlesPage, postTypes, type CirclePost } from '../circle-post.ts'
import { pageOfList } from '../server-page.ts'
import { SnapshotDraftStore } from './draft-store.ts'
import { PostStore } from './post-store.ts'
import { ensureSeeded, sampleDelay, sampleSnapshotPictures, sampleUsers } from './samples.ts'
import { snapshotTopicTitle } from './topics.ts'

export type SnapshotMineStatus = 'published' | 'reviewing' | 'rejected'

/**
 * Values of the server's filter: 'reviewing' is asked for as '-1', and a query without a status
 * sends an empty string instead.
 */
const approveStatus = { published: '1', reviewing: '-1', rejected: '0' }

/** One of the user's own snapshots, as this run knows it: a sample, or one that was just published. */
export interface SnapshotMineItem {
  id: string
  status: SnapshotMineStatus
  content: string
  /** Addresses or the phone's files. */
  imageUrls: string[]
  /**
   * Can be larger than the number of addresses: `mine_3` has two media but no `imageUrls`, and
   * `hasCover` accepts the count alone.
   */
  mediaCount: number
  isVideo: boolean
  videoPath?: string
  durationSeconds?: number
  topicId?: string
  topicTitle?: string
  locationLabel?: string
  createdAt: Date
  rejectReason?: string
  viewCount: number
  likeCount: number
  commentCount: number
}

export const SnapshotMineItem = {
  timeLabel: ({ status, createdAt }: SnapshotMineItem) =>
    `${status === 'published' ? '发布于' : '提交于'} ${formatSnapshotDateTime(createdAt)}`,

  // A missing length becomes -1 and gives no label, while 0 counts as known and is shown.
  durationLabel: ({ isVideo, durationSeconds = -1 }: SnapshotMineItem) =>
    isVideo && durationSeconds >= 0 ? minutesAndSeconds(durationSeconds) : undefined,

  hasCover: (item: SnapshotMineItem) => item.imageUrls.length > 0 || item.isVideo || item.mediaCount >= 1,
}

export interface SnapshotMineQuery {
  posts: CirclePost[]
  hasMore: boolean
  total: number
}

/** A reworked snapshot. */
export interface SnapshotPublishRequest {
  content: string
  imagePaths: string[]
  videoPath?: string
  topicId?: string
  /** Its first counts before `topicId`. */
  topicIds?: string[]
}

/**
 * Fills in what `told` leaves out. The spread comes last, so given values win, like the
 * `mediaCount` of 2 in `mine_3` over the 0 counted from its absent addresses. A key passed as
 * undefined would also win over its default.
 */
const ownItem = (told: Pick<SnapshotMineItem, 'id' | 'status' | 'content'> & Partial<SnapshotMineItem>) =>
  ({
    imageUrls: [],
    mediaCount: told.imageUrls?.length ?? 0,
    isVideo: Boolean(told.videoPath),
    topicTitle: snapshotTopicTitle(told.topicId),
    createdAt: new Date(),
    viewCount: 0,
    likeCount: 0,
    commentCount: 0,
    ...told,
  }) as SnapshotMineItem

/**
 * Built anew on each call, so nothing reworked in one session shows up in the next. `Date` counts
 * months from 0: 9 is October.
 */
const sampleItems = () => [
  ownItem({
    id: 'mine_1',
    status: 'published',
    content: '傍晚的海风刚刚好，落日把整条街都染成了橘色。',
    createdAt: new Date(2026, 9, 16, 12, 17),
    imageUrls: sampleSnapshotPictures,
    topicId: 'sunset',
    locationLabel: '省城 · 西海岸',
    viewCount: 2368,
    likeCount: 128,
    commentCount: 36,
  }),
  ownItem({
    id: 'mine_2',
    status: 'reviewing',
    content: '清晨的渔港，第一批船回来了。',
    createdAt: new Date(2026, 9, 17, 9, 20),
    isVideo: true,
    durationSeconds: 28,
    topicId: 'life',
    locationLabel: '省城 · 中心渔港',
  }),
  ownItem({
    id: 'mine_3',
    status: 'rejected',
    content: '夜市里排队最长的那一家清补凉。',
    createdAt: new Date(2026, 9, 15, 18, 30),
    mediaCount: 2,
    locationLabel: '省城 · 南门夜市',
    rejectReason: '画面较模糊，请补充清晰素材',
  }),
  ownItem({
    id: 'mine_4',
    status: 'published',
    content: '下班绕了点路，只为多看一眼海。',
    createdAt: new Date(2026, 9, 14, 17, 45),
    mediaCount: 1,
    topicId: 'daily',
    locationLabel: '省城 · 滨海大道',
    viewCount: 986,
    likeCount: 65,
    commentCount: 12,
  }),
]

/** Newest first; nothing until they are first needed. */
let own: SnapshotMineItem[] | undefined

// `PostStore` outlives the session and every user writes as `u_me`, so the old user's posts must
// be parted from that id here.
AuthSession.addUidListener(() => {
  for (const post of PostStore.all().filter(({ author }) => author.id === sampleUsers.u_me.id)) {
    // `PostStore.offer` prefers a known record, so a sample left in the store would bring its old
    // counts into the next session.
    if (post.categoryId === 'mine_snapshot') PostStore.forget(post.id)
    // What was just published stays in the feeds, but isn't the next user's own.
    else post.author = { ...post.author, id: post.id }
  }
  // Undefined, not an empty array: `seedOwnSnapshots` would take an empty one for a seeded list.
  own = undefined
})

/**
 * Offers rather than remembers, so listing an item again keeps the counts that its record has
 * reached. The category keeps items that are under review or rejected out of the 'snapshot' feed.
 */
function asPost(item: SnapshotMineItem) {
  const { id, content, imageUrls, createdAt, locationLabel, topicId, videoPath: videoUrl } = item
  const told = { id, content, imageUrls, createdAt, locationLabel, topicId, videoUrl, ...countsOf(item) }
  return PostStore.offer(circlePost({ ...told, categoryId: 'mine_snapshot', author: sampleUsers.u_me }))
}

function countsOf({ viewCount, likeCount, commentCount }: CirclePost | SnapshotMineItem) {
  return { viewCount, likeCount, commentCount }
}

/**
 * Answers the list itself, not a copy: callers insert and replace in it.
 */
export function seedOwnSnapshots() {
  ensureSeeded()
  if (own) return own
  own = sampleItems()
  // The unpublished ones become posts when `fromSamples` lists them.
  for (const item of own) if (item.status === 'published') asPost(item)
  return own
}

/**
 * An id that is already listed keeps its place and status; a new one goes to the front.
 */
export function rememberPublishedMine({ id, content, imageUrls, videoUrl, topicId, createdAt }: CirclePost) {
  const items = seedOwnSnapshots()
  if (items.some((item) => item.id === id)) return
  items.unshift(
    ownItem({ id, status: 'published', content, imageUrls, videoPath: videoUrl, topicId, createdAt }),
  )
}

/** Without a status, all of them. */
export async function fetchMineSnapshots(
  page: number,
  status?: SnapshotMineStatus,
): Promise<SnapshotMineQuery> {
  const { items, hasMore, total } = await (QvToken.isMockSession ? fromSamples : fetchOwnPosts)(page, status)
  // The page counts the drafts above its list.
  await SnapshotDraftStore.ensure()
  return { posts: items, hasMore, total }
}

/** As the server lists them, also while they wait for their review. */
export async function fetchOwnPosts(
  page: number,
  status?: SnapshotMineStatus,
  atype: string = postTypes.snapshot,
) {
  const data = {
    pageNo: Math.max(page, 1),
    pageSize: 10,
    atype,
    approveStatus: status ? approveStatus[status] : '',
  }
  // Taken before the request goes out, so that a late answer doesn't undo a like given in the
  // meantime.
  const read = PostStore.reader()
  const answer = await QvHttp.get('/vrk-web/webuser-selfmedia/getArticlesList', { data, needsAccount: true })
  return parseSnapshotArticlesPage(answer, '', data.pageNo, read)
}

async function fromSamples(page: number, status?: SnapshotMineStatus) {
  // The list is read after the wait, and so shows what was published or reworked during it.
  await sampleDelay()
  const chosen = seedOwnSnapshots().filter((item) => !status || item.status === status)
  const found = pageOfList(chosen, page, 10)
  // Paging comes first, so just this page's items become posts; one that was reworked gets its new
  // record here.
  return { ...found, items: found.items.map(asPost) }
}

/** Nothing for a post that only the server knows. */
export async function fetchMineItem(id: string): Promise<SnapshotMineItem | undefined> {
  await sampleDelay({ short: true })
  const item = seedOwnSnapshots().find((known) => known.id === id)
  // A copy of the item with the store's counts: `mine_4` starts with 986 views and shows 987 once
  // its page was opened.
  return item && { ...item, ...countsOf(PostStore.get(id) ?? item) }
}

/** Puts the snapshot back under review. No server hears of it. */
export async function resubmitMineSnapshot(id: string, request: SnapshotPublishRequest) {
  await sampleDelay()
  const items = seedOwnSnapshots()
  const place = items.findIndex((item) => item.id === id)
  if (place < 0) throw new Error('mine item not found')
  const videoPath = request.videoPath?.trim()
  // A video rules out pictures, and a blank path counts as no video. The request tells no length,
  // so the old one is kept.
  const media = videoPath
    ? { videoPath, durationSeconds: items[place]!.durationSeconds }
    : { imageUrls: [...request.imagePaths] }
  const topicId = request.topicIds?.[0] ?? request.topicId
  // Without this, `asPost` would find the old record and go on listing the old text and pictures.
  PostStore.forget(id)
  // Takes the same place in the list, with counts at 0, the present time and no reject reason.
  return (items[place] = ownItem({
    id,
    status: 'reviewing',
    content: request.content.trim(),
    topicId,
    ...media,
  }))
}
