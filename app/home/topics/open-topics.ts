import { trackHomeTopicEntryClk } from '../../content/analytics/track.ts'
import { openTopic } from '../../content/open-topic.ts'
import type { HomeInlineBanner } from '../../content/inline-banner.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'

export function openHomeTopicBanner({ id, title, image, subtitle }: HomeInlineBanner) {
  trackHomeTopicEntryClk(id, title)
  openTopic({ subId: id, title, cover: image, desc: subtitle })
}

export interface TopicsMoreArguments {
  title: string
}

export const openHomeTopicsMore = (title: string) =>
  void QvNavigator.push('/home-topics-more', { title } satisfies TopicsMoreArguments)
