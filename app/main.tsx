import './global.css'
import { configure } from 'mobx'
import { createRoot } from 'react-dom/client'
import { QvApp } from './core/app.tsx'
import { LaunchTrace } from './core/launch-trace.ts'
import { QvNavigator } from './core/navigator/navigator.ts'
import { followSystemBack } from './core/navigator/system-back.ts'
import { MediaEngine } from './phone/media-engine.ts'
import { warmUp } from './phone/picture-warm-up.ts'
import { prepare } from './preparation.ts'
import { routes } from './routes.tsx'

configure({ enforceActions: 'never' })

LaunchTrace.start()
LaunchTrace.mark('main')
void prepare().then(() => LaunchTrace.mark('init-done'))
void warmUp('/assets/app/splash_welcome_full.png').then(() => LaunchTrace.mark('splash-decoded'))

const engine = MediaEngine.initialise().catch((error) => console.error(error))
await new Promise((done) => setTimeout(done, 1000))
await engine
LaunchTrace.mark('splash-hold-end')

QvNavigator.start(routes)
if (import.meta.env.DEV && location.pathname === '/kit') {
  const { KitPage } = await import('./kit/kit-page.tsx')
  QvNavigator.start([{ name: '/kit', page: KitPage }, ...routes], '/kit')
}
followSystemBack(() => QvNavigator.maybePop())
createRoot(document.getElementById('app')!).render(<QvApp />)
requestAnimationFrame(() => setTimeout(() => LaunchTrace.mark('first-frame')))
