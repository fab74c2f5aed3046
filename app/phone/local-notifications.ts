import { AppLifecycle } from './lifecycle.ts'
import { NotificationPermission } from './notification-permission.ts'
import { serviceWorker } from './service-worker.ts'
import { waitingTap, type NotificationTap } from './worker/messages.ts'

export interface LocalNotification {
  id: number
  title: string
  body: string
  /** Comes back with a tap. */
  payload: string
  button: { id: string; title: string }
  at: Date
  /** Asked when it is due, which after a sleep may be much later than `at`. */
  stillHolds(): boolean
}

/** Long timers overflow, or sleep with the phone: the clock is looked at this often. */
const lookEvery = 30_000

const pending = new Map<number, LocalNotification>()
let timer: ReturnType<typeof setTimeout> | undefined
let stopListening: (() => void) | undefined

/** Notifications at a set time. A browser schedules none, so the page keeps them: a closed app shows nothing. */
export const LocalNotifications = {
  /** Takes the place of a pending one with the same id. */
  schedule(notification: LocalNotification) {
    pending.set(notification.id, notification)
    showWhatIsDue()
  },

  /** Takes it away, whether it is pending or shown. */
  async cancel(id: number) {
    pending.delete(id)
    showWhatIsDue()
    const registration = await navigator.serviceWorker?.getRegistration()
    for (const shown of (await registration?.getNotifications?.({ tag: String(id) })) ?? []) shown.close()
  },

  /** Tells of every tap, first of one that started the app. */
  onTap(listener: (tap: NotificationTap) => void) {
    const take = () => void takeWaitingTap().then((tap) => tap && listener(tap), console.error)
    navigator.serviceWorker?.addEventListener('message', ({ data }) => data === waitingTap.message && take())
    take()
  },
}

function showWhatIsDue() {
  clearTimeout(timer)
  const now = Date.now()
  for (const notification of pending.values()) {
    if (+notification.at > now) continue
    pending.delete(notification.id)
    show(notification).catch(console.error)
  }
  if (pending.size) {
    const waits = [...pending.values()].map(({ at }) => +at - now)
    timer = setTimeout(showWhatIsDue, Math.min(lookEvery, ...waits))
    stopListening ??= AppLifecycle.listen(showWhatIsDue)
  } else {
    stopListening?.()
    stopListening = undefined
  }
}

async function show({ id, title, body, payload, button, stillHolds }: LocalNotification) {
  if (NotificationPermission.status !== 'granted') return
  // Only a worker's notification can have a button.
  const registration = await serviceWorker()
  const options = {
    body,
    tag: String(id),
    data: payload,
    lang: 'zh-CN',
    icon: '/icons/icon-192.png',
    badge: '/icons/ic_stat_notify.png',
    actions: [{ action: button.id, title: button.title }],
  }
  if (stillHolds()) await registration?.showNotification(title, options)
}

async function takeWaitingTap(): Promise<NotificationTap | undefined> {
  const cache = await globalThis.caches?.open(waitingTap.cache)
  const tap = await (await cache?.match(waitingTap.path))?.json()
  // Of two open pages, only the one that removes it has it.
  return tap && (await cache.delete(waitingTap.path)) ? tap : undefined
}
