import { expect, onTestFinished, test, vi } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { isApiAddress, reachable, request, UnreadableHost } from './network.ts'
import { pause } from './waiting.ts'

const session = { token: 't', DeviceId: 'd', wbId: '1', accept: 'text/plain' }

test('only the API server learns the session', async () => {
  const other = await serveApi(() => 'other')
  const api = await serveApi(() => 'api')
  await request({ method: 'GET', url: '/a', headers: session })
  await request({ method: 'GET', url: `${api.address}/b`, headers: session })
  await request({ method: 'GET', url: `${other.address}/c`, headers: session })
  for (const { headers } of api.seen) expect(headers).toMatchObject({ token: 't', deviceid: 'd', wbid: '1' })
  expect(other.seen).toHaveLength(1)
  for (const name of ['token', 'deviceid', 'wbid']) expect(other.seen[0]!.headers).not.toHaveProperty(name)
})

test('tells the API server’s addresses from those that only begin alike', async () => {
  const { address } = await serveApi(() => '')
  for (const url of ['/a', '/api/a', address, `${address}/a`, `${address}?a`])
    expect([url, isApiAddress(url)]).toEqual([url, true])
  for (const url of [
    `${address}0/a`,
    `${address}.evil.example/a`,
    `${address}@evil.example/`,
    '//evil.example/a',
    'blob:x',
    '',
  ])
    expect([url, isApiAddress(url)]).toEqual([url, false])
  expect(reachable('/api/a')).toBe(`${address}/a`)
  expect(reachable('https://example.org/a.png')).toBe('https://example.org/a.png')
})

test('behind HTTPS, a record that names the API server without it still means that server', () => {
  onTestFinished(() => void vi.unstubAllGlobals())
  vi.stubGlobal('document', { querySelector: () => ({ content: 'https://api.example.org' }) })
  vi.stubGlobal('location', new URL('https://app.example.org'))
  const isApi = ['http://api.example.org/live.m3u8', 'http://example.org/live.m3u8'].map(isApiAddress)
  expect(isApi).toEqual([true, false])
})

test('any status is an answer; what gives none has its kind', async () => {
  await serveApi(({ url }, response) => {
    if (url === '/500') response.writeHead(500).end('broken')
    if (url === '/cut') response.destroy()
    if (url === '/half') response.writeHead(200).write('half', () => response.destroy())
    if (url === '/late') response.writeHead(504, { 'x-limit-exceeded': 'receive' }).end()
    if (url === '/certificate') response.writeHead(502, { 'x-no-answer': 'badCertificate' }).end()
  })
  const ask = (url: string, signal?: AbortSignal) => request({ method: 'GET', url, signal })
  const broken = await ask('/500')
  expect([broken.status, await broken.text()]).toEqual([500, 'broken'])
  await expect(ask('/cut')).rejects.toMatchObject({ kind: 'connection' })
  await expect(ask('/half').then((answer) => answer.text())).rejects.toMatchObject({ kind: 'connection' })
  await expect(ask('/late')).rejects.toMatchObject({ kind: 'receiveTimeout' })
  await expect(ask('/certificate')).rejects.toMatchObject({ kind: 'badCertificate' })
  await expect(ask('/never', AbortSignal.timeout(20))).rejects.toMatchObject({ kind: 'cancelled' })
})

test('silence is a receive time-out: from the call on, within a body, and within a stream', async () => {
  await serveApi(({ url }, response) => void (url === '/half' && response.write('half')))
  const ask = (url: string) => request({ method: 'GET', url, limits: { connect: 300, receive: 300 } })
  const timedOut = { kind: 'receiveTimeout' }
  await expect(ask('/never')).rejects.toMatchObject(timedOut)
  await expect((await ask('/half')).text()).rejects.toMatchObject(timedOut)
  const stream = (await ask('/half')).body!.getReader()
  expect(new TextDecoder().decode((await stream.read()).value)).toBe('half')
  await expect(stream.read()).rejects.toMatchObject(timedOut)
})

test('an answer may take longer than its limit while its pieces keep coming', async () => {
  await serveApi(async (_, response) => {
    response.setHeader('content-type', 'image/png')
    for (const piece of '123456') await pause(200).then(() => response.write(piece))
    response.end()
  })
  const whole = await (await request({ method: 'GET', url: '/', limits: { receive: 1000 } })).blob()
  expect([whole.type, await whole.text()]).toEqual(['image/png', '123456'])
})

test('the page itself asks a host that the gateway may not fetch from', async () => {
  const other = await serveApi(() => 'direct')
  await serveApi((_, response) => void response.writeHead(403, { 'x-not-listed': 'host' }).end())
  const ask = (url: string) => request({ method: 'GET', url: `/download?url=${url}`, headers: session })
  expect(await (await ask(other.address)).text()).toBe('direct')
  expect(other.seen[0]!.headers).not.toHaveProperty('token')
  await expect(ask('http://127.0.0.1:9/')).rejects.toBeInstanceOf(UnreadableHost)
})
