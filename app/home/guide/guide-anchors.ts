import { createRef, type RefObject } from 'react'
import { isFields } from '../../core/server/fields.ts'
import type { QvTabsState } from '../../ui/tabs/tabs.tsx'
import { homeChannelConfigText, type ChannelConfig } from '../channels/channel-map.ts'

/** By these the feature guide finds what it points at. Each is the `ref` of one element at most. */
export const HomeFeatureGuideAnchors = {
  /** The main screen itself: all places are told from its corner, since a desk shows it within a frame. */
  screen: createRef<HTMLDivElement>(),
  quickActions: createRef<HTMLDivElement>(),
  channelTabs: createRef<QvTabsState>(),
  /** The whole section of service shortcuts, and the card in it. */
  services: createRef<HTMLDivElement>(),
  serviceCard: createRef<HTMLDivElement>(),
  bottomBar: createRef<HTMLElement>(),

  rectOf: (anchor: RefObject<HTMLElement | null>) => placeOf(anchor.current?.getBoundingClientRect()),

  /** Whether a channel's record is that of the international channel. */
  isSelvoraTouch(channel: unknown) {
    if (!isFields(channel)) return false
    const config = isFields(channel.config) ? (channel.config as ChannelConfig) : undefined
    const name = `${channel.subNm ?? ''} ${channel.catname ?? ''}`.toUpperCase()
    return homeChannelConfigText(config, 'layout') === 'discover' || name.includes('SELVORA TOUCH')
  },
}

/** A place in the window as one on the main screen. */
export function placeOf(rect: DOMRect | undefined) {
  const corner = HomeFeatureGuideAnchors.screen.current?.getBoundingClientRect()
  return rect && new DOMRect(rect.x - (corner?.x ?? 0), rect.y - (corner?.y ?? 0), rect.width, rect.height)
}
