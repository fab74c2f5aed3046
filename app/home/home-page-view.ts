import { reaction } from 'mobx'
import { trackPageEnd, trackPageSkipMissing, trackPageStart } from '../content/analytics/track.ts'
import { isTracking, onQuickTrackingReady } from '../content/analytics/tracking.ts'
import { LaunchController } from '../core/launch/launch-controller.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Registry } from '../core/registry.ts'
import { homeChannelDisplayName } from './channels/channel-map.ts'
import { HomeEditionController } from '../core/home-edition.ts'
import { HomeFeatureGuideStore } from './guide/feature-guide-store.ts'
import { HomeTabController } from './home-tab-controller.ts'

const page = 'home_pg'

/** What was told when the page view began; nothing while none is open. */
let open: Record<string, string> | undefined

/** Reports for how long the home page's news are read. */
export const HomePageViewTracker = {
  /** Follows what shows on the main screen; answers how to stop, which ends the view. */
  follow() {
    const stops = [
      onQuickTrackingReady(HomePageViewTracker.evaluate),
      reaction(newsShow, HomePageViewTracker.evaluate, { fireImmediately: true }),
    ]
    return () => {
      HomePageViewTracker.endIfOpen()
      for (const stop of stops) stop()
    }
  },

  /** Begins or ends the view by what shows now. Pages above the home page call it when they close. */
  evaluate() {
    const onTop = ['', '/'].includes(QvNavigator.currentRoute ?? '')
    if (!newsShow() || !onTop) return HomePageViewTracker.endIfOpen()
    if (open || !isTracking()) return
    const selected = Registry.find(HomeTabController)?.selected
    const name = selected ? homeChannelDisplayName(selected) : ''
    if (!name) return trackPageSkipMissing(page, ['current_channel_name'])
    open = { current_page_name: '首页', current_page_id: page, current_channel_name: name }
    trackPageStart(page, open)
  },

  endIfOpen() {
    if (!open) return
    trackPageEnd(page, open)
    open = undefined
  },
}

function newsShow() {
  const home = Registry.find(HomeTabController)
  return (
    Registry.find(LaunchController)?.launchDone === true &&
    HomeEditionController.edition === 'zh' &&
    QvNavigator.mainTabIndex === 0 &&
    !HomeFeatureGuideStore.shouldShow &&
    home?.gate === 'ready' &&
    home.channels.length > 0
  )
}
