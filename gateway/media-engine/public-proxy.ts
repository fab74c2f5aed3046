import { createServer } from 'node:http'
import { connect, type AddressInfo, type Socket } from 'node:net'
import { isLocalAddress, publicLookup } from '../local-network.ts'
import { playlistHost, servePlaylist } from './playlists.ts'

/**
 * The engine's only way out: a proxy that refuses the local network, also where a redirect, a play list
 * or a name leads there. The API server's own host is open, wherever it is.
 */
export async function startPublicProxy(api: string) {
  function reach(url: URL, client: Socket, onOpen: (server: Socket) => void) {
    const host = url.hostname.replace(/^\[|\]$/g, '')
    const port = Number(url.port) || (url.protocol === 'https:' ? 443 : 80)
    const isHome = url.origin === api
    const refuse = (error: Error) => {
      console.log(`media engine: ${url.origin} can't be played from: ${error.message}`)
      client.end('HTTP/1.1 502 Bad Gateway\r\nContent-Length: 0\r\nConnection: close\r\n\r\n')
    }
    if (!isHome && isLocalAddress(host)) return refuse(new Error('it lies in the local network'))
    const server = connect({ host, port, ...(isHome ? {} : { lookup: publicLookup }) }, () => {
      server.off('error', refuse).on('error', () => client.destroy())
      onOpen(server)
      server.pipe(client)
    })
    server.once('error', refuse)
    client.on('error', () => server.destroy()).on('close', () => server.destroy())
  }

  // Plain requests are passed on word by word: some radio servers answer in a dialect of HTTP.
  const server = createServer((request, response) => {
    if (!URL.canParse(request.url ?? '')) return void request.socket.destroy()
    const url = new URL(request.url!)
    if (url.host === playlistHost) return void servePlaylist(request, response, new URL(api))
    reach(url, request.socket, (target) => {
      const lines = [`${request.method} ${url.pathname}${url.search} HTTP/1.1`, 'Connection: close']
      for (let i = 0; i < request.rawHeaders.length; i += 2)
        if (!/connection$/i.test(request.rawHeaders[i]!))
          lines.push(`${request.rawHeaders[i]}: ${request.rawHeaders[i + 1]}`)
      target.write(`${lines.join('\r\n')}\r\n\r\n`)
    })
  })
  server.on('connect', (request, client: Socket, head) => {
    const address = `https://${request.url}`
    if (!URL.canParse(address)) return void client.destroy()
    reach(new URL(address), client, (target) => {
      client.write('HTTP/1.1 200 Connection established\r\n\r\n')
      target.write(head)
      client.pipe(target)
    })
  })
  await new Promise<void>((done, fail) => server.once('error', fail).listen(0, '127.0.0.1', done))
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`
}
