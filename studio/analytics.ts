import { success, type Studio } from './studio.ts'

/** Takes the app's usage reports, so that one can read what it tells: GET /studio/analytics. */
export function analyticsRoutes(studio: Studio) {
  const reports: Record<string, unknown>[] = []

  studio.post('/studio/analytics', ({ raw }) => {
    reports.push(JSON.parse(raw.toString()))
    if (reports.length > 500) reports.shift()
    return success()
  })
  studio.get('/studio/analytics', () => reports)
}
