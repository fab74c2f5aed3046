import type { WebSocket } from 'ws'

/** A WebSocket road beside the gateway's own. The guard has let the page in before `accept` is called. */
export interface SocketRoad {
  path: string
  accept(socket: WebSocket): void
}

/** Features add their roads here before the gateway starts. */
export const socketRoads: SocketRoad[] = []
