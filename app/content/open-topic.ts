import { QvNavigator } from '../core/navigator/navigator.ts'

/** A topic, with what its page can show before it has loaded. */
export interface TopicArguments {
  subId: string
  title: string
  cover: string
  desc: string
}

export function openTopic(topic: TopicArguments) {
  if (topic.subId) void QvNavigator.push('/home-topic-detail', topic)
}
