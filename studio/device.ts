import { success, type Studio } from './studio.ts'

/** The reports of the devices; GET /studio/devices shows what came. */
export function deviceRoutes(studio: Studio) {
  const reports: unknown[] = []
  studio.post('/vrk-web/middleware/toolkit/checkDevice', ({ body }) => {
    reports.push(body)
    return success()
  })
  studio.get('/studio/devices', () => reports)
}
