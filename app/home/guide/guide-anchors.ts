import { createRef, type RefObject } from 'react'
import type { QvTabsState } from '../../ui/tabs/tabs.tsx'
import { homeChannelConfigText, isFields, type ChannelConfig } from '../channels/channel-map.ts'

/** By these the feature guide finds what it points at. Each is the `ref` of one element at most. */
export const HomeFeatureGuideAnchors = {
  quickActions: createRef<HTMLDivElement>(),
  channelTabs: createRef<QvTabsState>(),
  /** The whole section of service shortcuts, and the card in it. */
  services: createRef<HTMLDivElement>(),
  serviceCard: createRef<HTMLDivElement>(),
  bottomBar: createRef<HTMLElement>(),

  rectOf: (anchor: RefObject<HTMLElement | null>) => anchor.current?.getBoundingClientRect(),

  /** Whether a channel's record is that of the international channel. */
  isSelvoraTouch(channel: unknown) {
    if (!isFields(channel)) return false
    const config = isFields(channel.config) ? (channel.config as ChannelConfig) : undefined
    const name = `${channel.subNm ?? ''} ${channel.catname ?? ''}`.toUpperCase()
    return homeChannelConfigText(config, 'layout') === 'discover' || name.includes('SELVORA TOUCH')
  },
}
