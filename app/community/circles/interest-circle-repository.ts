import {
  fetchAllCirclesPage,
  fetchCircleById,
  fetchDiscoverCircles,
  fetchMineCircles,
  fetchMyCircles,
  joinCircle,
  leaveCircle,
} from './store/circle-calls.ts'
import { fetchCirclePosts, fetchPosts } from './store/circle-feeds.ts'
import {
  addComment,
  createCircle,
  fetchComments,
  fetchInterestCategories,
  publishPost,
} from './store/circle-store.ts'

/** All that the circles' pages ask. The feeds answer the `PostStore`'s own records, which the cards like and save. */
export const InterestCircleRepository = {
  fetchMyCircles,
  fetchMineCircles,
  fetchDiscoverCircles,
  fetchAllCirclesPage,
  fetchCircleById,
  joinCircle,
  leaveCircle,

  fetchPosts,
  fetchCirclePosts,

  fetchInterestCategories,
  createCircle,
  publishPost,
  fetchComments,
  addComment,
}
