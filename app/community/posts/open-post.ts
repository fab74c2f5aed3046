import { QvNavigator } from '../../core/navigator/navigator.ts'
import { rememberSnapshotTopicTitle } from './store/topics.ts'

export interface PostDetailArguments {
  id: string
}

/** A post's own page. It hands nothing back: what happens there shows on the post's one record. */
export async function openPostDetail(id: string) {
  await QvNavigator.push('/tavrin-snapshot-detail', { id } satisfies PostDetailArguments)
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
