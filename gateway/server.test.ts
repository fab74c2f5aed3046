import { once } from 'node:events'
import { request, type IncomingMessage } from 'node:http'
import { createServer, type AddressInfo } from 'node:net'
import { expect, onTestFinished, test } from 'vitest'
import { WebSocket } from 'ws'
import { openPage } from '../tests/opened-page.ts'
import type { Settings } from './settings.ts'

const front = { fronts: ['app.example.org'] }

async function open(settings: Partial<Settings> = {}) {
  const page = await openPage(settings)
  onTestFinished(page.close)
  page.studio.get('/who', ({ headers }) => ({ from: [headers['x-forwarded-for'], headers['x-real-ip']] }))
  /** `fetch` would not send another host. */
  async function askAs(host: string, path: string, headers = {}, method = 'GET') {
    const asking = request(page.address + path, { method, headers: { host, ...headers } }).end()
    const [answer] = (await once(asking, 'response')) as [IncomingMessage]
    return { status: answer.statusCode, text: (await answer.toArray()).join('') }
  }
  return { ...page, askAs, lane: `media-1.localhost:${new URL(page.address).port}` }
}

test('the page learns where its gateway runs', async () => {
  const [device, behindFront] = [await open(), await open(front)]
  expect(await (await device.ask('/')).text()).toMatch(/place" content="device".*tidewell-lanes/)
  const { text } = await behindFront.askAs('app.example.org', '/')
  expect(text).toContain('place" content="front"')
  expect(text).not.toContain('tidewell-lanes')
})

test('only behind a front, plain addresses are asked for by HTTPS', async () => {
  const policyOf = async (settings: Partial<Settings>) =>
    (await (await open(settings)).ask('/')).headers.get('content-security-policy')
  expect(await policyOf(front)).toContain('upgrade-insecure-requests')
  expect(await policyOf({})).not.toContain('upgrade-insecure-requests')
})

test('behind a front nothing of the machine is lent, whatever host a stranger names', async () => {
  const { address, askAs, lane } = await open(front)
  for (const path of ['/engine', '/video-cache'])
    expect(String(await once(new WebSocket(address + path), 'error'))).toContain('404')
  expect((await askAs(lane, '/api/who')).status).toBe(403)
})

test('an instance answers a page that it never served, and no other site', async () => {
  const { askAs } = await open(front)
  const from = async (origin: string) => (await askAs('app.example.org', '/api/who', { origin })).status
  expect([await from('https://app.example.org'), await from('https://evil.example')]).toEqual([200, 403])
})

test.each([
  [front, { 'x-forwarded-for': '198.51.100.1, 203.0.113.9' }, '203.0.113.9'],
  [front, { 'x-real-ip': '2001:db8::1' }, '2001:db8::1'],
  [front, { 'x-forwarded-for': 'nobody' }, null],
  [{}, { 'x-forwarded-for': '203.0.113.9' }, null],
])('with %o the server learns of %o: %s', async (settings, headers, address) => {
  const { ask } = await open(settings)
  expect(await (await ask('/api/who', { headers })).json()).toEqual({ from: [address, address] })
})

test('a lane takes our page’s calls and anybody’s pictures, and shows no page', async () => {
  const { address, askAs, lane } = await open()
  const evil = { origin: 'https://evil.example' }
  for (const [method, path, headers, status] of [
    ['GET', '/api/who', { origin: address }, 200],
    ['GET', '/api/who', {}, 200],
    ['GET', '/api/who', { 'sec-fetch-dest': 'video' }, 200],
    ['GET', '/api/who', { 'sec-fetch-dest': 'empty' }, 403],
    ['GET', '/api/who', { 'sec-fetch-dest': 'iframe' }, 403],
    ['GET', '/api/who', evil, 403],
    ['OPTIONS', '/api/who', evil, 403],
    ['POST', '/api/who', {}, 403],
    ['GET', '/download?url=x', {}, 403],
    ['GET', '/', { origin: address }, 403],
  ] as const)
    expect([method, path, headers, (await askAs(lane, path, headers, method)).status]).toEqual([
      method,
      path,
      headers,
      status,
    ])
})

test('no lanes where another program would get what they carry', async ({ skip }) => {
  // A port that is free on one loopback address may be taken on the other.
  const holder = createServer().listen(0, '127.0.0.1')
  await once(holder, 'listening')
  const { port } = holder.address() as AddressInfo
  const other = createServer().listen(port, '::1')
  holder.close()
  await once(other, 'listening').catch(() => skip('this machine has no IPv6'))
  onTestFinished(() => void other.close())
  const { ask } = await open({ port })
  expect(await (await ask('/')).text()).not.toContain('tidewell-lanes')
})
