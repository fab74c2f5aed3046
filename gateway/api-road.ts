import http, { type IncomingMessage } from 'node:http'
import https from 'node:https'
import { ask } from './ask.ts'
import { limitsOf } from './limits.ts'
import { passOn, passOnFailure, untilGone } from './pass-on.ts'
import { headersForApi } from './passed-headers.ts'
import type { Road } from './roads.ts'

const methods = ['GET', 'HEAD', 'POST', 'PUT', 'DELETE']

/** `/api/…` leads to the same path of the API server, and nowhere else. */
export function apiRoad(api: URL): Road {
  // Idle connections go before a server would close them, so that no request runs into a closing one.
  const agent = new (api.protocol === 'https:' ? https : http).Agent({ keepAlive: true, timeout: 4000 })

  return {
    path: '/api/',
    async serve(request, response) {
      const { method = 'GET', url = '' } = request
      if (!methods.includes(method)) return void response.writeHead(405).end()
      const address = new URL(api.origin + url.slice('/api'.length))
      const limits = limitsOf(request)
      try {
        const answer = await ask(address, {
          method,
          headers: headersForApi(request),
          limits,
          signal: untilGone(response),
          body: request,
          agent,
        })
        passOn(answer, response, limits.receive, redirection(answer, address, request))
      } catch (error) {
        passOnFailure(error, request, response)
      }
    },
  }
}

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
