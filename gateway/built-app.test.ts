/*
 * Asks a running gateway for pages, code and pictures, and checks the status, headers and bodies
 * that come back. One opened page serves these tests: `beforeAll` puts files in its root, and
 * later tests add to that folder. The last test writes `index.html`, so a test added after it
 * would meet that page. Only the test of a gone page calls `builtApp` directly, without the
 * network.
 */
import { hash } from 'node:crypto'
import { mkdir, utimes, writeFile } from 'node:fs/promises'
import { IncomingMessage, request, ServerResponse } from 'node:http'
import { Socket } from 'node:net'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { openPage } from '../tests/opened-page.ts'
import { builtApp } from './built-app.ts'

let page: Awaited<ReturnType<typeof openPage>>
const script = 'console.log("hello")\n'.repeat(100)

beforeAll(async () => {
  page = await openPage()
  await mkdir(join(page.root, 'code'))
  await mkdir(join(page.root, 'assets'))
  await writeFile(join(page.root, 'code/main-1.js'), script)
  await writeFile(join(page.root, 'assets/logo.png'), 'png')
  // It lies next to the root, and its path even begins with the root's, so comparing beginnings
  // alone would not tell it from a file inside.
  await writeFile(`${page.root}-secret.txt`, 'secret')
})
afterAll(() => page.close())

test('every address without an extension opens the page, which knows the API server', async () => {
  for (const path of ['/', '/kit?x=1', '/index.html']) {
    const answer = await page.ask(path)
    expect(await answer.text()).toContain(`<meta name="tidewell-api" content="${page.studio.address}">`)
    expect(answer.headers.get('cache-control')).toBe('no-store')
  }
  expect((await page.ask('/assets/none.png')).status).toBe(404)
})

test.each(['br', 'gzip', 'identity'])('scripts arrive whole as %s and stay for good', async (encoding) => {
  const answer = await page.ask('/code/main-1.js', { headers: { 'accept-encoding': encoding } })
  // `fetch` unpacks the body but keeps the header, so one text fits all three encodings.
  expect(await answer.text()).toBe(script)
  expect(answer.headers.get('content-encoding') ?? 'identity').toBe(encoding)
  expect(answer.headers.get('cache-control')).toContain('immutable')
  expect(answer.headers.get('content-type')).toContain('text/javascript')
})

test('one compressed copy of a file serves all spellings of its path', async () => {
  const file = join(page.root, 'code/main-2.js')
  for (const [path, content] of [
    ['/code/main-2.js', 'one'],
    ['//code/main-2.js', 'two'],
  ] as const) {
    // Both contents have three bytes and `utimes` sets both times to 1 s, so the ETag is `"3-rs"`
    // twice. As `//code/` is normalized to `/code/`, the key is the same too, and the second
    // request gets the kept `one` although the disk holds `two`.
    await writeFile(file, content)
    await utimes(file, 1, 1)
    expect(await (await page.ask(path)).text()).toBe('one')
  }
})

test('a picture that has not changed is not sent again', async () => {
  const first = await page.ask('/assets/logo.png')
  expect(await first.text()).toBe('png')
  const headers = { 'if-none-match': first.headers.get('etag') ?? '' }
  expect((await page.ask('/assets/logo.png', { headers })).status).toBe(304)
})

test('no file is opened for a page that has gone', async () => {
  const asked = Object.assign(new IncomingMessage(new Socket()), { url: '/assets/logo.png' })
  const answer = new ServerResponse(asked).destroy()
  expect(await builtApp(page.root).serve(asked, answer)).toBe(true)
})

test.each(['/../%s', '/code/..%2f..%2f%s', '/%2e%2e/%s', '/..%5c%s', '/%'])(
  'no path leads out of the folder: %s',
  async (pattern) => {
    const path = pattern.replace('%s', `${page.root.split('/').pop()}-secret.txt`)
    // `fetch` would straighten the path.
    const status = await new Promise((done) =>
      request(page.address, { path }, (answer) => done(answer.resume().statusCode)).end(),
    )
    // `/%` cannot be decoded, but it has no extension either, so it opens the page; the others end
    // in `.txt`.
    expect(status).toBe(pattern === '/%' ? 200 : 404)
  },
)

test('the page runs its own scripts only, stands in no frame, and nothing is sniffed', async () => {
  await writeFile(
    join(page.root, 'index.html'),
    '<head><script>a()</script><script src="/b.js"></script></head>',
  )
  const { headers } = await page.ask('/')
  // The inline script is let in by the hash of its exact text `a()`, `/b.js` by `'self'`.
  expect(headers.get('content-security-policy')?.split('; ')).toEqual(
    expect.arrayContaining([
      `script-src 'self' 'sha256-${hash('sha256', 'a()', 'base64')}'`,
      "object-src 'none'",
      "base-uri 'none'",
      "frame-ancestors 'none'",
    ]),
  )
  for (const path of ['/', '/code/main-1.js', '/api/none'])
    expect((await page.ask(path)).headers.get('x-content-type-options')).toBe('nosniff')
})
