/**
 * `denied` may be asked again, `permanentlyDenied` only the browser's settings can change, and where it is
 * `restricted` the browser has no notifications at all.
 */
export type NotificationPermissionStatus = 'granted' | 'denied' | 'permanentlyDenied' | 'restricted'

const statuses = { granted: 'granted', default: 'denied', denied: 'permanentlyDenied' } as const

/** The browser stops telling of changes once nobody holds this. */
let watched: Promise<PermissionStatus | undefined> | undefined

export const NotificationPermission = {
  get status(): NotificationPermissionStatus {
    return typeof Notification === 'undefined' ? 'restricted' : statuses[Notification.permission]
  },

  /** The prompt may stay unanswered for ever. Outside a tap there is none: browsers hold that against a site. */
  async request(): Promise<NotificationPermissionStatus> {
    const inTap = navigator.userActivation?.isActive ?? true
    if (NotificationPermission.status === 'denied' && inTap) await Notification.requestPermission()
    return NotificationPermission.status
  },

  /** Tells of changes that the user makes in the browser's settings, until what it answers is called. */
  onChange(listener: () => void) {
    watched ??= navigator.permissions?.query({ name: 'notifications' }).catch(() => undefined)
    void watched?.then((permission) => permission?.addEventListener('change', listener))
    return () => void watched?.then((permission) => permission?.removeEventListener('change', listener))
  },
}
