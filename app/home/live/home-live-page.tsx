/*
 * Shows the live recommendations inside the home tab, but only while both the channel and the main
 * tab are in view; otherwise just the background remains. The slow lives open as a page pushed on
 * top, which changes neither condition, so the recommendations stay mounted beneath it.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { lazyView } from '../../core/navigator/lazy-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { CodeWaiting } from '../../ui/status/content-status.tsx'
import { Page } from '../../ui/page/page.tsx'
import { usePageIsActive } from '../../ui/tabs/tabs-page-scope.ts'
import { LiveRecommendPage } from '../../watch/recommend/live-recommend-page.tsx'

/**
 * Must match Home's place in the tabs of home-page.tsx.
 */
const homeTab = 0
const background = '#f6f8fb'
const SlowLivePage = lazyView<'SlowLivePage', object>(
  () => import('../../watch/slow/slow-live-page.tsx'),
  'SlowLivePage',
  CodeWaiting,
)

/** The live channel: the Watch tab's recommendations, which with their preview exist only while it shows. */
export const HomeLivePage = observer(function HomeLivePage() {
  // The hook stands first because && skips its right side when the left is false; React needs the
  // same hooks called on every render.
  const shows = usePageIsActive() && QvNavigator.mainTabIndex === homeTab
  const openSlowMore = () => QvNavigator.pushPage(<SlowMorePage />)
  return (
    <div style={{ height: '100%', background }}>
      {shows && (
        <LiveRecommendPage pageActive hostTabIndex={homeTab} onOpenSlowMore={() => void openSlowMore()} />
      )}
    </div>
  )
})

const SlowMorePage = observer(function SlowMorePage() {
  // With minHeight 0 a flex item may become smaller than its content, which lets the list scroll
  // inside it.
  return (
    <Page title={text('慢直播', 'Slow Live')} foregroundColor="#1a1a1a" background={background}>
      <div style={{ flex: 1, minHeight: 0 }}>
        <SlowLivePage />
      </div>
    </Page>
  )
})
