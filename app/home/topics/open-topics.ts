/*
 * Opens topic pages and topic lists. The entry opener records the click before it opens the topic,
 * and the banner opener goes through it with its fields renamed, so both are tracked alike. The
 * other two push a route with typed arguments and track nothing.
 */
import { trackHomeTopicEntryClk } from '../../content/analytics/track.ts'
import type { HomeInlineBanner } from '../../content/inline-banner.ts'
import { openTopic } from '../../content/open-topic.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import type { HomeTopicEntry } from './topic-entry.ts'

export function openHomeTopicEntry(topic: Pick<HomeTopicEntry, 'id' | 'name' | 'cover' | 'intro'>) {
  const { id, name, cover, intro } = topic
  trackHomeTopicEntryClk(id, name)
  openTopic({ subId: id, title: name, cover, desc: intro })
}

export const openHomeTopicBanner = ({ id, title, image, subtitle }: HomeInlineBanner) =>
  openHomeTopicEntry({ id, name: title, cover: image, intro: subtitle })

export interface TopicsMoreArguments {
  title: string
}

export const openHomeTopicsMore = (title: string) =>
  void QvNavigator.push('/home-topics-more', { title } satisfies TopicsMoreArguments)

export interface TopicSectionArguments {
  sectionId: string
  name: string
}

/**
 * Picks out the two fields, so a caller may pass a larger object, such as a whole section, and
 * only these reach the route.
 */
export const openHomeTopicSection = ({ sectionId, name }: TopicSectionArguments) =>
  void QvNavigator.push('/home-topic-section', { sectionId, name } satisfies TopicSectionArguments)
