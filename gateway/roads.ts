import type { IncomingMessage, ServerResponse } from 'node:http'
import type { WebSocket } from 'ws'

/** Takes the requests whose path is `path`, or begins with it when it ends in a slash. */
export interface Road {
  path: string
  serve(request: IncomingMessage, response: ServerResponse): void | Promise<void>
}

/** A road for WebSockets. The guard has let the page in before `accept` is called. */
export interface SocketRoad {
  path: string
  accept(socket: WebSocket, request: IncomingMessage): void
}
