import { withoutLane } from '../lanes.ts'
import { reachable } from '../network.ts'

/** In milliseconds: how much is kept ahead at least and at most, and how much playback needs to begin. */
export interface BufferLimits {
  min: number
  max: number
  forPlayback: number
}

export interface StreamOptions {
  limits?: BufferLimits
  /** Another way to a playlist or segment, for hosts that let no page read them. */
  detour?(address: string): Promise<string>
  /** Ends the stream with all its downloads. */
  signal: AbortSignal
  /** Told when the stream has given up. */
  onError(message: string): void
}

/** Media in segments. A live one downloads on while it is paused, unless it is told to rest. */
export interface Stream {
  rest(): void
  wake(): void
}

/** Where the page finds what a playlist names: the API server's own addresses and paths lead through the gateway. */
export function segmentAddress(url: string) {
  const { origin, pathname, search } = new URL(withoutLane(url), location.href)
  return new URL(reachable(origin === location.origin ? pathname + search : url), location.href).href
}
