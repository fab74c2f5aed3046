import type { IncomingMessage, ServerResponse } from 'node:http'
import { follow } from '../download-road.ts'
import { limitsOf } from '../limits.ts'
import { untilGone } from '../pass-on.ts'

// The engine opens whatever a play list names, and it asks its proxy only for http and https. The plain
// connections beneath those can't be forbidden to it, so it reads no list that wasn't written anew here.

/** A name that only the engine's proxy knows. */
export const playlistHost = 'playlists.invalid'
const nowhere = `http://${playlistHost}/`
const largest = 4 << 20

/** Under this address the engine gets the play list that lies at `url`. */
export const playlistAddress = (url: string) => `${nowhere}list.m3u8?url=${encodeURIComponent(url)}`

export async function servePlaylist(request: IncomingMessage, response: ServerResponse, api: URL) {
  try {
    const answer = await follow(new URL(request.url!).searchParams.get('url') ?? '', api, {
      method: 'GET',
      headers: { 'User-Agent': request.headers['user-agent'] ?? '' },
      limits: limitsOf(request),
      signal: untilGone(response),
    })
    let list = ''
    for await (const piece of answer.setEncoding('utf8'))
      if ((list += piece).length > largest) throw new Error('Too long for a play list')
    if (answer.statusCode !== 200 || !list.trimStart().startsWith('#EXTM3U')) throw new Error('No play list')
    response.writeHead(200, { 'Content-Type': 'application/vnd.apple.mpegurl', Connection: 'close' })
    response.end(withWebAddresses(list, answer.url!))
  } catch {
    response.writeHead(502, { Connection: 'close' }).end()
  }
}

/** The list with whole web addresses in place of all it names; further lists come by this way again. */
function withWebAddresses(list: string, base: string) {
  const hasVariants = list.includes('#EXT-X-STREAM-INF')

  function address(named: string, isList: boolean) {
    const url = URL.parse(named, base)
    if (!url || !/^https?:$/.test(url.protocol)) return nowhere
    // No address may pass for a second attribute.
    return isList ? playlistAddress(url.href) : url.href.replaceAll('URI=', '%55RI=')
  }

  function rewrite(line: string) {
    if (!line.startsWith('#')) return address(line, hasVariants)
    return line.replace(
      /URI=(?:"([^"]*)"|([^,]*))/g,
      (_, quoted, bare) => `URI="${address(quoted ?? bare, line.startsWith('#EXT-X-MEDIA'))}"`,
    )
  }

  // The engine ends a line at each of these.
  const lines = list.replaceAll('\0', '\n').split(/[\r\n]/)
  return lines.map((line) => line.trim() && `${rewrite(line.trim())}\n`).join('')
}
