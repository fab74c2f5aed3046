/*
 * Pairs the label of each tab with its page, and carries out the change from one tab to another.
 * The home tab is imported outright, while the code of the other four is fetched through lazyView.
 * A change ends in the navigator's index, which the main screen observes.
 */
import type { ComponentType } from 'react'
import { watchTab } from '../content/watch-entry-request.ts'
import { text } from '../core/language.ts'
import { lazyView } from '../core/navigator/lazy-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { playClick } from '../phone/click-sound.ts'
import { BlueTabFrame } from '../ui/tab-head/blue-tab-frame.tsx'
import { TvSlot } from '../watch/tv/tv-slot.ts'
import { HomeTab } from '../home/home-tab.tsx'
import { ProfileTabFrame } from '../me/tab/tab-frame.tsx'

const LiveTab = lazyView(() => import('../watch/live-tab.tsx'), 'LiveTab', BlueTabFrame)
const TavrinTab = lazyView(() => import('../community/tavrin-tab.tsx'), 'TavrinTab', BlueTabFrame)
const ServiceTab = lazyView(() => import('../services/service-tab.tsx'), 'ServiceTab', BlueTabFrame)
const ProfileTab = lazyView(() => import('../me/tab/profile-tab.tsx'), 'ProfileTab', ProfileTabFrame)

interface MainTab {
  /**
   * A function, so that the label is read at each render and not fixed when the module loads.
   */
  label: () => string
  Page: ComponentType
}

/** The tabs of the main screen, in the order of the bar. */
export const mainTabs: MainTab[] = [
  { label: () => text('首页', 'Home'), Page: HomeTab },
  { label: () => 'Watch', Page: LiveTab },
  { label: () => text('Tavrin圈', 'Trade'), Page: TavrinTab },
  { label: () => text('服务', 'Services'), Page: ServiceTab },
  { label: () => text('我的', 'Me'), Page: ProfileTab },
]

/** What a tap on the bar does. */
export function switchMainTab(from: number, to: number) {
  // A tap on the current tab makes no sound and leaves a running TV alone.
  if (from === to) return
  // Not awaited, and a failure is swallowed: the tab changes even if no sound can be played.
  playClick().catch(() => {})
  // A visited tab stays mounted, so leaving it doesn't stop the TV through unmounting.
  if (from === watchTab) TvSlot.get()?.stop()
  QvNavigator.mainTabIndex = to
}
