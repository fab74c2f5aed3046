import { waitingTap, type NotificationTap } from './messages.ts'
import { openPages, worker } from './scope.ts'

/** Brings the app to the front when a notification is tapped, and tells it which. */
export function passOnTaps() {
  worker.addEventListener('notificationclick', (event) => {
    const { notification, action } = event
    if (!action) notification.close()
    event.waitUntil(passOn({ payload: String(notification.data ?? ''), actionId: action }))
  })
}

async function passOn(tap: NotificationTap) {
  // A page that is only starting would miss a message.
  const kept = caches.open(waitingTap.cache).then((cache) => cache.put(waitingTap.path, Response.json(tap)))
  await kept.catch(() => {})
  const [page] = await openPages()
  if (!page) return void (await worker.clients.openWindow('/'))
  await page.focus().catch(() => {})
  page.postMessage(waitingTap.message)
}
