/*
 * Checks over real connections what the gateway does with requests under /api: what it passes on,
 * alters, limits and reports. Most tests share one opened page, register a route on its studio,
 * which plays the API server, and ask for it through the gateway. Where the studio is too
 * well-behaved, a raw TCP server or a recording API takes its place, with a gateway of its own.
 * Several tests make no final assertion but await an event, so a failure there shows as a timeout.
 */
import { once } from 'node:events'
import { request } from 'node:http'
import { createServer, type AddressInfo } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { openPage } from '../tests/opened-page.ts'
import { serveApi } from '../tests/server.ts'
import { startGateway } from './server.ts'

/**
 * Opened once for the whole file. Routes stay registered from one test to the next, so each test
 * uses paths of its own.
 */
let page: Awaited<ReturnType<typeof openPage>>
beforeAll(async () => void (page = await openPage()))
afterAll(() => page.close())

test('passes a request on with the session headers as the server spells them, and no cookie', async () => {
  // rawHeaders is Node's flat list of names and values in the spelling that arrived, whereas the
  // usual headers object has lower-case names and could not show `wbId`.
  page.studio.post('/echo', ({ body, query, response }) => {
    response.setHeader('set-cookie', 'server=1')
    response.setHeader('clear-site-data', '"*"')
    return { body, page: query.get('page'), names: response.req.rawHeaders }
  })
  const answer = await page.ask('/api/echo?page=2', {
    method: 'POST',
    body: '{"a":1}',
    headers: {
      'content-type': 'application/json',
      token: 't',
      wbid: '1',
      deviceid: 'd',
      'x-ts': '5',
      cookie: 'a=b',
    },
  })
  const { body, page: number, names } = await answer.json()
  expect(body).toEqual({ a: 1 })
  expect(number).toBe('2')
  expect(names).toEqual(expect.arrayContaining(['token', 'wbId', 'deviceId', 'X-Ts']))
  expect(names.join().toLowerCase()).not.toContain('cookie')
  expect(answer.headers.get('set-cookie')).toBeNull()
  expect(answer.headers.get('clear-site-data')).toBeNull()
  // The policy must begin with sandbox and nowhere grant allow-same-origin, so an answer opened as
  // a document does not run with the page's origin.
  expect(answer.headers.get('content-security-policy')).toMatch(/^sandbox(?!.*allow-same-origin)/)
})

// After the prefix the rest begins with two slashes, which URL resolution reads as a host name.
// The route /x answers, so only the path behind that name was used.
test('a path that looks like another host stays on the API server', async () => {
  page.studio.get('/x', () => ({ here: true }))
  expect(await (await page.ask('/api//example.org/x')).json()).toEqual({ here: true })
})

test('puts the session’s token where the page left its place free, and into nothing that a user wrote', async () => {
  page.studio.get('/own', ({ query }) => Object.fromEntries(query))
  // URLSearchParams encodes the braces, which tells typed text from the literal {token} in the
  // address below. The & in the session's token checks that it is encoded when put in; otherwise
  // it would split the parameter.
  const typed = new URLSearchParams({ typed: '{token}' })
  const answer = await page.ask(`/api/own?token={token}&${typed}`, { headers: { token: 't&1' } })
  expect(await answer.json()).toEqual({ token: 't&1', typed: '{token}' })
})

test('each piece of a streamed answer comes at once', async () => {
  let goOn = () => {}
  page.studio.get('/stream', async ({ response }) => {
    response.write('one')
    // The server holds back the second piece until the test has read the first. If the gateway
    // collected the answer, the first read would never finish.
    await new Promise<void>((done) => (goOn = done))
    response.end('two')
  })
  const reader = (await page.ask('/api/stream')).body!.getReader()
  expect(String(Buffer.from((await reader.read()).value!))).toBe('one')
  goOn()
  expect(String(Buffer.from((await reader.read()).value!))).toBe('two')
})

test('a film that comes at once reaches the page whole, and not at once', async () => {
  // The pattern repeats every 251 bytes, which fits no power of two, so lost or swapped blocks of
  // such a size show up in the comparison.
  const film = Buffer.from(Uint8Array.from({ length: 700_001 }, (_, i) => i % 251))
  page.studio.get('/film', ({ response }) => void response.end(film))
  const start = performance.now()
  const answer = await page.ask('/api/film', { headers: { 'sec-fetch-dest': 'video' } })
  expect(film.equals(Buffer.from(await answer.arrayBuffer()))).toBe(true)
  // The server hands over the film in one call, so the time has to come from the gateway, which
  // spreads out a request marked as video.
  expect(performance.now() - start).toBeGreaterThan(100)
})

test('the server learns that the page has gone away', async () => {
  const gone = new Promise<void>((done) =>
    page.studio.get('/endless', ({ response }) => {
      // The handler never ends its answer, so `close` can only come from the connection going
      // away.
      response.once('close', done)
      response.write('one')
    }),
  )
  const leave = new AbortController()
  await page.ask('/api/endless', { signal: leave.signal })
  leave.abort()
  await gone
})

test('redirects lead by the same road, and to other servers without the session', async () => {
  page.studio.get('/inside', ({ response }) => void response.writeHead(302, { location: '/a?b=1' }).end())
  page.studio.get(
    '/outside',
    ({ response }) => void response.writeHead(302, { location: 'http://x.org/' }).end(),
  )
  // With `manual`, fetch returns the redirect itself and its location can be read instead of
  // followed.
  const location = async (path: string, headers = {}) =>
    (await page.ask(path, { redirect: 'manual', headers })).headers.get('location')
  expect(await location('/api/inside')).toBe('/api/a?b=1')
  expect(await location('/api/outside')).toBe('/download?url=http%3A%2F%2Fx.org%2F')
})

test('says which limit was exceeded', async () => {
  page.studio.settings.troubles = [{ path: '/slow', delay: 5000 }]
  const slow = await page.ask('/api/slow', { headers: { 'x-limit-receive': '1000' } })
  expect([slow.status, slow.headers.get('x-limit-exceeded')]).toEqual([504, 'receive'])

  // It takes connections and never reads: neither a secure connection nor a large body gets through.
  const deaf = createServer((socket) => socket.on('error', () => {}).pause())
  await new Promise<void>((done) => deaf.listen(0, '127.0.0.1', done))
  const { port } = deaf.address() as AddressInfo
  // The https row hangs in the handshake, so one byte of body is enough. In the http row the
  // system accepts the connection, and it takes 12 MiB to fill the socket buffers and stall the
  // sending.
  for (const [scheme, phase] of [
    ['https', 'connect'],
    ['http', 'send'],
  ]) {
    const gateway = await startGateway({ port: 0, api: `${scheme}://127.0.0.1:${port}`, root: page.root })
    const answer = await fetch(`${gateway.address}/api/upload`, {
      method: 'POST',
      body: new Uint8Array(phase === 'send' ? 12 << 20 : 1),
      headers: { [`x-limit-${phase}`]: '1000' },
    })
    expect([answer.status, answer.headers.get('x-limit-exceeded')]).toEqual([504, phase])
    await gateway.close()
  }
  deaf.close()
}, 20_000)

test('an upload may take longer than its limit while its pieces keep coming', async () => {
  const api = await serveApi(() => ({}))
  const { address, close } = await openPage({ api: api.address })
  onTestFinished(close)
  const upload = request(`${address}/api/film`, { method: 'POST', headers: { 'x-limit-send': '1000' } })
  const answered = once(upload, 'response')
  // Six pieces 300 ms apart take 1.8 s, longer than the limit of 1 s, but no single pause reaches
  // it. The limit therefore has to count from the last piece.
  for (const piece of '123456') await wait(300).then(() => upload.write(piece))
  upload.end()
  expect((await answered)[0].statusCode).toBe(200)
  expect(api.seen[0]!.body).toBe('123456')
})

test('an upload that the server refuses early gets the answer, and leaves no connection open there', async () => {
  let ended: Promise<unknown> | undefined
  // The server answers at the first bytes and never closes the socket itself, so `ended` resolves
  // only when the gateway lets go. Each connection replaces `ended`; the second await therefore
  // concerns the upload that stops halfway.
  const server = createServer((socket) => {
    ended = once(socket, 'close')
    socket.once('data', () => socket.write('HTTP/1.1 413 Large\r\nContent-Length: 0\r\n\r\n'))
  })
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  const { port } = server.address() as AddressInfo
  const { address, ask, close } = await openPage({ api: `http://127.0.0.1:${port}` })
  onTestFinished(() => Promise.all([close(), server.close()]).then(() => {}))

  expect((await ask('/api/film', { method: 'POST', body: new Uint8Array(12 << 20) })).status).toBe(413)
  await ended
  const upload = request(`${address}/api/film`, { method: 'POST' }).on('error', () => {})
  upload.write('half')
  await once(upload, 'response')
  upload.destroy()
  await ended
})

test('a server that falls silent or breaks off within its answer breaks off the page’s', async () => {
  page.studio.get('/silent', ({ response }) => void response.write('half'))
  // Destroying in the callback of write lets the first half leave before the connection breaks.
  page.studio.get('/broken', ({ response }) => void response.write('half', () => response.destroy()))
  const silent = await page.ask('/api/silent', { headers: { 'x-limit-receive': '1000' } })
  // The status has already been sent by then, so a broken body is the only way left to tell the
  // page; text() must reject and not return the half as if it were whole.
  await expect(silent.text()).rejects.toThrow()
  const broken = await page.ask('/api/broken')
  await expect(broken.text()).rejects.toThrow()
})

test('a server that gives no answer is told apart from one that answers 502', async () => {
  page.studio.settings.troubles = [
    { path: '/cut', cut: true },
    { path: '/bad', status: 502 },
  ]
  // The header is set only when the gateway itself had no answer to pass on; a 502 from the server
  // comes without it.
  const read = async (path: string) => (await page.ask(path)).headers.get('x-no-answer')
  expect(await read('/api/cut')).toBe('connection')
  expect(await read('/api/bad')).toBeNull()
})

test.each([
  ['GET', 0],
  ['HEAD', 0],
  ['DELETE', 35],
  ['POST', 35],
])('the chunked body of a %s is no request of its own', async (method, size) => {
  const api = await serveApi(() => ({}))
  const { address, close } = await openPage({ api: api.address })
  onTestFinished(close)
  const outer = request(`${address}/api/outer`, { method, headers: { 'transfer-encoding': 'chunked' } })
  // The body is 35 bytes long and looks like a complete request. DELETE and POST must deliver it
  // as a body of that size, GET and HEAD without one.
  await once(outer.end('GET /smuggled HTTP/1.1\r\nHost: x\r\n\r\n'), 'response')
  // A following request would bring to light bytes left over on a reused connection: the server
  // would then have seen /smuggled as well.
  await fetch(`${address}/api/next`)
  expect(api.seen.map(({ url, body }) => [url, body.length])).toEqual([
    ['/outer', size],
    ['/next', 0],
  ])
})

test('a path that is no address ends neither the gateway nor the studio', async () => {
  // Without the prefix only two slashes remain, a host part with no host, which URL parsing
  // rejects.
  expect((await page.ask('/api//')).status).toBe(404)
})

test('an answer with an impossible status is none, and its connection ends', async () => {
  let ended: Promise<unknown> | undefined
  const server = createServer((socket) => {
    // resume() reads and discards the request; a socket that is not read would not notice that the
    // other side has ended.
    ended = once(socket.resume(), 'close')
    socket.write('HTTP/1.1 099 Odd\r\n\r\n')
  })
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  const { port } = server.address() as AddressInfo
  const { ask, close } = await openPage({ api: `http://127.0.0.1:${port}` })
  onTestFinished(() => Promise.all([close(), server.close()]).then(() => {}))
  expect((await ask('/api/x')).headers.get('x-no-answer')).toBe('connection')
  await ended
})

test('a server that changes the protocol unasked has given no answer', async () => {
  page.studio.get('/switch', ({ response }) => {
    // Written straight to the socket, past the response object. Node's client reports such an
    // answer as an `upgrade` event and not as a response, so waiting for a response alone would
    // miss it.
    response.socket!.write('HTTP/1.1 101 Switching\r\nUpgrade: other\r\nConnection: upgrade\r\n\r\n')
  })
  expect((await page.ask('/api/switch')).headers.get('x-no-answer')).toBe('connection')
})
