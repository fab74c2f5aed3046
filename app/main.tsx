import './global.css'
import { configure } from 'mobx'
import { createRoot } from 'react-dom/client'
import { ClosingPage } from './core/exit/closing-page.tsx'
import { LaunchTrace } from './core/launch/launch-trace.ts'
import { SplashWelcomeImage } from './core/launch/splash-welcome-image.ts'
import { QvNavigator } from './core/navigator/navigator.ts'
import { followSystemBack } from './core/navigator/system-back.ts'
import { Preparation } from './core/launch/preparation.ts'
import { preloadFirstPage } from './home/channel-pages.tsx'
import { AndroidRootBack } from './phone/android-root-back.ts'
import { endCutOffTransitions } from './phone/cut-off-transitions.ts'
import { keepZoomFromFields } from './phone/keyboard.ts'
import { MediaEngine } from './phone/media-engine.ts'
import { swipeWithMouse } from './phone/mouse-swipe.ts'
import { warmUp } from './phone/picture-warm-up.ts'
import { tellScrollEnds } from './phone/scroll-end.ts'
import { pause } from './phone/waiting.ts'
import { AppFrame } from './shell/app-frame.tsx'
import { keepAppOnDevice } from './shell/keep-app.ts'
import { prepare } from './shell/prepare.ts'
import { routes } from './routes.tsx'

configure({ enforceActions: 'never' })

LaunchTrace.start()
LaunchTrace.mark('main')
void Preparation.begin(prepare).then(() => LaunchTrace.mark('init-done'))
void warmUp('/assets/app/splash_welcome_full.png').then(() => LaunchTrace.mark('splash-decoded'))
void SplashWelcomeImage.prepareCachedFile()
// Only a player waits for the engine, whose process may take half a second to answer.
MediaEngine.initialise().catch((error) => console.error(error))
void preloadFirstPage()

// Not awaited here: code that loads meanwhile imports from this file's bundle, and would have to wait with it.
void Promise.all([holdLaunchScreen(), applyStyles()]).then(run)

async function holdLaunchScreen() {
  // It has stood since the navigation began, as a phone's does from the start of the process.
  await pause(1000 - performance.now())
  LaunchTrace.mark('splash-hold-end')
}

/** They are on their way, and apply where the head names them: before the styles of the pages, which build on them. */
async function applyStyles() {
  const coming = document.querySelector<HTMLLinkElement>('link[as=style]')
  if (!coming) return
  const styles = coming.cloneNode() as HTMLLinkElement
  styles.rel = 'stylesheet'
  coming.after(styles)
  await new Promise((applied) => styles.addEventListener('load', applied))
}

async function run() {
  if (import.meta.env.DEV && location.pathname === '/kit') {
    const { KitPage } = await import('./kit/kit-page.tsx')
    QvNavigator.start([{ name: '/kit', page: KitPage }, ...routes], '/kit')
  } else QvNavigator.start(routes)

  keepZoomFromFields()
  tellScrollEnds()
  swipeWithMouse()
  endCutOffTransitions()
  const leaveHistory = followSystemBack()
  const root = createRoot(document.getElementById('app')!)
  root.render(<AppFrame />)
  requestAnimationFrame(() => setTimeout(() => LaunchTrace.mark('first-frame')))
  void keepAppOnDevice()

  AndroidRootBack.onFinish(() => {
    leaveHistory()
    root.render(<ClosingPage />)
  })
}
