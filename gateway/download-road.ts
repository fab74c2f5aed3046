import type { IncomingMessage } from 'node:http'
import { ask, keptConnections, type Question } from './ask.ts'
import { limitsOf } from './limits.ts'
import { isLocalAddress, publicLookup, publicLookupForAll } from './local-network.ts'
import { passOn, passOnFailure, untilGone } from './pass-on.ts'
import { clientAddress, headersForOthers } from './passed-headers.ts'
import type { Road } from './roads.ts'

class NotListed extends Error {}

/** What holds behind a front. */
interface Front {
  /** Nobody else is asked but the API server. */
  hosts: string[]
  /** The phone's address, for the API server. */
  client: Record<string, string>
}

/**
 * `/download?url=…` gets a file that other origins' rules would keep from the page: from the API server and
 * any public one, or only from those among the `hosts`.
 */
export function downloadRoad(api: URL, hosts?: string[]): Road {
  const agent = keptConnections()
  return {
    path: '/download',
    async serve(request, response) {
      const { method = 'GET', url = '' } = request
      if (method !== 'GET' && method !== 'HEAD') return void response.writeHead(405).end()
      if (/document|frame/.test(request.headers['sec-fetch-dest'] ?? ''))
        return void response.writeHead(403).end('Not a page to show')
      const wanted = new URL(url, 'http://gateway').searchParams.get('url') ?? ''
      const limits = limitsOf(request)
      try {
        const headers = headersForOthers(request)
        const question = { method, headers, limits, signal: untilGone(response), agent }
        const front = hosts && { hosts, client: clientAddress(request, 'front') }
        const answer = await follow(wanted, api, question, front)
        passOn(answer, response, limits.receive, { ...asFile(answer), ...origin(answer) })
      } catch (error) {
        if (error instanceof NotListed) response.writeHead(403, { 'x-not-listed': 'host' }).end()
        else passOnFailure(error, request, response)
      }
    },
  }
}

/** Also a browser that doesn't say what it asks for shows no foreign page under our address, and runs no script. */
function asFile({ headers }: IncomingMessage) {
  const type = headers['content-type'] ?? ''
  const isHarmless = /^((image|audio|video)\/[\w.+-]+|application\/json|text\/plain)\s*(;[^,]*)?$/i.test(type)
  return {
    'content-type': isHarmless ? type : 'application/octet-stream',
    'content-disposition': 'attachment',
  }
}

/** Where redirects led. A front takes an answer with very long headers for a fault of this gateway. */
const origin = ({ url = '' }: IncomingMessage) => (url.length > 2000 ? {} : { 'x-fetched-from': url })

const isListed = ({ host }: URL, hosts: string[]) =>
  hosts.some((listed) => (listed.startsWith('*.') ? host.endsWith(listed.slice(1)) : host === listed))

/**
 * The answer at the end of an address's redirects, with the `url` that gave it. No step leads into the local
 * network, or past the front's hosts.
 */
export async function follow(
  wanted: string,
  api: URL,
  question: Question,
  front?: Front,
): Promise<IncomingMessage> {
  let address = wanted
  for (let redirects = 0; redirects <= 5; redirects++) {
    const target = URL.canParse(address) ? new URL(address) : undefined
    if (!target || !/^https?:$/.test(target.protocol)) throw new Error('No address of a web server')
    const isApi = target.origin === api.origin
    if (!isApi && front && !isListed(target, front.hosts)) throw new NotListed()
    if (!isApi && isLocalAddress(target.hostname)) throw new Error('An address in the local network')

    const answer = await ask(target, {
      ...question,
      ...(isApi
        ? { headers: { ...question.headers, ...front?.client } }
        : { lookup: front ? publicLookupForAll : publicLookup }),
    })
    const { location } = answer.headers
    if (!location || ![301, 302, 303, 307, 308].includes(answer.statusCode ?? 0))
      return Object.assign(answer, { url: target.href })
    answer.destroy()
    address = URL.canParse(location, target) ? new URL(location, target).href : ''
  }
  throw new Error('Too many redirects')
}
