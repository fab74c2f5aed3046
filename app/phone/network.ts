import { toldByGateway } from './gateway.ts'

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

export interface NetworkRequest {
  method: string
  /** A full address, or a path of the API server. */
  url: string
  headers?: Record<string, string>
  body?: string | FormData | Blob
  /** Milliseconds; 10 seconds each if not given. */
  limits?: { connect?: number; send?: number; receive?: number }
  signal?: AbortSignal
}

export interface NetworkAnswer {
  status: number
  headers: Headers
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

/** The part of the address behind the API server's origin; nothing for other addresses. */
function apiPath(url: string) {
  if (url.startsWith('/') && !url.startsWith('//')) return url.replace(/^\/api(?=\/)/, '')
  const bases = withoutPage() ? [apiRoad] : [apiOrigin(), `${location.origin}/api`]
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

/** The address under which the page itself can load this: pictures, media, frames. */
export function reachable(url: string) {
  const path = apiPath(url)
  return path === undefined ? url : apiRoad + path
}

/** Sends a request by the gateway. Any status is an answer; everything else throws a `NetworkError`. */
export async function request(request: NetworkRequest): Promise<NetworkAnswer> {
  const { signal, limits = {} } = request
  const headers = new Headers(isApiAddress(request.url) ? request.headers : withoutSession(request.headers))
  for (const [phase, limit] of Object.entries(limits)) headers.set(`x-limit-${phase}`, String(limit))

  const send = () =>
    fetch(roadTo(request.url), {
      method: request.method,
      headers,
      body: request.body,
      signal: signal ?? null,
      cache: 'no-store',
    })
  const failed = (error: unknown) => new NetworkError(signal?.aborted ? 'cancelled' : 'connection', error)
  const guarded = async <T>(work: Promise<T>) => {
    try {
      return await work
    } catch (error) {
      throw failed(error)
    }
  }

  const answer = await guarded(send())
  const exceeded = answer.headers.get('x-limit-exceeded')
  if (exceeded) throw new NetworkError(`${exceeded as 'connect' | 'send' | 'receive'}Timeout`)
  const fault = answer.headers.get('x-no-answer')
  if (fault) throw new NetworkError(fault as NetworkFault)

  return {
    status: answer.status,
    headers: answer.headers,
    body: answer.body,
    text: () => guarded(answer.text()),
    blob: () => guarded(answer.blob()),
  }
}

function roadTo(url: string) {
  if (isApiAddress(url) || withoutPage()) return reachable(url)
  const { protocol, origin, href } = new URL(url, location.href)
  const foreign = /^https?:$/.test(protocol) && origin !== location.origin
  return foreign ? `/download?url=${encodeURIComponent(href)}` : href
}

function withoutSession(headers: Record<string, string> = {}) {
  const session = ['token', 'deviceid', 'wbid']
  return Object.fromEntries(Object.entries(headers).filter(([name]) => !session.includes(name.toLowerCase())))
}
