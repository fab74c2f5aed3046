/*
 * Sends addresses through `/download` and checks which are fetched, what the other server learns
 * of the request, and how the answer is labelled. `page.studio` plays the API server, which may be
 * local, while `neighbour` is just as local but has another port and so another origin. Each test
 * adds its own paths to the studio. The last one opens a second page, because fronts and listed
 * hosts are given on opening.
 */
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { openPage } from '../tests/opened-page.ts'
import { Studio } from '../studio/studio.ts'

let page: Awaited<ReturnType<typeof openPage>>
/** Another server on this device, which no page may reach. */
let neighbour: Studio
/**
 * Counts requests that really arrived; a 502 alone would not show whether the neighbour had been
 * asked before the refusal.
 */
let visits = 0

beforeAll(async () => {
  page = await openPage()
  neighbour = await new Studio().start()
  neighbour.get('/secret', () => ({ visits: ++visits }))
})
afterAll(() => Promise.all([page.close(), neighbour.stop()]))

const download = (url: string, headers = {}) =>
  page.ask(`/download?url=${encodeURIComponent(url)}`, { headers })

test('gets a file of the API server in parts, without the session', async () => {
  page.studio.get('/file', ({ headers }) => ({ range: headers.range, token: headers.token }))
  // The relative `file` resolves to `/file` on the same server. The redirect's 500,000 bytes need
  // not be read, as `follow` destroys that answer before it asks again.
  page.studio.get(
    '/moved',
    ({ response }) => void response.writeHead(302, { location: 'file' }).end('moved'.repeat(1e5)),
  )
  const answer = await download(`${page.studio.address}/moved`, { range: 'bytes=5-', token: 'secret' })
  // JSON leaves out `undefined`, so a token that had been passed on would show up here.
  expect(await answer.json()).toEqual({ range: 'bytes=5-' })
})

test('says where a file came from, unless a front would choke on so long a header', async () => {
  page.studio.get('/named', () => ({}))
  const address = `${page.studio.address}/named?`
  const told = async (url: string) => (await download(url)).headers.get('x-fetched-from')
  expect(await told(address)).toBe(address)
  // The limit is 2000 characters of address; beyond it the file still comes, only without the
  // header.
  expect(await told(address + 'a'.repeat(4000))).toBeNull()
})

test('never reaches into the local network, whatever the address looks like', async () => {
  const { port } = neighbour
  const secret = `http://127.0.0.1:${port}/secret`
  page.studio.get('/trap', ({ response }) => void response.writeHead(302, { location: secret }).end())
  for (const url of [
    secret,
    `http://localhost:${port}/secret`,
    `http://2130706433:${port}/secret`,
    `http://0.0.0.0:${port}/secret`,
    `http://[::ffff:127.0.0.1]:${port}/secret`,
    `${page.studio.address}/trap`,
    'file:///etc/passwd',
    '',
  ])
    expect([url, (await download(url)).status]).toEqual([url, 502])
  expect(visits).toBe(0)
})

test('gives up on endless redirects', async () => {
  page.studio.get('/round', ({ response }) => void response.writeHead(302, { location: '/round' }).end())
  // `follow` asks six times, for the address and five redirects, and then throws.
  expect((await download(`${page.studio.address}/round`)).status).toBe(502)
})

test('serves no document', async () => {
  page.studio.get(
    '/page',
    ({ response }) => void response.writeHead(200, { 'content-type': 'text/html' }).end('<h1>'),
  )
  const address = `${page.studio.address}/page`
  for (const destination of ['document', 'iframe', 'object', 'script', 'serviceworker'])
    expect([destination, (await download(address, { 'sec-fetch-dest': destination })).status]).toEqual([
      destination,
      403,
    ])
  // Without `sec-fetch-dest` the file is sent, but `text/html` is not among the types that
  // `asFile` keeps.
  const { headers } = await download(address)
  expect([headers.get('content-type'), headers.get('content-disposition')]).toEqual([
    'application/octet-stream',
    'attachment',
  ])
})

test('behind a front it asks only the API server and the listed hosts', async () => {
  const { studio, ask, close } = await openPage({
    fronts: ['app.example.org'],
    downloads: ['*.cdn.localhost', 'localhost'],
  })
  onTestFinished(close)
  studio.get('/file', ({ headers }) => ({ client: headers['x-forwarded-for'] }))
  studio.get(
    '/away',
    ({ response }) => void response.writeHead(302, { location: 'http://other.localhost/' }).end(),
  )
  // 502: it was let through, and then found to be in the local network.
  for (const [url, status] of [
    [`${studio.address}/file`, 200],
    ['http://localhost/', 502],
    ['http://a.cdn.localhost/', 502],
    ['http://evilcdn.localhost/', 403],
    ['http://localhost:8080/', 403],
    ['http://localhost@other.localhost/', 403],
    [`${studio.address}/away`, 403],
  ] as const)
    expect([url, (await ask(`/download?url=${encodeURIComponent(url)}`)).status]).toEqual([url, status])
  const file = await ask(`/download?url=${studio.address}/file`, {
    headers: { 'x-forwarded-for': '203.0.113.9' },
  })
  expect(await file.json()).toEqual({ client: '203.0.113.9' })
})
