/*
 * Builds the root page, where the launch controller's state decides what is mounted. `homeBegins`
 * puts the main screen beneath the launch screens, and `launchDone` takes those away.
 */
import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { RootBackGuard } from '../exit/root-back-guard.tsx'
import { Registry } from '../registry.ts'
import { AdSplashPage } from './ad-splash-page.tsx'
import { GuidePage } from './guide-page.tsx'
import css from './launch-page.module.css'
import { LaunchController } from './launch-controller.ts'
import { SplashPage } from './splash-page.tsx'

/** The root page: the screens of the launch, then the main screen that the home feature gives. */
export function launchPage(Home: ComponentType): ComponentType {
  return observer(function LaunchPage() {
    const launch = Registry.ensure(LaunchController)
    const { launchDone, homeBegins } = launch
    // The main screen keeps its place in the tree when `launchDone` turns true: just the class of
    // its wrapper changes, so what it has built up behind the splash isn't mounted anew.
    return (
      <RootBackGuard>
        {(launchDone || homeBegins) && (
          <div className={launchDone ? css.screen : css.beginning}>
            <Home />
          </div>
        )}
        {!launchDone && (
          <div className={css.screen}>
            <LaunchScreen launch={launch} />
          </div>
        )}
      </RootBackGuard>
    )
  })
}

/**
 * The splash is the fallback for whatever stage has no screen of its own here.
 */
const LaunchScreen = observer(function LaunchScreen({ launch }: { launch: LaunchController }) {
  if (launch.stage === 'guide') return <GuidePage launch={launch} />
  if (launch.stage === 'ad') return <AdSplashPage ad={launch.ad} />
  return <SplashPage />
})
