import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'

/** One request as a feature sees it. */
export interface StudioRequest {
  method: string
  path: string
  /** The parts of the path that the route names with a colon. */
  params: Record<string, string>
  query: URLSearchParams
  headers: IncomingMessage['headers']
  /** The JSON body; an empty object when there is none. */
  body: Record<string, any>
  /** The body as it came, for uploads. */
  raw: Buffer
  response: ServerResponse
}

/** What a handler returns is sent as JSON; nothing when it has answered by itself. */
type Handler = (request: StudioRequest) => unknown

type Route = { method: string; pattern: RegExp; names: string[]; handler: Handler }

/** A fault that the studio plays on request, to walk the roads of a slow or broken server. */
export interface Trouble {
  /** Every path that begins with this. */
  path: string
  delay?: number
  status?: number
  body?: string
  type?: string
  /** Breaks the connection off. */
  cut?: boolean
  /** Does what was asked for, and breaks the connection off in place of the answer. */
  lost?: boolean
  /** How many requests it still strikes; without it, all. */
  times?: number
}

/** Settings that a developer or a test changes while the studio runs: POST /studio/settings. */
export interface StudioSettings {
  troubles: Trouble[]
  [name: string]: unknown
}

export const success = (fields: Record<string, unknown> = {}) => ({ code: 200, msg: '成功', ...fields })
export const refusal = (msg: string, code = 500) => ({ code, msg })

/** The routes, the settings and the server of one studio. Features add their routes to it. */
export class Studio {
  settings: StudioSettings = { troubles: [] }
  port = 0
  /** Where the studio tells what a person has to know: an SMS code, for example. */
  log: (line: string) => void = () => {}
  #routes: Route[] = []
  #connections = new Set<Socket>()
  #server = createServer((request, response) => void this.#serve(request, response))
  /** Takes the sockets that ask to become WebSockets. */
  onUpgrade = (_request: IncomingMessage, socket: Socket, _head: Buffer) => void socket.destroy()

  constructor() {
    this.#server.on('upgrade', (request, socket, head) => this.onUpgrade(request, socket as Socket, head))
    this.#server.on('connection', (socket) => {
      this.#connections.add(socket)
      socket.on('close', () => this.#connections.delete(socket))
      // Once it has asked for an upgrade, the server no longer listens for its faults.
      socket.on('error', () => {})
    })
    this.get('/studio/settings', () => this.settings)
    this.post('/studio/settings', ({ body }) => Object.assign(this.settings, body))
  }

  get = (path: string, handler: Handler) => this.#add('GET', path, handler)
  post = (path: string, handler: Handler) => this.#add('POST', path, handler)

  #add(method: string, path: string, handler: Handler) {
    const names: string[] = []
    const pattern = path.replace(/:(\w+)/g, (_, name) => (names.push(name), '([^/]*)'))
    this.#routes.push({ method, pattern: new RegExp(`^${pattern}$`), names, handler })
  }

  async start(port = 0) {
    await new Promise<void>((done, fail) => {
      this.#server.once('error', fail)
      this.#server.listen(port, '127.0.0.1', done)
    })
    this.port = (this.#server.address() as AddressInfo).port
    return this
  }

  get address() {
    return `http://127.0.0.1:${this.port}`
  }

  /** Lets the process end while the studio still runs. */
  unref() {
    this.#server.unref()
    return this
  }

  async stop() {
    for (const socket of this.#connections) socket.destroy()
    await new Promise((done) => this.#server.close(done))
  }

  async #serve(request: IncomingMessage, response: ServerResponse) {
    const { pathname, searchParams } =
      URL.parse(request.url ?? '/', 'http://studio') ?? new URL('http://studio')
    try {
      const chunks: Buffer[] = []
      for await (const chunk of request) chunks.push(chunk)
      const trouble = this.#troubleAt(pathname)
      if (trouble && (await playTrouble(trouble, response))) return
      const raw = Buffer.concat(chunks)
      for (const route of this.#routes) {
        const match = route.method === request.method && route.pattern.exec(pathname)
        if (!match) continue
        const params = Object.fromEntries(
          route.names.map((name, i) => [name, decodeURIComponent(match[i + 1] ?? '')]),
        )
        const answer = await route.handler({
          method: request.method ?? 'GET',
          path: pathname,
          params,
          query: searchParams,
          headers: request.headers,
          body: readJson(raw, request.headers['content-type']),
          raw,
          response,
        })
        if (trouble?.lost) response.destroy()
        else if (answer !== undefined && !response.headersSent) sendJson(response, 200, answer)
        return
      }
      sendJson(response, 404, refusal('没有这个接口', 404))
    } catch (error) {
      console.error(`studio: ${request.method} ${pathname}`, error)
      if (!response.headersSent) sendJson(response, 500, refusal('服务器错误'))
      else response.destroy()
    }
  }

  #troubleAt(path: string) {
    if (path.startsWith('/studio/')) return undefined
    const trouble = this.settings.troubles.find((t) => path.startsWith(t.path) && t.times !== 0)
    if (trouble?.times) trouble.times--
    return trouble
  }
}

/** Whether that was the answer. */
async function playTrouble({ delay, cut, status, body, type }: Trouble, response: ServerResponse) {
  if (delay) await new Promise((done) => setTimeout(done, delay))
  if (cut) response.destroy()
  else if (status !== undefined || body !== undefined) {
    response.writeHead(status ?? 200, { 'content-type': type ?? 'application/json' })
    response.end(body ?? '')
  } else return false
  return true
}

function readJson(raw: Buffer, type = ''): Record<string, any> {
  if (!raw.length || !type.includes('json')) return {}
  try {
    return JSON.parse(raw.toString()) ?? {}
  } catch {
    return {}
  }
}

function sendJson(response: ServerResponse, status: number, value: unknown) {
  response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' })
  response.end(JSON.stringify(value))
}
