import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { WebSocketServer } from 'ws'
import { apiRoad } from './api-road.ts'
import type { AppFiles } from './app-files.ts'
import { builtApp } from './built-app.ts'
import { downloadRoad } from './download-road.ts'
import { Guard } from './guard.ts'
import { admitToLane, isOnLane, openLanes } from './lanes.ts'
import { engineRoad } from './media-engine/engine-road.ts'
import { isCode, pagePolicy } from './page-policy.ts'
import { placeOf, type Settings } from './settings.ts'
import { socketRoad } from './socket-road.ts'
import { videoCacheRoad } from './video-cache/cache-road.ts'

export interface GatewayOptions extends Settings {
  /** The API server is the studio. */
  studio?: boolean
  /** The folder of the built app. */
  root: string
  /** A private folder for the video blocks, in place of the one among the system's temporary files. */
  temporary?: string
  /** Serves the app from its sources instead. */
  development?: boolean
}

/** A page sends heartbeats and orders; a frame is held in memory until it is whole. */
const largestFrame = 64 << 10

/** Serves the app, and lends it what a web page can't do by itself. */
export async function startGateway(options: GatewayOptions) {
  const { studio, root, development, downloads = [] } = options
  const api = new URL(options.api)
  // A film may take its time, on a slow line more than the usual five minutes.
  const server = createServer({ requestTimeout: 3_600_000 })
  await new Promise<void>((done, fail) => {
    server.once('error', fail)
    server.listen(options.port, '127.0.0.1', done)
  })
  const { port } = server.address() as AddressInfo
  const guard = new Guard(port, options.fronts)

  const place = placeOf(options)
  const onDevice = place === 'device'
  const roads = [apiRoad(api, place), downloadRoad(api, onDevice ? undefined : downloads)]
  const socketRoads = [socketRoad(new URL(options.socket ?? api), place)]
  if (onDevice) socketRoads.push(engineRoad(api), videoCacheRoad(api, options.temporary))
  const lanes = onDevice ? await openLanes(server, port) : undefined

  /** What the page learns of the gateway, as `<meta name="tidewell-…">`. */
  const told = { api: api.origin, place, lanes: lanes && 'open', studio: studio && 'yes' }
  const metas = Object.entries(told)
    .map(([name, content]) => (content ? `<meta name="tidewell-${name}" content="${content}">` : ''))
    .join('')

  const files: AppFiles = development
    ? await (await import('./developed-app.ts')).developedApp(server)
    : builtApp(root)

  async function serve(request: IncomingMessage, response: ServerResponse) {
    response.setHeader('Content-Security-Policy', pagePolicy())
    response.setHeader('X-Content-Type-Options', 'nosniff')
    const refuse = () => void response.writeHead(403).end('Not for this page')
    const path = pathOf(request)
    const road = roads.find((road) =>
      road.path.endsWith('/') ? path.startsWith(road.path) : path === road.path,
    )

    if (lanes && isOnLane(request)) {
      if (!guard.trustsOnLane(request)) return refuse()
      if (admitToLane(request, response)) return
      if (!road) return refuse()
    } else if (!guard.trusts(request, !road)) return refuse()
    if (road) return isCode(request.headers['sec-fetch-dest']) ? refuse() : road.serve(request, response)

    if (request.method !== 'GET' && request.method !== 'HEAD') return void response.writeHead(405).end()
    if (await files.serve(request, response)) return
    if (/\.\w+$/.test(path) && path !== '/index.html') return void response.writeHead(404).end()
    const html = await files.page(request.url ?? '/')
    response.writeHead(200, {
      'Content-Type': 'text/html; charset=utf-8',
      'Cache-Control': 'no-store',
      'Content-Security-Policy': pagePolicy(html, place),
    })
    response.end(html.replace(/<head(\s[^>]*)?>/i, (head) => head + metas))
  }

  server.on('request', (request, response) => {
    serve(request, response).catch((error) => {
      console.error(`gateway: ${request.method} ${pathOf(request)}`, error)
      if (response.headersSent) response.destroy()
      else response.writeHead(500, { 'Cache-Control': 'no-store' }).end()
    })
  })

  const sockets = new WebSocketServer({ noServer: true, maxPayload: largestFrame })
  server.on('upgrade', (request: IncomingMessage, socket: Socket, head: Buffer) => {
    // The development server takes its own.
    if (development && request.headers['sec-websocket-protocol']?.startsWith('vite-')) return
    const road = socketRoads.find(({ path }) => path === pathOf(request))
    const allowed = guard.trusts(request)
    socket.on('error', () => socket.destroy())
    if (!allowed || !road) {
      const status = allowed ? '404 Not Found' : '403 Forbidden'
      return void socket.end(`HTTP/1.1 ${status}\r\n\r\n`, () => socket.destroy())
    }
    sockets.handleUpgrade(request, socket, head, (page) => {
      // A broken frame closes the socket; nobody else needs to know.
      page.on('error', () => {})
      road.accept(page, request)
    })
  })

  return {
    port,
    address: `http://127.0.0.1:${port}`,
    async close() {
      for (const page of sockets.clients) page.terminate()
      lanes?.close()
      await files.close()
      server.closeAllConnections()
      await new Promise((done) => server.close(done))
    },
  }
}

const pathOf = ({ url = '/' }: IncomingMessage) => url.replace(/[?#].*/s, '')
