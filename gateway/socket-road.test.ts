import { once } from 'node:events'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { WebSocket, WebSocketServer } from 'ws'
import { openPage } from '../tests/opened-page.ts'

let page: Awaited<ReturnType<typeof openPage>>
const server = new WebSocketServer({ noServer: true })

beforeAll(async () => {
  page = await openPage()
  page.studio.onUpgrade = (request, socket, head) => {
    if (request.url === '/refuse') return void socket.end('HTTP/1.1 404 Not Found\r\n\r\n')
    server.handleUpgrade(request, socket, head, (peer) => server.emit('connection', peer, request))
  }
})
afterAll(() => page.close())

async function open(url: string, headers = {}) {
  const socket = new WebSocket(`${page.address}/socket`)
  await once(socket, 'open')
  socket.send(JSON.stringify({ url, headers }))
  return socket
}

test('passes headers, frames of both kinds and the close code', async () => {
  const connection = once(server, 'connection')
  const socket = await open('/room/1', { token: 't', wbId: '1', cookie: 'x=y' })
  const [peer, request] = await connection
  expect(String((await once(socket, 'message'))[0])).toBe('{"open":true}')
  expect(request.url).toBe('/room/1')
  expect(request.rawHeaders).toEqual(expect.arrayContaining(['token', 't', 'wbId', '1']))
  expect(request.headers.cookie).toBeUndefined()

  socket.send('你好')
  expect((await once(peer, 'message')).map(String)).toEqual(['你好', 'false'])
  peer.send(Buffer.from([0, 255]))
  expect(await once(socket, 'message')).toEqual([Buffer.from([0, 255]), true])
  peer.close(4321, 'over')
  expect((await once(socket, 'close')).map(String)).toEqual(['4321', 'over'])
})

test('a page that leaves takes its connection to the server along', async () => {
  const connection = once(server, 'connection')
  const socket = await open('/room/1')
  const [peer] = await connection
  await once(socket, 'message')
  socket.terminate()
  await once(peer, 'close')
})

test('a side that reads slowly holds back the other and loses nothing', async () => {
  const connection = once(server, 'connection')
  const socket = await open('/room/1')
  const [peer] = await connection
  await once(socket, 'message')
  socket.pause()
  let flushed = 0
  const piece = Buffer.alloc(1 << 20)
  for (let i = 0; i < 30; i++) peer.send(piece, () => flushed++)
  await new Promise((done) => setTimeout(done, 300))
  expect(flushed).toBeLessThan(30)
  let received = 0
  const all = new Promise<void>((done) => socket.on('message', () => ++received === 30 && done()))
  socket.resume()
  await all
  socket.close()
}, 20_000)

test.each(['/refuse', 'ws://127.0.0.1:9/', 'http://example.org/', '//example.org/'])(
  'no connection to %s: closes with 4502',
  async (url) => {
    const [code, reason] = await once(await open(url), 'close')
    expect(code).toBe(4502)
    expect(String(reason)).not.toBe('')
  },
)

test('nobody else gets a socket', async () => {
  const refused = async (headers: Record<string, string>) => {
    const socket = new WebSocket(`${page.address}/socket`, { headers })
    return String((await once(socket, 'error'))[0])
  }
  expect(await refused({ origin: 'https://evil.example' })).toContain('403')
})

test.each([
  ['/#a', {}],
  ['/room/1', { token: 'a\nb' }],
  ['/room/1', { token: '中' }],
])('%s with %o ends only its own socket', async (url, headers) => {
  expect((await once(await open(url, headers), 'close'))[0]).toBe(4502)
})

test('a frame over 64 KB ends its socket before it is whole', async () => {
  const socket = new WebSocket(`${page.address}/socket`)
  await once(socket, 'open')
  socket.send(Buffer.alloc(65 << 10), { fin: false })
  expect((await once(socket, 'close'))[0]).toBe(1009)
})

test('a WebSocket server of its own gets the sockets, and from a front the phone’s address', async () => {
  const other = await openPage({
    socket: page.studio.address.replace('http', 'ws'),
    fronts: ['app.example.org'],
  })
  onTestFinished(other.close)
  const socket = new WebSocket(`${other.address}/socket`, { headers: { 'x-forwarded-for': '203.0.113.9' } })
  await once(socket, 'open')
  socket.send('{"url":"/room/2"}')
  const [, request] = await once(server, 'connection')
  expect([request.url, request.headers['x-forwarded-for']]).toEqual(['/room/2', '203.0.113.9'])
})
