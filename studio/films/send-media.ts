import { createHash } from 'node:crypto'
import type { Studio, StudioRequest } from '../studio.ts'

/** Players on other origins may read all that the studio plays. */
export const openToAll = { 'access-control-allow-origin': '*', 'access-control-expose-headers': '*' }

/**
 * Sends a file as a media server does: with ranges, a strong ETag and If-Range. Two settings play troubles:
 * `ranges: false` is a server that knows none, and with each new `edition` every file has changed.
 */
export function sendMedia(
  { settings }: Studio,
  { headers, response }: StudioRequest,
  bytes: Buffer,
  type: string,
) {
  const { edition = 1 } = settings
  const ranges = settings.ranges !== false
  const etag = `"${createHash('sha1').update(bytes).digest('hex').slice(0, 16)}-${edition}"`
  const shared = {
    ...openToAll,
    etag,
    'content-type': type,
    'cache-control': 'public, max-age=600',
    'accept-ranges': ranges ? 'bytes' : 'none',
  }
  if (headers['if-none-match'] === etag) return void response.writeHead(304, shared).end()

  const size = bytes.length
  const asked =
    ranges && (headers['if-range'] ?? etag) === etag && /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '')
  if (!asked) return void response.writeHead(200, { ...shared, 'content-length': size }).end(bytes)
  const [, from, to] = asked
  const start = from ? Number(from) : Math.max(size - Number(to), 0)
  const end = from && to ? Math.min(Number(to) + 1, size) : size
  if (start >= end)
    return void response.writeHead(416, { ...openToAll, 'content-range': `bytes */${size}` }).end()
  response.writeHead(206, {
    ...shared,
    'content-range': `bytes ${start}-${end - 1}/${size}`,
    'content-length': end - start,
  })
  response.end(bytes.subarray(start, end))
}

export const sendNothing = ({ response }: StudioRequest) => void response.writeHead(404, openToAll).end()
