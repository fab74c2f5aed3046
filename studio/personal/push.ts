import { randomBytes } from 'node:crypto'
import type { Studio } from '../studio.ts'

interface PushSettings {
  /** Milliseconds until a device has its registration id. */
  idAfter?: number
  /** Goes to the next device that resumes its delivery; with `opened` the user taps it. */
  message?: { title: string; content: string; opened?: boolean }
}

/** Plays the push service as the setting `push` says. GET /studio/push shows the devices. */
export function pushRoutes(studio: Studio) {
  const devices = new Map<string, Record<string, unknown>>()
  const settings = () => (studio.settings.push ?? {}) as PushSettings

  studio.get('/studio/push', () => [...devices.values()])
  studio.post('/studio/push/setup', ({ body }) => {
    const id = randomBytes(9).toString('hex')
    devices.set(id, { id, ...body })
    return { id, idAfter: settings().idAfter ?? 0 }
  })
  studio.post('/studio/push/delivery', ({ body: { id, receiving } }) => {
    const device = devices.get(id)
    if (device) device.receiving = receiving
    if (!device?.receiving) return {}
    const { message, ...rest } = settings()
    studio.settings.push = rest
    return { message }
  })
}
