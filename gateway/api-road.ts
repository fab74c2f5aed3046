import type { IncomingMessage } from 'node:http'
import { ask, keptConnections } from './ask.ts'
import { limitsOf } from './limits.ts'
import { passOn, passOnFailure, untilGone } from './pass-on.ts'
import { clientAddress, headersForApi } from './passed-headers.ts'
import type { Road } from './roads.ts'
import type { Place } from './settings.ts'

const methods = ['GET', 'HEAD', 'POST', 'PUT', 'DELETE']

/** `/api/…` leads to the same path of the API server, and nowhere else. */
export function apiRoad(api: URL, place: Place): Road {
  const agent = keptConnections()

  return {
    path: '/api/',
    async serve(request, response) {
      const { method = 'GET', url = '' } = request
      if (!methods.includes(method)) return void response.writeHead(405).end()
      const address = new URL(api.origin + withToken(url.slice('/api'.length), request))
      const limits = limitsOf(request)
      const hasBody = method !== 'GET' && method !== 'HEAD'
      try {
        const answer = await ask(address, {
          method,
          headers: {
            ...headersForApi(request),
            ...(hasBody && framing(request)),
            ...clientAddress(request, place),
          },
          limits: { ...limits, receive: limits.receive + drainTime(request) },
          signal: untilGone(response),
          body: hasBody ? request : undefined,
          agent,
        })
        const location = redirection(answer, address, request)
        passOn(answer, response, limits.receive, location ? { location } : {})
      } catch (error) {
        passOnFailure(error, request, response)
      }
    },
  }
}

/**
 * `{token}` in an address stands for the session's token, which would else be in the log of every front. The braces
 * of what users write are encoded.
 */
function withToken(path: string, { headers: { token } }: IncomingMessage) {
  if (typeof token !== 'string') return path
  return path.replace('{token}', () => encodeURIComponent(token))
}

/** A body goes on framed as it came, or the server would take it for a request of its own. */
function framing({ headers }: IncomingMessage): Record<string, string> {
  if (headers['transfer-encoding']) return { 'Transfer-Encoding': 'chunked' }
  return { 'Content-Length': headers['content-length'] ?? '0' }
}

/** How long a line of 0.3 Mbit/s needs for the up to 4 MB that the system still holds when an upload seems sent. */
const drainTime = ({ headers }: IncomingMessage) =>
  Math.min(Number(headers['content-length'] ?? 0), 4_000_000) / 37.5

/** Where the page should go on: by this road within the API server, without the session headers elsewhere. */
function redirection(answer: IncomingMessage, from: URL, request: IncomingMessage) {
  const { location } = answer.headers
  if (!location || !URL.canParse(location, from)) return undefined
  const to = new URL(location, from)
  if (to.origin === from.origin) return `/api${to.pathname}${to.search}${to.hash}`
  // Only `fetch` would carry its headers along to the other server.
  const byFetch = (request.headers['sec-fetch-dest'] ?? 'empty') === 'empty'
  return byFetch ? `/download?url=${encodeURIComponent(to.href)}` : to.href
}
