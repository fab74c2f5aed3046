/** What a page asks of its player. Every order gets a `reply` with its number. */
export type EngineOrder = { id: number } & (
  | { order: 'property'; name: string; value: string }
  | { order: 'volume'; volume: number }
  | { order: 'open'; url: string }
  | { order: 'play' | 'pause' | 'stop' }
)

export interface EngineState {
  /** Something is open and not paused, be it still loading. */
  playing: boolean
  /** Waiting for data. */
  buffering: boolean
  /** The media has played to its end. */
  completed: boolean
}

/** What the engine tells its page; `ready` or `unavailable` comes first. */
export type EngineNews =
  | { news: 'ready' }
  | { news: 'unavailable'; reason: string }
  | { news: 'reply'; id: number; failure?: string }
  | { news: 'state'; state: EngineState }
  | { news: 'error'; message: string }
