import type { LifecycleState } from '../../phone/lifecycle.ts'

export type LivePlaybackStatus = 'loading' | 'buffering' | 'playing' | 'failed'
export type LivePlaybackFailureKind = 'offline' | 'firstFrameTimeout' | 'media'

export interface LivePlaybackFailure {
  kind: LivePlaybackFailureKind
  /** How often the stream had been opened when it failed. */
  attempts: number
}

const harmless = ['property not found', '_setProperty(osc', 'Failed to create file cache']

/** Whether a line from a player is mere chatter, and no sign of a failure. */
export const isIgnorableLivePlayerLog = (line: string) =>
  !line.trim() || harmless.some((words) => line.includes(words))

/** A room under a system dialog is still seen. */
export const liveRoomVisibleForLifecycle = (state: LifecycleState) =>
  state === 'resumed' || state === 'inactive'
