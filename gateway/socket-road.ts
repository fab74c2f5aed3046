import { WebSocket, type RawData } from 'ws'
import { clientAddress, sessionHeaders } from './passed-headers.ts'
import type { SocketRoad } from './roads.ts'
import type { Place } from './settings.ts'

const patience = 10_000
const mostWaiting = 1 << 20

/**
 * `/socket` leads to the WebSocket server. The page's first frame names the address and the headers,
 * which a page can't set itself; after `{"open":true}` every frame passes unchanged.
 */
export function socketRoad(server: URL, place: Place): SocketRoad {
  const origin = server.origin.replace(/^http/, 'ws')
  return {
    path: '/socket',
    accept(page, request) {
      const late = setTimeout(() => page.close(4502, 'No address came'), patience)
      page.once('close', () => clearTimeout(late))
      page.once('message', (frame) => {
        clearTimeout(late)
        try {
          const { url, headers } = readWish(frame, origin)
          connect(page, url, { ...headers, ...clientAddress(request, place) })
        } catch {
          page.close(4502, 'Not an address of the server, or headers that can’t be sent')
        }
      })
    },
  }
}

function readWish(frame: RawData, origin: string) {
  const { url, headers } = JSON.parse(String(frame))
  const address = new URL(url, origin)
  if (address.origin !== origin) throw new Error('Another server')
  const given = sessionHeaders.filter((name) => typeof headers?.[name] === 'string')
  return { url: address, headers: Object.fromEntries<string>(given.map((name) => [name, headers[name]])) }
}

function connect(page: WebSocket, url: URL, headers: Record<string, string>) {
  const server = new WebSocket(url, {
    headers,
    handshakeTimeout: patience,
    maxPayload: 16 << 20,
    perMessageDeflate: false,
  })
  let opened = false
  const leave = () => server.terminate()
  page.once('close', leave)
  server.on('error', (error) => {
    // A reason holds 123 bytes.
    if (!opened) page.close(4502, error.message.replace(/[^ -~]/g, '?').slice(0, 123))
  })
  server.once('open', () => {
    opened = true
    page.off('close', leave)
    page.send('{"open":true}')
    join(page, server)
    join(server, page)
  })
}

/** Passes frames and the close from one side to the other, no faster than that side takes them. */
function join(from: WebSocket, to: WebSocket) {
  from.on('message', (data, isBinary) => {
    if (to.readyState !== WebSocket.OPEN) return
    to.send(data, { binary: isBinary }, () => {
      if (from.isPaused && to.bufferedAmount < mostWaiting) from.resume()
    })
    if (to.bufferedAmount >= mostWaiting) from.pause()
  })

  // A side that is gone without a word, or takes nothing any more, ends the connection.
  let heard = true
  const hear = () => (heard = true)
  from.on('message', hear).on('pong', hear)
  const beat = setInterval(() => {
    if (!heard) return from.terminate()
    heard = false
    from.ping()
  }, 30_000)

  from.once('close', (code, reason) => {
    clearInterval(beat)
    if (code === 1006) to.terminate()
    else if (code === 1005) to.close()
    else to.close(code, reason)
    if (to.isPaused) to.resume()
  })
}
