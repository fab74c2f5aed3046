/*
 * Runs the request client against a local test server and checks both what the server receives and
 * what the caller gets back. `serveApi` collects the requests in `seen`, while the handler passed
 * to it decides status and body. The stored token, the expiry listener and the client are module
 * state, so a test sets the token and registers its listener before it asks. Failures are mostly
 * read through `classifyRequestFailure`, where undefined stands for a cancelled request or a 401.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { classifyRequestFailure } from './failures.ts'
import { QvHttp } from './http.ts'
import { SessionExpiry } from './session-expiry.ts'
import { QvStorage } from '../storage.ts'
import { QvToken } from './token.ts'

// After a test that suspended the client, `init` builds a new one; otherwise it keeps the one that
// works.
beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

test('every request carries the session, the device and the tenant', async () => {
  const { seen, address } = await serveApi(() => ({ code: 0, result: 1 }))
  await QvToken.setToken('abc')
  const own = { a: 1 }
  await QvHttp.get('/x/{wbId}', { data: { page: 2 } })
  await QvHttp.post('/y', { data: own })
  await QvHttp.post('/z')
  await QvHttp.post('/list', { data: [1] })
  // A full address of the API server gets the same headers as a bare path; the loop below checks
  // this request too.
  await QvHttp.get(`${address}/full`)

  expect(seen.map(({ url, body }) => [url, body])).toEqual([
    ['/x/1?wbId=1&page=2', ''],
    ['/y', '{"a":1,"wbId":1}'],
    ['/z', '{"wbId":1}'],
    ['/list', '[1]'],
    ['/full?wbId=1', ''],
  ])
  // `withTenant` spreads the body into a new object, so the caller's own never gains a `wbId`.
  expect(own).toEqual({ a: 1 })
  for (const { headers } of seen) {
    expect(headers).toMatchObject({
      token: 'abc',
      wbid: '1',
      'content-type': 'application/json; charset=utf-8',
      deviceid: expect.stringMatching(/^[0-9a-f-]{36}$/),
    })
  }
})

test('what lies damaged in the profile keeps no request from the server', async () => {
  const { seen, address } = await serveApi(() => ({ code: 0 }))
  await QvStorage.set('token', '潮汐')
  await QvStorage.set('app_install_device_id', 'ab\ncd')
  // As at the next start.
  vi.resetModules()
  // After the reset these imports are new copies with no held device id and no client. The
  // server's address has to be set again on the new network module before `/x` can reach it.
  const { setApiRoad } = await import('../../phone/network.ts')
  setApiRoad(address)
  const { QvHttp } = await import('./http.ts')
  await QvHttp.init()
  await QvHttp.get('/x')
  expect(seen[0]?.headers).not.toHaveProperty('token')
  expect(seen[0]?.headers.deviceid).toMatch(/^[0-9a-f-]{36}$/)
})

test('another server learns neither the session nor the device', async () => {
  const other = await serveApi(() => ({ code: 0 }))
  // The later server takes over as the API, which makes the first one a stranger.
  await serveApi(() => ({ code: 0 }))
  await QvToken.setToken('abc')
  await QvHttp.get(`${other.address}/x`)
  expect(other.seen[0]?.headers).not.toHaveProperty('token')
  expect(other.seen[0]?.headers).not.toHaveProperty('deviceid')
})

// `readEnvelope` skips a `msg` that is null or an object and goes on to `message`, then to its
// fallback. A missing code counts as -1, hence a refusal.
test.each([
  ['a refusal', { code: 500, msg: null, message: '太快了' }, '太快了'],
  ['a refusal without words', { code: 500 }, '请求失败'],
  ['a refusal whose words are no text', { code: 500, msg: { reason: 1 } }, '请求失败'],
  ['no code', {}, '请求失败'],
  ['a list', [], '响应格式异常'],
  ['a page', '<html></html>', '响应格式异常'],
  ['nothing', '', '响应格式异常'],
  ['a code that is a text', { code: '200' }, /not a number/],
])('an answer that is %s fails', async (_, answer, message) => {
  await serveApi(() => answer)
  const failure = await QvHttp.get('/x').catch((error) => error)
  expect(failure.message).toMatch(message)
  expect(classifyRequestFailure(failure)).toBe('data')
})

test('a long id that comes as a number keeps its last digits', async () => {
  const rest = { text: '{"id":12345678901234567}', share: 0.1234567890123456, time: 1735400000000 }
  // The long id is written into the text by hand, since a JavaScript number would already have
  // rounded it to 12345678901234568. The digits in `rest` must stay untouched: one run stands
  // behind an escaped quote, one follows a decimal point, and one has only 13 digits.
  await serveApi(() => `{"code": 0, "id": 12345678901234567, ${JSON.stringify(rest).slice(1)}`)
  expect(await QvHttp.get('/x')).toEqual({ code: 0, id: '12345678901234567', ...rest })
})

test('a session that is refused while the app starts is not sent again, and ends as soon as it can', async () => {
  await serveApi(({ headers }, response) => {
    if (headers.token) response.statusCode = 401
    return { code: 200 }
  })
  await QvToken.setToken('dead')
  expect(await QvHttp.get('/config')).toEqual({ code: 200 })
  const expired = vi.fn()
  // Nobody listened when the 401 came, so the expiry waits and is told at the moment of
  // registering.
  SessionExpiry.onExpired(expired)
  expect(expired).toHaveBeenCalledOnce()
})

// `get` asks again only if the refusal changed the living token. A guest and `mock-1` have the
// same token before and after, so they are asked once; `needsAccount` rules out the repeat even
// for `abc`.
test.each([
  ['what guests may read comes without the session', {}, 'abc', false, ['abc', undefined], 200],
  ['a server that refuses guests too is asked no third time', {}, 'abc', true, ['abc', undefined], 401],
  ['a guest who is refused is refused', {}, '', true, [undefined], 401],
  ['a sample session stays as it is', {}, 'mock-1', true, ['mock-1'], 401],
  ['an account’s own is nothing for a guest', { needsAccount: true }, 'abc', false, ['abc'], 401],
] as const)('after a 401, %s', async (_, options, token, refusesGuests, asked, end) => {
  SessionExpiry.onExpired(QvToken.clearToken)
  const { seen } = await serveApi(({ headers }, response) => {
    if (headers.token || refusesGuests) response.statusCode = 401
    return { code: 200 }
  })
  await QvToken.setToken(token)
  const answer = await QvHttp.get('/rows', options).then(
    ({ code }) => code,
    (error) => error.status,
  )
  expect([answer, seen.map(({ headers }) => headers.token)]).toEqual([end, asked])
})

test('who closes a page while its session runs out asks for nothing more', async () => {
  const cancel = new AbortController()
  SessionExpiry.onExpired(() => {
    void QvToken.clearToken()
    cancel.abort()
  })
  const { seen } = await serveApi((_, response) => void response.writeHead(401).end())
  await QvToken.setToken('abc')
  const asked = QvHttp.get('/rows', { cancelToken: cancel.signal }).catch((error) => error.kind)
  // The kind `cancelled` can only come from the repeat, as the first answer was a 401. One request
  // seen means that the aborted signal stopped the repeat before it reached the server.
  expect([await asked, seen.length]).toEqual(['cancelled', 1])
})

test('only the session that is still stored can expire', async () => {
  const expired = vi.fn()
  SessionExpiry.onExpired(expired)
  let release = () => {}
  await serveApi(async ({ url }, response) => {
    if (url.startsWith('/late')) await new Promise<void>((go) => (release = go))
    response.statusCode = 401
    return {}
  })

  // A request that succeeds would fail this check too, because an envelope is no `HttpError` and
  // is classified as `data`.
  const fail = async (request: Promise<unknown>) =>
    expect(classifyRequestFailure(await request.catch((error) => error))).toBeUndefined()
  await fail(QvHttp.get('/guest'))
  await QvToken.setToken('old')
  // When this is refused, the living token is `new` and no longer `old`. Without `needsAccount`,
  // `get` would therefore ask again and hang on a second release.
  const late = QvHttp.get('/late', { needsAccount: true })
  await vi.waitFor(() => expect(release).not.toBe(undefined))
  // Gives `/late` time to reach the server and put the real `release` in place of the empty one.
  await new Promise((done) => setTimeout(done, 50))
  await QvToken.setToken('mock-1')
  await fail(QvHttp.get('/sample'))
  await QvToken.setToken('new')
  release()
  await fail(late)
  expect(expired).not.toHaveBeenCalled()

  await fail(QvHttp.get('/now'))
  expect(expired).toHaveBeenCalledOnce()
})

test('a suspended client refuses and works again after the next init', async () => {
  await serveApi(({ url }, response) => {
    // Headers and half a body let `send` return, so this request breaks off while its text is
    // read; `/hangs` breaks off while waiting for an answer.
    if (url.startsWith('/half')) response.writeHead(200).write('{')
    return /hangs|half/.test(url) ? new Promise(() => {}) : { code: 200 }
  })
  const running = ['/hangs', '/half'].map((path) => QvHttp.get(path).catch(classifyRequestFailure))
  await new Promise((done) => setTimeout(done, 50))
  QvHttp.suspend()
  // Both were aborted, but not by a caller's `cancelToken`, so `toHttpError` turns `cancelled`
  // into `connection`.
  expect(await Promise.all(running)).toEqual(['network', 'network'])
  expect(await QvHttp.get('/x').catch(classifyRequestFailure)).toBe('network')
  await QvHttp.init()
  expect(await QvHttp.get('/x')).toEqual({ code: 200 })
})

test('a cancelled request is nobody’s failure', async () => {
  await serveApi(() => new Promise(() => {}))
  const cancel = new AbortController()
  const request = QvHttp.get('/x', { cancelToken: cancel.signal }).catch(classifyRequestFailure)
  cancel.abort()
  expect(await request).toBeUndefined()
})
