import { currentUid } from '../../../account/local-session.ts'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { fieldText, firstText, isFields } from '../../../core/server/fields.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { parseSnapshotArticlesPage, postTypes, type CirclePost } from '../circle-post.ts'
import { readServerPage, type PagedResult } from '../server-page.ts'
import { seedOwnSnapshots } from './own-snapshots.ts'
import { askForPost, postLikes } from './post-likes.ts'
import { PostStore } from './post-store.ts'
import { fetchSampleDetail, fetchSamplePosts } from './samples.ts'

export type SnapshotFilter = 'latest' | 'hot'

/** What a feed's query says for each order. */
export const feedOrder = (filter: SnapshotFilter) => ({
  sort: filter === 'hot' ? 'view_cnt' : 'create_time',
  order: 'desc',
})

interface ArticlesQuery {
  atype?: string
  onlyJoined?: boolean
  grpId?: string
  sort?: string
  order?: string
  topicId?: string
}

/** A circle that the user may post in. */
export interface SnapshotPublishCircle {
  id: string
  name: string
  coverUrl: string
  intro: string
}

/** The pages that came last, oldest first, each with the way to ask for it again. */
const recentPages = new Map<string, { posts: CirclePost[]; askAgain: () => Promise<unknown> }>()
const mostRecentPages = 8

// Whoever signs in sees their hearts and stars, while every list keeps its rows and its place.
AuthSession.addUidListener(() => {
  if (!QvToken.getToken()) return
  for (const { posts, askAgain } of recentPages.values())
    if (posts.some(({ id }) => postLikes.isUnsure(id))) askAgain().catch(() => {})
})

export async function fetchArticlesFromApi(categoryId: string, page: number, query: ArticlesQuery = {}) {
  const given = (value?: string) => value?.trim() || undefined
  const data = {
    pageSize: 10,
    pageNo: Math.max(page, 1),
    uid: currentUid(),
    atype: given(query.atype),
    onlyJoined: query.onlyJoined ? 1 : undefined,
    grpId: given(query.grpId),
    sort: given(query.sort),
    order: given(query.order),
    topicId: given(query.topicId),
  }
  const read = PostStore.reader()
  const answer = await QvHttp.get('/vrk-web/webuser-selfmedia/getArticles', {
    data,
    needsAccount: query.onlyJoined,
  })
  const found = parseSnapshotArticlesPage(answer, categoryId, data.pageNo, read)
  const key = JSON.stringify([page, query])
  recentPages.delete(key)
  recentPages.set(key, { posts: found.items, askAgain: () => fetchArticlesFromApi(categoryId, page, query) })
  if (recentPages.size > mostRecentPages) recentPages.delete(recentPages.keys().next().value!)
  return found
}

/** The server has the feeds "recommend" and "snapshot"; the samples answer for any other. */
export function fetchPosts(
  category: string,
  page: number,
  { snapshotFilter = 'latest', topicId }: { snapshotFilter?: SnapshotFilter; topicId?: string } = {},
): Promise<PagedResult<CirclePost>> {
  if (category === 'recommend')
    return fetchArticlesFromApi(category, page, { atype: postTypes.circle, topicId })
  if (category !== 'snapshot') return fetchSamplePosts(category, page, snapshotFilter === 'hot', topicId)
  const query = { atype: postTypes.snapshot, ...feedOrder(snapshotFilter), topicId }
  return fetchArticlesFromApi(category, page, query)
}

/** Nothing for a post that is gone. */
export async function fetchSnapshotDetail(postId: string) {
  const id = postId.trim()
  if (!id) return undefined
  if (QvToken.isMockSession) {
    seedOwnSnapshots()
    return fetchSampleDetail(id)
  }
  const read = PostStore.reader()
  const { result } = await askForPost(id)
  if (result === undefined || result === null) return undefined
  if (!isFields(result)) throw new Error('随手拍详情缺少 result')
  return read(result)
}

/** The server's own answer: the composer and the circles read different things from it. */
export const askForJoinedCircles = (pageNo: number, pageSize = 100) =>
  QvHttp.get('/vrk-web/self-media/group/joined/list', {
    data: { pageNo, pageSize, joinSts: 1 },
    needsAccount: true,
  })

export async function fetchJoinedCirclesPage(asked: number) {
  const page = Math.max(asked, 1)
  const answer = await askForJoinedCircles(page)
  return readServerPage<SnapshotPublishCircle>(answer, { name: '圈子列表', page }, (record) => {
    const [id, name] = [firstText([record.gid, record.grpId]), fieldText(record.grpNm)]
    if (!id || !name) return undefined
    return { id, name, coverUrl: fieldText(record.grpCoverUrl), intro: fieldText(record.grpIntro) }
  })
}
