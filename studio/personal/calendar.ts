import { randomUUID } from 'node:crypto'
import type { Studio, StudioRequest } from '../studio.ts'

interface CalendarSettings {
  /** "granted", "writeOnly", "notDetermined", "denied" or "restricted". Without one, the app makes calendar files. */
  permission?: string
  /** What the permission becomes when the user is asked; "granted" if not given. */
  answer?: string
  /** The user has deleted every event by hand. */
  lost?: boolean
  /** Every change fails: "failed" or "permissionDenied". */
  fault?: string
}

/** Plays the phone's calendar as the setting `calendar` says. GET /studio/calendar shows its events. */
export function calendarRoutes(studio: Studio) {
  const events = new Map<string, unknown>()

  function settings() {
    const now = (studio.settings.calendar ?? {}) as CalendarSettings
    if (now.lost) events.clear()
    delete now.lost
    return now
  }

  const change =
    (apply: (id: string, event: unknown) => unknown) =>
    ({ body: { id, event } }: StudioRequest) => {
      const { permission, fault } = settings()
      if (permission !== 'granted' && permission !== 'writeOnly') return { fault: 'permissionDenied' }
      if (fault) return { fault }
      if (id && !events.has(id)) return { fault: 'notFound' }
      const changed = id ?? randomUUID()
      apply(changed, event)
      return { id: changed }
    }
  const keep = change((id, event) => events.set(id, event))
  const drop = change((id) => events.delete(id))

  studio.get('/studio/calendar', () => ({ permission: settings().permission, events: [...events.values()] }))
  studio.post('/studio/calendar/request', () => {
    const now = settings()
    now.permission = now.answer ?? 'granted'
    return { permission: now.permission }
  })
  studio.post('/studio/calendar/create', keep)
  studio.post('/studio/calendar/update', keep)
  studio.post('/studio/calendar/remove', drop)
}
