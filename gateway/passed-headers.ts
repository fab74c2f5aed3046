import type { IncomingMessage } from 'node:http'
import { isIP } from 'node:net'
import type { Place } from './settings.ts'

const general = [
  'Accept',
  'Accept-Encoding',
  'Accept-Language',
  'If-Modified-Since',
  'If-None-Match',
  'If-Range',
  'Range',
  'User-Agent',
]
/** What only the API server gets, spelled as it expects. */
export const sessionHeaders = ['token', 'wbId', 'deviceId', 'X-Ts']
const api = [...general, 'Content-Type', ...sessionHeaders]

/** No cookies, and nothing that gives the server a say over the app's origin. */
const answered = [
  'accept-ranges',
  'age',
  'cache-control',
  'content-disposition',
  'content-encoding',
  'content-language',
  'content-length',
  'content-range',
  'content-type',
  'date',
  'etag',
  'expires',
  'last-modified',
  'retry-after',
]

function pick(names: string[], { headers }: IncomingMessage) {
  const picked: Record<string, string> = {}
  for (const name of names) {
    const value = headers[name.toLowerCase()]
    if (typeof value === 'string') picked[name] = value
  }
  return picked
}

export const headersForApi = (request: IncomingMessage) => pick(api, request)
export const headersForOthers = (request: IncomingMessage) => pick(general, request)

/**
 * The phone's address as the front saw it, or the server's limits would take all phones for one. A front adds
 * its word last; what stands before that, anybody may have written.
 */
export function clientAddress({ headers }: IncomingMessage, place: Place): Record<string, string> {
  const told = String(headers['x-forwarded-for'] ?? headers['x-real-ip'] ?? '')
  const address = told.split(',').at(-1)!.trim()
  return place === 'front' && isIP(address) ? { 'X-Forwarded-For': address, 'X-Real-IP': address } : {}
}

/** The headers of a server's answer, which must never run as a document with the app's origin. */
export const headersForPage = (answer: IncomingMessage) => ({
  ...pick(answered, answer),
  'Content-Security-Policy': 'sandbox allow-scripts allow-forms allow-popups',
  'X-Content-Type-Options': 'nosniff',
  // The browser keeps it from the app when it refuses to frame a page.
  ...(refusesFrames(answer) && { 'x-framing': 'refused' }),
})

function refusesFrames({ headers }: IncomingMessage) {
  const policy = String(headers['content-security-policy'] ?? '')
  const ancestors = /frame-ancestors([^;]*)/i.exec(policy)?.[1]
  if (ancestors !== undefined) return !/\s(\*|https?:)(\s|$)/.test(ancestors)
  return /deny|sameorigin/i.test(String(headers['x-frame-options'] ?? ''))
}
