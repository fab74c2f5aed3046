import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { createServer } from 'node:net'

// A browser opens six connections to a host, and what hangs holds one. On the device every name below
// `localhost` leads to the gateway as well and gets six of its own: the page spreads its requests over such lanes.

export const isOnLane = ({ headers }: IncomingMessage) =>
  /^[a-z]+-\d+\.localhost(:\d+)?$/.test(headers.host ?? '')

/**
 * Browsers try those names at the IPv6 address first, so the gateway listens there too. Answers how to end
 * that; nothing where another program has the port there, to which the lanes would carry the session.
 */
export function openLanes(server: Server, port: number) {
  const door = createServer({ allowHalfOpen: true, noDelay: true }, (socket) =>
    server.emit('connection', socket),
  )
  const lanes = { close: () => void door.close() }
  return new Promise<typeof lanes | undefined>((done) => {
    door.on('error', ({ code }: NodeJS.ErrnoException) => done(code === 'EADDRINUSE' ? undefined : lanes))
    door.listen(port, '::1', () => done(lanes))
  })
}

/** Lets the page read what comes by a lane. True when the browser or the page only asked whether the lane is open. */
export function admitToLane(request: IncomingMessage, response: ServerResponse) {
  // Never for all: any page could show a picture, and then read it from the browser's cache.
  const { origin } = request.headers
  response.setHeader('Vary', 'Origin')
  if (origin) response.setHeader('Access-Control-Allow-Origin', origin)
  response.setHeader('Access-Control-Expose-Headers', '*')
  if (request.method !== 'OPTIONS' && request.url !== '/lane') return false
  response.writeHead(204, {
    'Access-Control-Allow-Methods': '*',
    'Access-Control-Allow-Headers': '*',
    'Access-Control-Max-Age': 7200,
  })
  response.end()
  return true
}
