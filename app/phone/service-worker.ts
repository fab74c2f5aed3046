import { takeOver, type Errands } from './worker/messages.ts'

let registered: Promise<ServiceWorkerRegistration | undefined> | undefined

/**
 * The app's one service worker (`worker/worker.ts`), once it runs; the first call installs it. Nothing where
 * there can be none: the browser forbids it, its files didn't come, or the app is served from its sources.
 */
export const serviceWorker = () => (registered ??= register().catch(() => undefined))

async function register() {
  const workers = navigator.serviceWorker
  if (import.meta.env.DEV) return void (await workers.getRegistration())?.unregister()
  // Without a network the registration of an earlier start is as good.
  const registration = await workers.register('/service-worker.js').catch(() => workers.getRegistration())
  if (registration && !registration.active) await installed(registration)
  return registration?.active ? registration : undefined
}

/** Settles when the worker that is on its way runs, or has failed. */
async function installed(registration: ServiceWorkerRegistration) {
  const coming = registration.installing ?? registration.waiting
  // The browser forgets a worker's wish to take over when the one before it is woken just then.
  const reminder = setInterval(() => registration.waiting?.postMessage(takeOver), 2000)
  while (coming && coming.state !== 'activated' && coming.state !== 'redundant')
    await new Promise((changed) => coming.addEventListener('statechange', changed, { once: true }))
  clearInterval(reminder)
}

/** Lets the worker of a newer build take over, if there is one. False where there is no worker at all. */
export async function renewWorker() {
  const registration = await serviceWorker()
  await registration?.update().then(
    () => installed(registration),
    () => {},
  )
  return registration !== undefined
}

/** Has the worker do something; the answer is nothing when there is no worker, or when it failed. */
export async function askWorker<Name extends keyof Errands>(
  errand: Name,
  argument: Parameters<Errands[Name]>[0],
) {
  const worker = (await serviceWorker())?.active
  if (!worker) return undefined
  const { port1, port2 } = new MessageChannel()
  worker.postMessage({ errand, argument }, [port2])
  const { data } = await new Promise<MessageEvent>((answered) => (port1.onmessage = answered))
  port1.close()
  return data as ReturnType<Errands[Name]> | undefined
}

/** Whether a reload would start another build than the one that runs. */
export async function hasNewerBuild(wanted?: AbortSignal) {
  const entry = document.querySelector('script[type="module"][src]')?.getAttribute('src')
  const page = await fetch('/', {
    cache: 'no-store',
    signal: AbortSignal.any([AbortSignal.timeout(5000), ...(wanted ? [wanted] : [])]),
  })
  const html = page.ok ? await page.text() : ''
  return Boolean(entry && html.includes('<div id="app">') && !html.includes(entry))
}
