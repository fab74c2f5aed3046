import { QvToken } from '../../../core/server/token.ts'
import { postTypes } from '../../posts/circle-post.ts'
import { feedOrder, fetchArticlesFromApi, type SnapshotFilter } from '../../posts/store/feeds.ts'

export type InterestCirclePostSort = SnapshotFilter
export type InterestFeedFilter = 'all' | 'joinedOnly'

/** The posts of one circle. */
export const fetchCirclePosts = (circleId: string, page: number, sort: InterestCirclePostSort) =>
  fetchArticlesFromApi('interest', page, { grpId: circleId, ...feedOrder(sort) })

/** The posts of all circles, or of those that the user has joined. */
export async function fetchPosts(filter: InterestFeedFilter, page: number) {
  if (filter === 'all') return fetchArticlesFromApi('interest', page, { atype: postTypes.circle })
  if (!QvToken.getToken()) return { items: [], page, hasMore: false }
  return fetchArticlesFromApi('interest', page, { onlyJoined: true })
}
