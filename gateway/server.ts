import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { WebSocketServer } from 'ws'
import { apiRoad } from './api-road.ts'
import type { AppFiles } from './app-files.ts'
import { builtApp } from './built-app.ts'
import { downloadRoad } from './download-road.ts'
import { Guard } from './guard.ts'
import { roads, socketRoads } from './roads.ts'
import { socketRoad } from './socket-road.ts'

export interface GatewayOptions {
  /** 0 takes any free port. */
  port: number
  /** The address of the API server. */
  api: string
  /** The API server is the studio. */
  studio?: boolean
  /** The folder of the built app. */
  root: string
  /** Hosts of the HTTPS servers that pass requests on to this gateway. */
  fronts?: string[]
  /** Serves the app from its sources instead. */
  development?: boolean
}

/** Serves the app, and lends it what a web page can't do by itself. */
export async function startGateway({ port, api, studio, root, fronts = [], development }: GatewayOptions) {
  const apiAddress = new URL(api)
  const server = createServer((request, response) => {
    serve(request, response).catch((error) => {
      console.error(`gateway: ${request.method} ${pathOf(request)}`, error)
      if (response.headersSent) response.destroy()
      else response.writeHead(500).end()
    })
  })
  await new Promise<void>((done, fail) => {
    server.once('error', fail)
    server.listen(port, '127.0.0.1', done)
  })
  const taken = (server.address() as AddressInfo).port
  const guard = new Guard(taken, fronts)
  const ownRoads = [apiRoad(apiAddress), downloadRoad(apiAddress)]
  const ownSocketRoad = socketRoad(apiAddress)
  const files: AppFiles = development
    ? await (await import('./developed-app.ts')).developedApp(server)
    : builtApp(root)

  async function serve(request: IncomingMessage, response: ServerResponse) {
    const path = pathOf(request)
    const isHere = (road: { path: string }) =>
      road.path.endsWith('/') ? path.startsWith(road.path) : path === road.path
    const road = [...ownRoads, ...roads].find(isHere)

    if (!guard.trusts(request, !road)) return void response.writeHead(403).end('Not for this page')
    if (road) {
      // The page is older than this run of the gateway: it fetches a new pass and asks again.
      if (!guard.hasPass(request)) return void response.writeHead(403, { 'x-pass': 'missing' }).end()
      return road.serve(request, response)
    }
    if (request.method !== 'GET' && request.method !== 'HEAD') return void response.writeHead(405).end()
    if (await files.serve(request, response)) return
    if (/\.\w+$/.test(path) && path !== '/index.html') return void response.writeHead(404).end()
    const html = await files.page(request.url ?? '/')
    response.writeHead(200, {
      'Content-Type': 'text/html; charset=utf-8',
      'Cache-Control': 'no-store',
      'Set-Cookie': guard.passCookie(request),
    })
    const told = `<meta name="tidewell-api" content="${apiAddress.origin}">`
    response.end(
      html.replace(/<head(\s[^>]*)?>/i, `$&${told}${studio ? '<meta name="tidewell-studio">' : ''}`),
    )
  }

  const sockets = new WebSocketServer({ noServer: true, maxPayload: 16 << 20 })
  server.on('upgrade', (request: IncomingMessage, socket: Socket, head: Buffer) => {
    // The development server takes its own.
    if (development && request.headers['sec-websocket-protocol']?.startsWith('vite-')) return
    const road = [ownSocketRoad, ...socketRoads].find(({ path }) => path === pathOf(request))
    const allowed = guard.trusts(request) && guard.hasPass(request)
    socket.on('error', () => socket.destroy())
    if (!allowed || !road)
      return void socket.end(`HTTP/1.1 ${allowed ? '404 Not Found' : '403 Forbidden'}\r\n\r\n`)
    sockets.handleUpgrade(request, socket, head, (page) => {
      // A broken frame closes the socket; nobody else needs to know.
      page.on('error', () => {})
      road.accept(page, request)
    })
  })

  return {
    port: taken,
    address: `http://127.0.0.1:${taken}`,
    async close() {
      for (const page of sockets.clients) page.terminate()
      await files.close()
      server.closeAllConnections()
      await new Promise((done) => server.close(done))
    },
  }
}

const pathOf = ({ url = '/' }: IncomingMessage) => url.replace(/[?#].*/s, '')
