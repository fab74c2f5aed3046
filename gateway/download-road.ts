import type { IncomingMessage } from 'node:http'
import { ask, type Question } from './ask.ts'
import { limitsOf } from './limits.ts'
import { isLocalAddress, publicLookup } from './local-network.ts'
import { passOn, passOnFailure, untilGone } from './pass-on.ts'
import { headersForOthers } from './passed-headers.ts'
import type { Road } from './roads.ts'

/** `/download?url=…` gets a file from any public server, which other origins' rules would keep from the page. */
export function downloadRoad(api: URL): Road {
  return {
    path: '/download',
    async serve(request, response) {
      const { method = 'GET', url = '' } = request
      if (method !== 'GET' && method !== 'HEAD') return void response.writeHead(405).end()
      const wanted = new URL(url, 'http://gateway').searchParams.get('url') ?? ''
      const limits = limitsOf(request)
      try {
        const headers = headersForOthers(request)
        const answer = await follow(wanted, api, { method, headers, limits, signal: untilGone(response) })
        passOn(answer, response, limits.receive)
      } catch (error) {
        passOnFailure(error, request, response)
      }
    },
  }
}

async function follow(wanted: string, api: URL, question: Question): Promise<IncomingMessage> {
  let address = wanted
  for (let redirects = 0; redirects <= 5; redirects++) {
    const target = URL.canParse(address) ? new URL(address) : undefined
    if (!target || !/^https?:$/.test(target.protocol)) throw new Error('No address of a web server')
    const isApi = target.origin === api.origin
    if (!isApi && isLocalAddress(target.hostname)) throw new Error('An address in the local network')

    const answer = await ask(target, isApi ? question : { ...question, lookup: publicLookup })
    const { location } = answer.headers
    if (!location || ![301, 302, 303, 307, 308].includes(answer.statusCode ?? 0)) return answer
    answer.destroy()
    address = URL.canParse(location, target) ? new URL(location, target).href : ''
  }
  throw new Error('Too many redirects')
}
