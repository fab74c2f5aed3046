import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http'
import { pipeline } from 'node:stream'
import { gently } from './gently.ts'
import { LimitExceeded } from './limits.ts'
import { headersForPage } from './passed-headers.ts'

/** The page counts a silence too, and must notice it first: from a broken answer it can't tell why. */
const grace = 1000

/** Streams a server's answer to the page; breaks off when the server does, or falls silent for `gap` ms. */
export function passOn(
  answer: IncomingMessage,
  response: ServerResponse,
  gap: number,
  own: OutgoingHttpHeaders = {},
) {
  try {
    if (answer.headers.vary) response.appendHeader('Vary', answer.headers.vary)
    response.writeHead(answer.statusCode ?? 502, { ...headersForPage(answer), ...own })
  } catch (error) {
    // A status below 100, for one: nobody would read the rest, and the connection would stay open.
    answer.destroy()
    throw error
  }
  response.flushHeaders()
  // A page that takes its time (a paused video) is no silence of the server.
  const silence = setTimeout(() => {
    if (response.writableNeedDrain) silence.refresh()
    else response.destroy()
  }, gap + grace)
  answer.on('data', () => silence.refresh())
  const isFilm = response.req.headers['sec-fetch-dest'] === 'video'
  const done = () => clearTimeout(silence)
  if (isFilm) pipeline(answer, gently, response, done)
  else pipeline(answer, response, done)
}

/**
 * Tells the page why there is no answer. The connection itself stays whole: browsers send a request again,
 * a POST too, when a connection that they had used before breaks off without an answer.
 */
export function passOnFailure(error: unknown, request: IncomingMessage, response: ServerResponse) {
  if (response.headersSent) return void response.destroy()
  dropUpload(request)
  if (error instanceof LimitExceeded) response.writeHead(504, { 'x-limit-exceeded': error.phase })
  else response.writeHead(502, { 'x-no-answer': isCertificateFault(error) ? 'badCertificate' : 'connection' })
  response.end(error instanceof Error ? error.message : '')
}

const isCertificateFault = (error: unknown) =>
  error instanceof Error && 'code' in error && /CERT|VERIFY/.test(String(error.code))

/** The browser reads no answer before its upload has ended. */
function dropUpload(request: IncomingMessage) {
  request.unpipe()
  request.resume()
}

/** Aborts once the page has gone away, or has its answer while it still uploads: nobody waits for the rest. */
export function untilGone(response: ServerResponse) {
  const gone = new AbortController()
  response.once('close', () => {
    if (response.writableFinished && response.req.complete) return
    dropUpload(response.req)
    gone.abort()
  })
  return gone.signal
}
