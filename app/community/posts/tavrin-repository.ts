import {
  fetchPostsByUser,
  fetchSnapshotUser,
  isFollowed,
  isSnapshotSelf,
  toggleFollow,
} from './store/authors.ts'
import { fetchSnapshotComments, submitSnapshotComment, toggleCommentLike } from './store/comments.ts'
import { SnapshotDraftStore } from './store/draft-store.ts'
import {
  fetchArticlesFromApi,
  fetchJoinedCirclesPage,
  fetchPosts,
  fetchSnapshotDetail,
} from './store/feeds.ts'
import { fetchMineItem, fetchMineSnapshots, resubmitMineSnapshot } from './store/own-snapshots.ts'
import { publishArticle, uploadPublishMedia } from './store/publishing.ts'
import { toggleFavorite, toggleLike } from './store/reactions.ts'
import { fetchSnapshotTopicsPage, rememberSnapshotTopicTitle, snapshotTopicTitle } from './store/topics.ts'

/** All that the community's pages ask about posts. The posts that it answers are the `PostStore`'s own records. */
export const TavrinRepository = {
  fetchPosts,
  fetchArticlesFromApi,
  fetchSnapshotDetail,
  fetchJoinedCirclesPage,

  fetchSnapshotTopicsPage,
  fetchSnapshotTopics: async () => (await fetchSnapshotTopicsPage(1)).items,
  rememberSnapshotTopicTitle,
  snapshotTopicTitle,

  toggleLike,
  toggleFavorite,

  fetchSnapshotComments,
  submitSnapshotComment,
  toggleCommentLike,

  fetchSnapshotUser,
  fetchPostsByUser,
  isSnapshotSelf,
  isFollowed,
  toggleFollow,

  uploadPublishMedia,
  publishArticle,
  fetchMineSnapshots,
  fetchMineItem,
  resubmitMineSnapshot,

  fetchSnapshotDraft: (id: string) => SnapshotDraftStore.ensure().then(() => SnapshotDraftStore.get(id)),
}
