/*
 * Answers requests with files from one folder and reads the HTML of the page from the same place.
 * A request's path is decoded and checked, then the file's size and time give an ETag, which may
 * already settle the answer with a 304. Otherwise pictures and the like are streamed from the
 * disk, while text is compressed once and kept in memory for later requests. `serve` resolves with
 * `false` before it touches the response, so the caller can still answer in another way.
 */
import { createReadStream } from 'node:fs'
import { readFile, stat } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, posix } from 'node:path'
import { pipeline } from 'node:stream'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import type { AppFiles } from './app-files.ts'

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.wav': 'audio/wav',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}
/**
 * `^` holds for `text` only: `image/svg+xml` and `application/manifest+json` match by a part
 * further on.
 */
const compressible = /^text|json|svg|wasm/

const brotli = promisify(brotliCompress)
const compress = {
  // The best quality would save 8% more and hold up the first page for half a second.
  br: (body: Buffer) => brotli(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  gzip: promisify(gzip) as (body: Buffer) => Promise<Buffer>,
  identity: async (body: Buffer) => body,
}

/** The files that the build left in `root`. */
export function builtApp(root: string): AppFiles {
  // Holds promises, not finished buffers, so requests that arrive during a compression wait for
  // the same one.
  const bodies = new Map<string, Promise<Buffer>>()

  async function serve(request: IncomingMessage, response: ServerResponse) {
    const path = readPath(request.url)
    if (path === undefined || path === '/index.html') return false
    const file = join(root, path)
    const found = await stat(file).catch(() => undefined)
    if (!found?.isFile()) return false

    // Size and time in base 36: 3 bytes changed at 1000 ms give `"3-rs"`.
    const etag = `"${found.size.toString(36)}-${Math.floor(found.mtimeMs).toString(36)}"`
    const type = types[extname(file).toLowerCase()] ?? 'application/octet-stream'
    response.setHeader('Content-Type', type)
    response.setHeader('ETag', etag)
    // The names of code files change with their content.
    const forever = path.startsWith('/code/')
    response.setHeader('Cache-Control', forever ? 'public, max-age=31536000, immutable' : 'no-cache')
    if (request.headers['if-none-match'] === etag) {
      response.writeHead(304).end()
      return true
    }
    // The page may have gone: nobody would close a file that is opened now.
    if (response.destroyed) return true
    if (!compressible.test(type)) {
      response.setHeader('Content-Length', found.size)
      // `pipeline` closes the file when the response ends early; a failure goes to the empty
      // callback, as the head may be sent by then.
      pipeline(createReadStream(file), response, () => {})
      return true
    }

    response.setHeader('Vary', 'Accept-Encoding')
    const accepted = request.headers['accept-encoding'] ?? ''
    const encoding = (['br', 'gzip'] as const).find((name) => accepted.includes(name)) ?? 'identity'
    const key = `${encoding} ${etag} ${path}`
    // A failed read must not stay in the map, or each later request for this key would fail with
    // it.
    const forget = (error: unknown) => {
      bodies.delete(key)
      throw error
    }
    if (!bodies.has(key)) bodies.set(key, readFile(file).then(compress[encoding]).catch(forget))
    const body = await bodies.get(key)
    // Set only once the body is there, so a failed read leaves no false encoding on the response.
    if (encoding !== 'identity') response.setHeader('Content-Encoding', encoding)
    response.end(body)
    return true
  }

  return { serve, page: () => readFile(join(root, 'index.html'), 'utf8'), close: async () => {} }
}

/** The path that is meant, in its one spelling, unless it climbs out of the folder. */
function readPath(url = '/') {
  try {
    const path = decodeURIComponent(url.replace(/[?#].*/s, ''))
    // Tested after decoding, which turns `%2e%2e` into `..`, and before `normalize`, which would
    // resolve the dots away: `/code/..%2f..%2fa` is refused, `/a..b` is not. A backslash counts as
    // a separator, as it is one on Windows.
    return /(^|[\\/])\.\.([\\/]|$)|\0/.test(path) ? undefined : posix.normalize(path)
  } catch {
    return undefined
  }
}
