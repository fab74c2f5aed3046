import { KeptFiles } from './kept-files.ts'
import { KeptPage } from './kept-page.ts'
import { launchPicture, type Errands } from './messages.ts'
import { worker, type FetchEvent } from './scope.ts'

/** Everything else, the gateway's roads above all, goes past the worker without even waking it. */
const ownPaths = ['/', '/code/*', '/assets/*', '/icons/*', '/manifest.webmanifest', launchPicture.path]

/** Keeps the app's page, code and artwork, so that it starts without a network. */
export function keepApp() {
  worker.addEventListener('install', (event) => {
    event
      .addRoutes?.([
        ...ownPaths.map((urlPattern) => ({ condition: { urlPattern }, source: 'fetch-event' as const })),
        { condition: { urlPattern: '*://*:*/*' }, source: 'network' },
      ])
      .catch(() => {})
    // A worker that can't start the app doesn't take the place of one that can.
    event.waitUntil(Promise.all([KeptPage.keep(), KeptFiles.keepStart()]))
  })

  worker.addEventListener('fetch', (event) => {
    const answer = answerTo(event)
    if (answer) event.respondWith(answer)
  })

  worker.addEventListener('message', (event) => {
    const { errand, argument } = (event.data ?? {}) as { errand?: keyof Errands; argument: never }
    if (!errand) return
    const done = KeptFiles[errand](argument).catch(() => undefined)
    event.waitUntil(done.then((answer) => event.ports[0]?.postMessage(answer)))
  })
}

function answerTo(event: FetchEvent) {
  const { method, url, destination, headers } = event.request
  const { origin, pathname } = new URL(url)
  if (method !== 'GET' || origin !== location.origin || headers.has('range')) return undefined
  if (destination === 'document') return pathname === '/' ? KeptPage.answer(event) : undefined
  if (pathname === launchPicture.path) return KeptPage.launchPicture()
  return KeptFiles.answer(pathname, event)
}
