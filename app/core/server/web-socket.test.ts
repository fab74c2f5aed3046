/*
 * Runs the app's one socket against a real WebSocket server on this machine. The server notes each
 * connection's headers and address in `headers` and each frame in `received`; both lists are
 * emptied before every test, so their lengths count what one test caused. The tests of
 * reconnecting fake only `setTimeout` and `clearTimeout`: the network goes on in real time while
 * the delays are moved by hand.
 */
import { WebSocketServer } from 'ws'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setApiRoad } from '../../phone/network.ts'
import { QvStorage } from '../storage.ts'
import { QvToken } from './token.ts'
import { QvWebSocket, type QvSocketStatus } from './web-socket.ts'

let server: WebSocketServer
const headers: Record<string, unknown>[] = []
const received: string[] = []

/** Waits without moving the faked timers. */
async function until(holds: () => boolean) {
  while (!holds()) await new Promise(setImmediate)
}

beforeEach(async () => {
  await QvStorage.init()
  headers.length = 0
  received.length = 0
  // Port 0 lets the system choose a free one, which is read back below once the server listens.
  server = new WebSocketServer({ port: 0, host: '127.0.0.1' })
  server.on('connection', (client, request) => {
    headers.push({ ...request.headers, url: request.url })
    client.on('message', (frame) => received.push(String(frame)))
  })
  await new Promise((done) => server.once('listening', done))
  setApiRoad(`http://127.0.0.1:${(server.address() as { port: number }).port}`)
})

afterEach(async () => {
  // Comes first, so that the app has forgotten its socket and ending the clients below starts no
  // reconnect.
  await QvWebSocket.disconnect()
  for (const client of server.clients) client.terminate()
  server.close()
})

test('one connection with the session’s headers, without heartbeat answers among the messages', async () => {
  await QvToken.setToken('abc')
  QvWebSocket.identify(() => '7')
  const seen: unknown[] = []
  const stop = QvWebSocket.messages.add((message) => seen.push(message))
  await QvWebSocket.connect('room/{wbId}/{uid}')
  // The same address while connected returns at once, so `headers` below holds one entry.
  await QvWebSocket.connect('room/{wbId}/{uid}')
  const [client] = server.clients
  expect(headers).toMatchObject([{ url: '/room/1/7', token: 'abc', wbid: '1', deviceid: expect.any(String) }])

  for (const frame of ['{"type":" PONG "}', '{"type":"message","text":"你好"}', 'hello']) client!.send(frame)
  client!.send(Buffer.from('{"type":"message"}'))
  await vi.waitFor(() =>
    expect(seen).toEqual([{ type: 'message', text: '你好' }, 'hello', { type: 'message' }]),
  )
  // The first ping goes out as soon as the connection is open, not after 25 seconds.
  expect(received).toEqual(['{"type":"ping"}'])
  stop()
})

test('a lost connection comes back, a closed one stays away', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  await QvWebSocket.connect('/room')
  for (const client of server.clients) client.terminate()
  await until(() => QvWebSocket.status === 'disconnected')
  await vi.advanceTimersByTimeAsync(999)
  expect(headers).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(1)
  await until(() => QvWebSocket.isConnected)

  await QvWebSocket.disconnect()
  await vi.advanceTimersByTimeAsync(60_000)
  // Two connections in all: the first and the one that came back after 1000 ms.
  expect([QvWebSocket.status, headers.length]).toEqual(['disconnected', 2])
  vi.useRealTimers()
})

test('an unreachable server is tried after 1, 2, 4, 8, 16 and then every 30 seconds', async () => {
  setApiRoad('http://127.0.0.1:9')
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const attempts: QvSocketStatus[] = []
  const stop = QvWebSocket.statusChanges.add((status) => attempts.push(status))
  await expect(QvWebSocket.connect('/room')).rejects.toThrow()
  // No attempt succeeds, so the count is never set back; the sixth delay would be 2 ** 5 = 32 and
  // is cut to 30.
  for (const seconds of [1, 2, 4, 8, 16, 30, 30]) {
    attempts.length = 0
    await vi.advanceTimersByTimeAsync(seconds * 1000 - 1)
    expect(attempts).toEqual([])
    await vi.advanceTimersByTimeAsync(1)
    await until(() => attempts.includes('error'))
  }
  stop()
  vi.useRealTimers()
})
