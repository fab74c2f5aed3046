import { QvNavigator } from '../../core/navigator/navigator.ts'
import { postTypes, type CirclePost } from './circle-post.ts'
import type { SnapshotMineItem } from './store/own-snapshots.ts'
import { rememberSnapshotTopicTitle } from './store/topics.ts'

export interface PostDetailArguments {
  id: string
  /** The list of favourites knows it better than the server's answer. */
  isFavorited?: boolean
}

/** A post's own page. It hands nothing back: what happens there shows on the post's one record. */
export async function openPostDetail(id: string, { isFavorited }: { isFavorited?: boolean } = {}) {
  await QvNavigator.push('/tavrin-snapshot-detail', { id, isFavorited } satisfies PostDetailArguments)
}

export interface TopicFeedArguments {
  id: string
  title: string
}

/** The posts of one topic. On such a page it does nothing. */
export async function openTopicFeed({ id, title }: TopicFeedArguments) {
  rememberSnapshotTopicTitle(id, title)
  await QvNavigator.push('/tavrin-snapshot-topic', { id, title } satisfies TopicFeedArguments)
}

export interface ComposerArguments {
  /** One of the `postTypes`. */
  atype: string
  /** The circle that is chosen at first. */
  circleId?: string
  /** The own snapshot to rework. */
  editId?: string
  /** The draft to go on with. */
  draftId?: string
}

/** The new post, whose id is empty where the server named none; the reworked snapshot; true for a saved draft. */
export type ComposerResult = CirclePost | SnapshotMineItem | true | undefined

/** Writes a snapshot, or a post for a circle. It asks for no sign-in. */
export const openComposer = (told: Partial<ComposerArguments> = {}): Promise<ComposerResult> =>
  QvNavigator.push('/tavrin-snapshot-publish', {
    atype: postTypes.snapshot,
    ...told,
  } satisfies ComposerArguments)

export const isNewPost = (result: ComposerResult): result is CirclePost =>
  typeof result === 'object' && 'author' in result
