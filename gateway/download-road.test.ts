import { afterAll, beforeAll, expect, test } from 'vitest'
import { openPage } from '../tests/opened-page.ts'
import { Studio } from '../studio/studio.ts'

let page: Awaited<ReturnType<typeof openPage>>
/** Another server on this device, which no page may reach. */
let neighbour: Studio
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
  page.studio.get(
    '/moved',
    ({ response }) => void response.writeHead(302, { location: 'file' }).end('moved'.repeat(1e5)),
  )
  const answer = await download(`${page.studio.address}/moved`, { range: 'bytes=5-', token: 'secret' })
  expect(await answer.json()).toEqual({ range: 'bytes=5-' })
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
  expect((await download(`${page.studio.address}/round`)).status).toBe(502)
})
