/*
 * Reads a remote MP4 through HTTP range requests and sees to it that the ranges fit together. The
 * probe comes first: it gives the length and a validator, and the caller hands both back with each
 * later read. An answer that shows another version closes the source, which aborts the requests
 * under way and makes new ones fail. An UnfitAnswer is final, while other failures get a second
 * try from `twice` as long as the source is open.
 */
import type { IncomingMessage } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { keptConnections } from '../ask.ts'
import { follow } from '../download-road.ts'
import { LimitExceeded } from '../limits.ts'
import type { ByteRange } from './mp4-layout.ts'

/** What tells one version of a file from the next. */
export interface Version {
  length: number
  validatorHeader: 'etag' | 'last-modified'
  validator: string
}

/** An answer that asking again wouldn't mend. */
class UnfitAnswer extends Error {}

const probeBytes = 4096
const limits = { connect: 5000, send: 8000, receive: 8000 }

/** A file on its media host, read in ranges that all belong to one version of it. */
export class RemoteVideo {
  readonly url: string
  #api: URL
  #agent = keptConnections()
  #closing = new AbortController()

  constructor(url: string, api: URL) {
    this.url = url
    this.#api = api
  }

  /** Also once the host has shown another version. */
  get closed() {
    return this.#closing.signal.aborted
  }

  close() {
    this.#closing.abort()
    this.#agent.http.destroy()
    this.#agent.https.destroy()
  }

  /** The file's version and first bytes. Fails where its ranges can't be had, told apart or kept. */
  async probe(): Promise<{ version: Version; head: Buffer }> {
    const answer = await this.twice(() => this.#ask({ start: 0, end: probeBytes }))
    const { headers } = answer
    // A weak etag such as `W/"a"` can't vouch for equal bytes, and If-Range doesn't take one, so
    // last-modified steps in.
    const validatorHeader = headers.etag && !headers.etag.startsWith('W/') ? 'etag' : 'last-modified'
    const validator = headers[validatorHeader]
    // With 10,000 bytes the host must say `bytes 0-4095/10000`, with 1,000 bytes `bytes
    // 0-999/1000`. A total of `*` doesn't match and is refused.
    const [, last, total] = /^bytes 0-(\d+)\/(\d+)$/.exec(headers['content-range'] ?? '') ?? []
    if (answer.statusCode !== 206 || !total || !validator || /no-store/i.test(headers['cache-control'] ?? ''))
      throw discard(answer, new UnfitAnswer('range or validator unavailable'))
    const length = Number(total)
    const size = Math.min(length, probeBytes)
    if (!Number.isSafeInteger(length) || Number(last) !== size - 1)
      throw discard(answer, new UnfitAnswer('invalid video header range'))
    return { version: { length, validatorHeader, validator }, head: await readBytes(answer, size) }
  }

  async read({ length, validatorHeader, validator }: Version, { start, end }: ByteRange) {
    // If the file has changed, if-range asks for a whole 200 answer instead of a range that
    // wouldn't fit the earlier ones.
    const answer = await this.#ask({ start, end }, { 'if-range': validator })
    const { statusCode, headers } = answer
    const isSame = (headers[validatorHeader] ?? validator) === validator
    if (statusCode === 206 && isSame && headers['content-range'] === `bytes ${start}-${end - 1}/${length}`)
      return readBytes(answer, end - start)
    answer.destroy()
    // A 404 fails this read alone; a 200 or a 206 that doesn't fit ends the source for all its
    // readers.
    if (statusCode === 200 || statusCode === 206) this.close()
    throw new UnfitAnswer('invalid video range')
  }

  /** Gives what fails on the way a second try. */
  async twice<T>(action: () => Promise<T>) {
    try {
      return await action()
    } catch (error) {
      if (error instanceof UnfitAnswer || this.closed) throw error
      await wait(200)
      return action()
    }
  }

  async #ask({ start, end }: ByteRange, conditions = {}) {
    if (this.closed) throw new Error('inactive video source')
    // `end` is exclusive here but inclusive in HTTP: 0 to 4096 becomes `bytes=0-4095`. Without
    // `identity` the offsets could count compressed bytes.
    const answer = await follow(this.url, this.#api, {
      method: 'GET',
      headers: { range: `bytes=${start}-${end - 1}`, 'accept-encoding': 'identity', ...conditions },
      limits,
      signal: this.#closing.signal,
      agent: this.#agent,
    })
    const { statusCode = 0 } = answer
    if (statusCode === 408 || statusCode >= 500) throw discard(answer, new Error('temporary range response'))
    return answer
  }
}

function discard(answer: IncomingMessage, reason: Error) {
  answer.destroy()
  return reason
}

async function readBytes(answer: IncomingMessage, size: number) {
  const bytes = Buffer.alloc(size)
  let filled = 0
  // Restarted by each chunk, so it limits the silence between chunks and not the whole transfer.
  const silence = setTimeout(() => answer.destroy(new LimitExceeded('receive')), limits.receive)
  try {
    for await (const chunk of answer as AsyncIterable<Buffer>) {
      // Checked before copying, since `copy` would silently cut off what doesn't fit.
      if (filled + chunk.length > size) throw new UnfitAnswer('oversized video range')
      filled += chunk.copy(bytes, filled)
      silence.refresh()
    }
  } finally {
    clearTimeout(silence)
  }
  if (filled < size) throw new Error('short video range')
  return bytes
}
