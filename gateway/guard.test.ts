/*
 * Gives `Guard` the headers of typical requests and checks which ones it trusts, for port 8420 and
 * one front. The guard is shared by all cases, and each request consists of nothing but headers.
 */
import type { IncomingMessage } from 'node:http'
import { expect, test } from 'vitest'
import { Guard } from './guard.ts'

const guard = new Guard(8420, ['app.example.org'])
const request = (headers: Record<string, string>) => ({ headers }) as unknown as IncomingMessage
const host = '127.0.0.1:8420'
/**
 * What a browser sends when someone follows a link on another site; both tests use it, with
 * opposite results.
 */
const link = {
  host,
  'sec-fetch-site': 'cross-site',
  'sec-fetch-mode': 'navigate',
  'sec-fetch-dest': 'document',
}

// The host must fit even when nothing else speaks against a request: `evil.example:8420` has the
// right port and is still refused.
test.each([
  ['our page', { host, origin: 'http://127.0.0.1:8420', 'sec-fetch-site': 'same-origin' }, true],
  ['a typed address', { host: 'localhost:8420', 'sec-fetch-site': 'none' }, true],
  ['the HTTPS front', { host: 'app.example.org', origin: 'https://app.example.org' }, true],
  ['a name that was pointed at this device', { host: 'evil.example:8420' }, false],
  ['no host', {}, false],
  ['another site', { host, origin: 'https://evil.example' }, false],
  ['a sandboxed frame', { host, origin: 'null' }, false],
  ['another port of this device', { host, 'sec-fetch-site': 'same-site' }, false],
  ['a picture on another site', { host, 'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'no-cors' }, false],
  ['a link on another site', link, false],
])('%s: %o → %s', (_, headers, trusted) => {
  expect(guard.trusts(request(headers))).toBe(trusted)
})

// The second argument makes the difference: the same link is refused above without it. With it,
// `sec-fetch-dest` alone decides between these two.
test('a link on another site opens the page, a frame there does not', () => {
  expect(guard.trusts(request(link), true)).toBe(true)
  expect(guard.trusts(request({ ...link, 'sec-fetch-dest': 'iframe' }), true)).toBe(false)
})
