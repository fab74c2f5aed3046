import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { fieldText, isFields } from '../../core/server/fields.ts'
import type { ComposerResult } from '../posts/open-post.ts'
import type { SnapshotCommentSort } from '../posts/store/comments.ts'

export interface CommentsArguments {
  postId: string
  authorId: string
  sort: SnapshotCommentSort
}

export const openComments = (told: CommentsArguments): Promise<void> =>
  QvNavigator.push('/tavrin-snapshot-comments', told)

/** Answers whether the author is followed. */
export const openAuthor = (userId: string): Promise<boolean | undefined> =>
  QvNavigator.push('/tavrin-snapshot-author', userId)

export const openAllTopics = (): Promise<void> => QvNavigator.push('/tavrin-snapshot-topics')

/** Answers what the composer did, if a draft was published. */
export const openDrafts = (): Promise<ComposerResult> => QvNavigator.push('/tavrin-snapshot-drafts')

/** The page's argument where that is a text; else empty. */
export function useTextArgument() {
  const given = useLayer().arguments
  return typeof given === 'string' ? given : ''
}

/** The id that a page was given, bare or among its arguments. */
export function useIdArgument() {
  const given = useLayer().arguments
  return fieldText(isFields(given) ? given.id : typeof given === 'string' ? given : '')
}
