import { Listeners } from '../../core/listeners.ts'
import { besideStudio } from '../../phone/studio.ts'
import { UsageAnalytics } from '../../phone/usage-analytics.ts'

const { VITE_ANALYTICS_ADDRESS, VITE_ANALYTICS_KEY } = import.meta.env

/** Builds for a real collector name theirs; otherwise the studio takes the reports, or nobody does. */
const collector = {
  address: String(VITE_ANALYTICS_ADDRESS ?? (besideStudio() ? '/studio/analytics' : '')),
  appKey: String(VITE_ANALYTICS_KEY ?? 'tidewellstudioanalytics0'),
  channel: 'developer-default',
}

let state: 'off' | 'starting' | 'ready' = 'off'
const waiting = new Listeners()

/** Before this, whatever happens is not reported, also not later. */
export const isTracking = () => state === 'ready'

/** The launch calls it once the user has agreed to the privacy terms. A failed start can be tried again. */
export async function startQuickTrackingAfterConsent() {
  if (state !== 'off' || !collector.address) return
  state = 'starting'
  try {
    await UsageAnalytics.initialise(collector)
    state = 'ready'
    waiting.notify()
  } catch (error) {
    state = 'off'
    console.debug(`usage analytics: ${error}`)
  }
}

/** Calls back once reports are taken; answers how to give up waiting. */
export function onQuickTrackingReady(callback: () => void) {
  if (!isTracking()) return waiting.add(callback)
  queueMicrotask(callback)
  return () => {}
}
