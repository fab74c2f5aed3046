import { reaction } from 'mobx'
import { trackPageEnd, trackPageSkipMissing, trackPageStart } from '../content/analytics/track.ts'
import { isTracking, onQuickTrackingReady } from '../content/analytics/tracking.ts'
import { LaunchController } from '../core/launch/launch-controller.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Registry } from '../core/registry.ts'
import { AppLifecycle } from '../phone/lifecycle.ts'
import { homeChannelDisplayName } from './channels/channel-map.ts'
import { HomeEditionController } from '../core/home-edition.ts'
import { HomeFeatureGuideStore } from './guide/feature-guide-store.ts'
import { HomeTabController } from './home-tab-controller.ts'

const page = 'home_pg'

/** What was told when the page view began; nothing while none is open. */
let open: Record<string, string> | undefined

/** Reports for how long the home page's news are read. No page has to tell it anything. */
export const HomePageViewTracker = {
  /** Follows what the user sees; answers how to stop, which ends the view. */
  follow() {
    const stops = [
      onQuickTrackingReady(evaluate),
      reaction(sight, evaluate, { fireImmediately: true }),
      AppLifecycle.listen(evaluate),
    ]
    return () => {
      endIfOpen()
      for (const stop of stops) stop()
    }
  },
}

/** Of the pages above the news only an article ends their view: it reports one of its own. */
function sight() {
  if (!newsShow() || QvNavigator.pages.some(({ name }) => name === '/article-detail')) return 'left'
  return QvNavigator.pages.length > 1 ? 'covered' : 'seen'
}

function evaluate() {
  // A page out of sight may be closed without another word.
  const away = AppLifecycle.state === 'hidden' || AppLifecycle.state === 'paused'
  if (away || sight() === 'left') endIfOpen()
  else if (sight() === 'seen') tryStart()
}

function tryStart() {
  if (open || !isTracking()) return
  const selected = Registry.find(HomeTabController)?.selected
  const name = selected ? homeChannelDisplayName(selected) : ''
  if (!name) return trackPageSkipMissing(page, ['current_channel_name'])
  open = { current_page_name: '首页', current_page_id: page, current_channel_name: name }
  trackPageStart(page, open)
}

function endIfOpen() {
  if (!open) return
  trackPageEnd(page, open)
  open = undefined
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
