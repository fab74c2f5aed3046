import { gatewayOnDevice, toldByGateway } from './gateway.ts'
import { mediaLane, takeConnection, withoutLane } from './lanes.ts'

export type NetworkFault =
  | 'cancelled'
  | 'connection'
  | 'connectTimeout'
  | 'sendTimeout'
  | 'receiveTimeout'
  | 'badCertificate'
  | 'unknown'

export class NetworkError extends Error {
  kind: NetworkFault
  constructor(kind: NetworkFault, cause?: unknown) {
    super(`The request failed: ${kind}`, { cause })
    this.name = 'NetworkError'
    this.kind = kind
  }
}

/** The gateway doesn't fetch from this host, and the page could read nothing there. It may well be alive. */
export class UnreadableHost extends NetworkError {
  constructor(cause: unknown) {
    super('connection', cause)
  }
}

export interface NetworkRequest {
  method: string
  /** A full address, or a path of the API server. */
  url: string
  headers?: Record<string, string>
  body?: string | FormData | Blob
  /** Milliseconds of silence, from the call on and after each piece that is sent or comes; 10 seconds if not given. */
  limits?: { connect?: number; send?: number; receive?: number }
  signal?: AbortSignal
  /** Goes out also while the page closes. */
  keepalive?: boolean
}

export interface NetworkAnswer {
  status: number
  headers: Headers
  /** Fails with a `NetworkError`, as `text` and `blob` do. */
  body: ReadableStream<Uint8Array> | null
  text(): Promise<string>
  blob(): Promise<Blob>
}

let apiRoad = '/api'

/** For tests without a page: the address of the API server itself. */
export function setApiRoad(base: string) {
  apiRoad = base.replace(/\/$/, '')
}

const withoutPage = () => typeof document === 'undefined'

/** The origin of the API server, which the gateway wrote into the page. */
export function apiOrigin() {
  if (withoutPage()) return apiRoad
  return toldByGateway('api') ?? ''
}

/** Many a record still names the API server by `http:`, from where a page that came by HTTPS can load nothing. */
const plainApiOrigin = () => (location.protocol === 'https:' ? apiOrigin().replace(/^https:/, 'http:') : '')

/** The part of the address behind the API server's origin; nothing for other addresses. */
function apiPath(address: string) {
  const url = withoutPage() ? address : withoutLane(address)
  if (url.startsWith('/') && !url.startsWith('//')) return url.replace(/^\/api(?=\/)/, '')
  const bases = withoutPage() ? [apiRoad] : [apiOrigin(), plainApiOrigin(), `${location.origin}/api`]
  const base = bases.find(
    (base) => base && (url === base || (/^[/?#]/.test(url.slice(base.length)) && url.startsWith(base))),
  )
  if (base === undefined) return undefined
  return url.slice(base.length).replace(/^(?!\/)/, '/')
}

/** Whether the session's headers may go to this address. */
export function isApiAddress(url: string) {
  return apiPath(url) !== undefined
}

/**
 * The address under which the page itself can load this picture or film. It may be of another origin: what a
 * canvas or WebGL is to read needs `crossOrigin`, which the API server's files always allow.
 */
export function reachable(url: string) {
  const path = apiPath(url)
  return path === undefined ? url : mediaLane(path) + apiRoad + path
}

/** The gateway knows better which limit was exceeded: it gets this long to say so. */
const grace = 500
/** On the device the gateway has a film long before the line has taken it, and alone hears when that falls silent. */
const longestUpload = 3_600_000
/** The network's limits run by the real clock, whatever takes its place later. */
const { setTimeout, clearTimeout } = globalThis

/** Sends a request by the gateway. Any status is an answer; everything else throws a `NetworkError`. */
export async function request(request: NetworkRequest): Promise<NetworkAnswer> {
  const { connect = 10_000, send = 10_000, receive = 10_000 } = request.limits ?? {}
  const silence = new AbortController()
  const signal = AbortSignal.any([silence.signal, ...(request.signal ? [request.signal] : [])])
  const failure = (cause: unknown) => {
    if (cause instanceof NetworkError) return cause
    if (silence.signal.aborted) return new NetworkError('receiveTimeout')
    return new NetworkError(signal.aborted ? 'cancelled' : 'connection', cause)
  }

  const { lane, release } = await takeConnection()
  const end = () => {
    signal.removeEventListener('abort', end)
    release()
  }
  signal.addEventListener('abort', end)

  /** The page keeps the time too: the line to the gateway may be what hangs. */
  async function within<T>(limit: number, work: (goesOn: () => void) => Promise<T>) {
    let timer: ReturnType<typeof setTimeout> | undefined
    const goesOn = () => {
      clearTimeout(timer)
      timer = setTimeout(() => silence.abort(), limit)
    }
    goesOn()
    try {
      return await work(goesOn)
    } catch (error) {
      end()
      throw failure(error)
    } finally {
      clearTimeout(timer)
    }
  }

  const uploads = isUpload(request.body)
  const limit =
    uploads && gatewayOnDevice() ? longestUpload : Math.max(connect, receive, uploads ? send : 0) + grace
  const answer = await within(limit, (goesOn) => ask(request, lane, signal, goesOn))
  const pieces = answer.body?.getReader()
  if (!pieces) end()
  // It is read ahead, so that an answer which nobody reads gives its connection back.
  const body =
    pieces &&
    new ReadableStream<Uint8Array>(
      {
        async pull(stream) {
          const { done, value } = await within(receive, () => pieces.read())
          if (!done) return stream.enqueue(value)
          end()
          stream.close()
        },
        cancel: () => pieces.cancel().finally(end),
      },
      new ByteLengthQueuingStrategy({ highWaterMark: 1 << 20 }),
    )

  const { status, headers } = answer
  const whole = () => new Response(body, { headers: { 'content-type': headers.get('content-type') ?? '' } })
  const fail = (error: unknown) => Promise.reject(failure(error))
  return {
    status,
    headers,
    body: body ?? null,
    text: () => whole().text().catch(fail),
    blob: () => whole().blob().catch(fail),
  }
}

/** The pieces of an answer's body: Safari's streams can't be walked through themselves. */
export async function* piecesOf(body: NetworkAnswer['body']) {
  const reader = body?.getReader()
  for (let next = await reader?.read(); next && !next.done; next = await reader!.read()) yield next.value
}

/** The head of the server's answer; throws what the gateway reports in its place. */
async function ask(request: NetworkRequest, lane: string, signal: AbortSignal, goesOn: () => void) {
  const { method, url, body, keepalive, limits = {} } = request
  const headers = new Headers(isApiAddress(url) ? request.headers : withoutSession(request.headers))
  for (const [phase, limit] of Object.entries(limits)) headers.set(`x-limit-${phase}`, String(limit))
  const address = roadTo(url, lane)
  const answer =
    isUpload(body) && !withoutPage()
      ? await upload(address, { method, headers, body, signal }, goesOn)
      : await fetch(address, { method, headers, body, signal, keepalive, cache: 'no-store' })

  const exceeded = answer.headers.get('x-limit-exceeded')
  if (exceeded) throw new NetworkError(`${exceeded as 'connect' | 'send' | 'receive'}Timeout`)
  const fault = answer.headers.get('x-no-answer')
  if (fault) throw new NetworkError(fault as NetworkFault)
  if (!answer.headers.has('x-not-listed')) return answer

  // Behind a front the gateway doesn't fetch from every host. The page may, where that host allows it.
  const wanted = new URL(answer.url).searchParams.get('url') ?? url
  return fetch(wanted, { method, signal, credentials: 'omit' }).catch((error: unknown) => {
    throw signal.aborted ? error : new UnreadableHost(error)
  })
}

const isUpload = (body: NetworkRequest['body']) => typeof body === 'object'

interface Upload {
  method: string
  headers: Headers
  body: FormData | Blob
  signal: AbortSignal
}

/** As `fetch` does it, which can't tell whether an upload goes on. */
function upload(address: string, { method, headers, body, signal }: Upload, goesOn: () => void) {
  return new Promise<Pick<Response, 'status' | 'headers' | 'body' | 'url'>>((done, fail) => {
    signal.throwIfAborted()
    const request = new XMLHttpRequest()
    const abort = () => request.abort()
    signal.addEventListener('abort', abort)
    // The signal lives as long as the app, and with it what it would still call.
    request.onloadend = () => signal.removeEventListener('abort', abort)
    request.open(method, address)
    headers.forEach((value, name) => request.setRequestHeader(name, value))
    request.responseType = 'blob'
    request.upload.onprogress = goesOn
    request.onprogress = goesOn
    request.onabort = request.onerror = () => fail(new TypeError('The upload broke off'))
    request.onload = () => {
      const lines = request.getAllResponseHeaders().matchAll(/^(.+?): (.*)$/gm)
      done({
        status: request.status,
        headers: new Headers(Array.from(lines, ([, name = '', value = '']) => [name, value])),
        body: (request.response as Blob).stream(),
        url: request.responseURL,
      })
    }
    request.send(body)
  })
}

function roadTo(url: string, lane: string) {
  const path = apiPath(url)
  if (path !== undefined) return lane + apiRoad + path
  if (withoutPage()) return url
  const { protocol, origin, href } = new URL(url, location.href)
  const foreign = /^https?:$/.test(protocol) && origin !== location.origin
  return foreign ? `${lane}/download?url=${encodeURIComponent(href)}` : href
}

function withoutSession(headers: Record<string, string> = {}) {
  const session = ['token', 'deviceid', 'wbid']
  return Object.fromEntries(Object.entries(headers).filter(([name]) => !session.includes(name.toLowerCase())))
}
