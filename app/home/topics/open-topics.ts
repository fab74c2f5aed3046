import { trackHomeTopicEntryClk } from '../../content/analytics/track.ts'
import type { HomeInlineBanner } from '../../content/inline-banner.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'

export function openHomeTopicBanner({ id, title, image, subtitle }: HomeInlineBanner) {
  trackHomeTopicEntryClk(id, title)
  const topic = { subId: id, id, title, cover: image, image, desc: subtitle }
  void QvNavigator.push('/home-topic-detail', topic)
}

export const openHomeTopicsMore = (title: string) => void QvNavigator.push('/home-topics-more', { title })
