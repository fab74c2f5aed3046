import type { LifecycleState } from '../../phone/lifecycle.ts'
import { Listeners } from '../listeners.ts'

/** How the user came back: the app was only covered, or away for less or more than five minutes. */
export type AppPresenceSignal = 'focusReturned' | 'shortReturn' | 'longReturn'

export interface AppPresenceEvent {
  signal: AppPresenceSignal
  /** An event is stale once `AppPresence.sequence` has gone on. */
  sequence: number
}

const longAway = 300_000
const listeners = new Listeners<AppPresenceEvent>()
let leftAt: number | undefined
let sequence = 0

/** Tells when the user comes back to the app, and after how long. */
export const AppPresence = {
  addListener: listeners.add,
  removeListener: listeners.remove,

  /** Milliseconds by the calendar's clock: `performance.now()` stands still while the phone sleeps. */
  now: () => Date.now(),

  get sequence() {
    return sequence
  },

  onLifecycle(state: LifecycleState) {
    if (state === 'inactive') return
    if (state !== 'resumed') {
      leftAt ??= AppPresence.now()
      return
    }
    const away = leftAt === undefined ? undefined : AppPresence.now() - leftAt
    leftAt = undefined
    const signal = away === undefined ? 'focusReturned' : away < longAway ? 'shortReturn' : 'longReturn'
    listeners.notify({ signal, sequence: ++sequence })
  },
}

/** Whether a return is worth loading the messages again; `sinceLoad` in milliseconds, if there was a load. */
export function shouldRefreshInbox(loading: boolean, signal: AppPresenceSignal, sinceLoad?: number) {
  if (loading || signal === 'focusReturned') return false
  return signal === 'longReturn' || sinceLoad === undefined || sinceLoad >= longAway
}
