/*
 * Lays the bar, one `main` for each tab, the English edition and the guide side by side in one
 * root, and decides which of them can be seen and used. The tab index, the edition, the launch
 * state and the guide's store are read while rendering, and the flags made from them steer
 * classes, `inert`, effects and the back guard alike. A page that has been built stays mounted and
 * is merely hidden, so it keeps its state while the user is elsewhere.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState, type CSSProperties } from 'react'
import { LaunchTrace } from '../core/launch/launch-trace.ts'
import { LaunchController } from '../core/launch/launch-controller.ts'
import { useBackGuard } from '../core/navigator/navigator-view.tsx'
import { lazyView } from '../core/navigator/lazy-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Registry } from '../core/registry.ts'
import { QvSize } from '../core/screen/size.ts'
import { askForNotifications } from '../personal/notifications/plug-in.ts'
import { prepareClick } from '../phone/click-sound.ts'
import { QvCapsuleTabBar } from '../ui/capsule-tab-bar.tsx'
import { limited } from '../ui/tabs/tabs-controller.ts'
import { CodeWaiting } from '../ui/status/content-status.tsx'
import { HomeEditionController } from '../core/home-edition.ts'
import { HomeFeatureGuideOverlay } from './guide/feature-guide-overlay.tsx'
import { HomeFeatureGuideStore } from '../home/guide/feature-guide-store.ts'
import { HomeFeatureGuideAnchors } from '../home/guide/guide-anchors.ts'
import { HomePageViewTracker } from '../home/home-page-view.ts'
import css from './home-page.module.css'
import { mainTabs, switchMainTab } from './main-tabs.ts'

const HomeEnglishPage = lazyView(
  () => import('../home/edition/home-english-page.tsx'),
  'HomeEnglishPage',
  CodeWaiting,
)

/** The main screen: five tabs, each built when it is first visited, and the English edition over them. */
export const HomePage = observer(function HomePage() {
  const english = HomeEditionController.edition === 'en'
  // An index past the end is drawn as the last tab, while the navigator keeps its number: with
  // five tabs, 9 shows tab 4.
  const selected = limited(QvNavigator.mainTabIndex, mainTabs.length)
  const built = useSeen(selected)
  const editions = useSeen(english)

  // It is built while the splash still covers it.
  const shows = Registry.find(LaunchController)?.launchDone ?? true
  useEffect(() => {
    if (!shows) return
    // A frame callback runs before its frame is painted. The timeout inside it puts the mark after
    // that.
    const frame = requestAnimationFrame(() => setTimeout(() => LaunchTrace.mark('home-interactive')))
    return () => cancelAnimationFrame(frame)
  }, [shows])
  useEffect(() => (shows ? prepareClick() : undefined), [shows])
  useEffect(() => HomePageViewTracker.follow(), [])
  // Needs all four at once. When one of them ceases to hold, the overlay is unmounted and the page
  // can be used again.
  const guided = shows && !english && selected === 0 && HomeFeatureGuideStore.shouldShow
  // Returning true tells the navigator that back has been used up here. Under the splash both
  // cases are false, so back isn't held by this page.
  useBackGuard(() => {
    if (guided) HomeFeatureGuideStore.yieldThisSession()
    else if (shows && english) HomeEditionController.showChinese()
    return guided || (shows && english)
  })

  // The cast is needed because React's style type knows no custom properties.
  const room = { '--bar-room': `${QvCapsuleTabBar.overlapFor(QvSize.width)}px` } as CSSProperties
  // Hidden pages are inert too, so neither focus nor a screen reader gets into them. The capturing
  // handler hears a tap before the page does, even if a child stops the event. It is left out
  // during the guide, whose own buttons lie within this root.
  return (
    <div
      ref={HomeFeatureGuideAnchors.screen}
      className={css.screen}
      style={room}
      onClickCapture={shows && !guided ? askForNotifications : undefined}
    >
      {/* First, so that a keyboard needn't pass a whole feed on its way there. */}
      {!english && (
        <div className={css.bar} inert={guided}>
          <QvCapsuleTabBar
            ref={HomeFeatureGuideAnchors.bottomBar}
            selectedIndex={selected}
            labels={mainTabs.map(({ label }) => label())}
            onTap={(index) => switchMainTab(selected, index)}
          />
        </div>
      )}
      {mainTabs.map(({ Page }, i) => (
        <main
          key={i}
          className={i === selected && !english ? css.shown : css.hidden}
          inert={i !== selected || english || guided}
        >
          {built.has(i) && <Page />}
        </main>
      ))}
      {editions.has(true) && (
        <main className={english ? css.shown : css.hidden} inert={!english}>
          <HomeEnglishPage />
        </main>
      )}
      {guided && <HomeFeatureGuideOverlay />}
    </div>
  )
})

/** All values that have been given so far. */
function useSeen<T>(value: T): Set<T> {
  const [seen, setSeen] = useState(() => new Set([value]))
  // Setting state while rendering makes React start over before it renders the children, and the
  // check ends that after one round. A new set is needed, as React compares by identity. Going
  // from tab 0 to tab 3 turns {0} into {0, 3}.
  if (!seen.has(value)) setSeen(new Set([...seen, value]))
  return seen
}
