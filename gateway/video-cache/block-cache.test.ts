/*
 * Exercises the block cache from the outside, against a real HTTP host that serves one random film
 * and a real temporary folder. `setUp` builds both and hands back `asked`, which records what the
 * cache downloaded, and `odd`, which makes the host misbehave for as many requests as it has
 * entries. The tests fetch from the address that `playbackUrl` answers, then compare `asked` with
 * the blocks that should have been needed. Where the cache declines a film, `playbackUrl` answers
 * the film's own address, so comparing it with `url` tells whether the proxy is in play.
 */
import { randomBytes } from 'node:crypto'
import { chmod, mkdir, mkdtemp, readdir, rm, truncate, utimes, writeFile } from 'node:fs/promises'
import type { ServerResponse } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { sendMedia } from '../../studio/films/send-media.ts'
import { Studio } from '../../studio/studio.ts'
import { BlockCache } from './block-cache.ts'

const MiB = 1 << 20

/** A host with one film of noise, which has no layout to speak of, and a cache before it. */
async function setUp(size = 2 * MiB + 500) {
  // The default size makes three blocks, the last of only 500 bytes.
  const bytes = randomBytes(size)
  const host = await new Studio().start()
  /** The first byte of each range that the host was asked for, after the probes. */
  const asked: number[] = []
  /** Answers that the host gives, one a request, before it behaves again. */
  const odd: ((response: ServerResponse) => unknown)[] = []
  host.get('/film.mp4', (request) => {
    // Only block downloads carry `If-Range`, which keeps the probes out of the list. `parseInt`
    // stops at the hyphen, so `bytes=1048576-…` is noted as 1048576. It is noted before any odd
    // answer, so failed attempts count too.
    if (request.headers['if-range']) asked.push(parseInt(request.headers.range!.slice('bytes='.length)))
    // An entry pushed before `playbackUrl` meets the probe; one pushed after it meets a block
    // download.
    if (odd.length) odd.shift()!(request.response)
    else sendMedia(host, request, bytes, 'video/mp4')
  })
  const temporary = await mkdtemp(join(tmpdir(), 'tidewell-blocks-'))
  onTestFinished(async () => {
    await host.stop()
    await rm(temporary, { recursive: true })
  })
  // Each new cache shares the folder but not the memory, which is how a restart is imitated.
  const newCache = () => new BlockCache(new URL(host.address), temporary)
  const cache = newCache()
  const url = `${host.address}/film.mp4`
  function acquire(from = cache, address = url) {
    const source = from.acquire('clip', address)
    // A test may release its source earlier, as a second release does nothing.
    onTestFinished(source.release)
    return source
  }
  const folder = join(temporary, 'home-video-blocks-v1')
  return { bytes, host, asked, odd, temporary, folder, cache, newCache, url, acquire }
}

const get = (address: string, range?: string, method = 'GET') =>
  fetch(address, { method, headers: range ? { range } : {} })
const body = async (answer: Response | Promise<Response>) => Buffer.from(await (await answer).arrayBuffer())
/**
 * Ten bytes are enough to make the proxy fetch the whole block: index 1 asks for
 * `bytes=1048576-1048585`.
 */
const blockOf = (address: string, index: number) => get(address, `bytes=${index * MiB}-${index * MiB + 9}`)
const unavailable = (response: ServerResponse) => response.writeHead(503).end()

test('a film comes whole by the proxy, each block downloaded once, and after a restart from the disk', async () => {
  const { bytes, asked, folder, url, acquire, newCache } = await setUp()
  const address = await acquire().playbackUrl()
  expect(address).toMatch(/^http:\/\/127\.0\.0\.1:\d+\/[\w-]{24}\.mp4$/)
  // Two players read at once, yet each block may appear only once in `asked`.
  for (const film of await Promise.all([body(get(address)), body(get(address))]))
    expect(film.equals(bytes)).toBe(true)
  expect(asked.splice(0)).toEqual([0, MiB, 2 * MiB])

  // Block 1 is cut to 77 bytes. Its length no longer fits, so the second cache must download that
  // one again and take the other two from the disk.
  const damaged = (await readdir(folder)).find((name) => /^[0-9a-f]{64}_1\.blk$/.test(name))!
  await truncate(join(folder, damaged), 77)
  const again = await acquire(newCache()).playbackUrl()
  expect(again).not.toBe(url)
  expect((await body(get(again))).equals(bytes)).toBe(true)
  expect(asked).toEqual([MiB])
})

test('the proxy answers ranges as a media server does', async () => {
  const size = MiB + 10_000
  const { bytes, url, acquire } = await setUp(size)
  const address = await acquire().playbackUrl()
  // Each row holds a header and the expected bytes, with `end` just past them. The last row
  // crosses from block 0 into block 1 and gets eleven bytes: six from the first and five from the
  // second.
  for (const [range, start, end] of [
    ['bytes=0-', 0, size],
    ['bytes=-500', size - 500, size],
    ['bytes=-9000000', 0, size],
    ['bytes=7-99999999999', 7, size],
    [`bytes=${MiB - 6}-${MiB + 4}`, MiB - 6, MiB + 5],
  ] as const) {
    const answer = await get(address, range)
    expect([answer.status, answer.headers.get('content-range')]).toEqual([
      206,
      `bytes ${start}-${end - 1}/${size}`,
    ])
    expect((await body(answer)).equals(bytes.subarray(start, end)), range).toBe(true)
  }
  // In turn: an end before the start, no digits, the last zero bytes, two ranges, a start at the
  // very end, and a number beyond 63 bits.
  for (const range of ['9-5', '-', '-0', '0-1,5-6', `${size}-`, `0-${'9'.repeat(20)}`]) {
    const answer = await get(address, `bytes=${range}`)
    expect([answer.status, answer.headers.get('content-range')], range).toEqual([416, `bytes */${size}`])
  }
  const { headers } = await get(address, 'bytes=0-1023', 'HEAD')
  expect(headers.get('content-length')).toBe('1024')
  expect(headers.get('etag')).toBe((await get(url)).headers.get('etag'))
  expect((await get(address, undefined, 'POST')).status).toBe(404)
  expect((await get(new URL('/guessed.mp4', address).href)).status).toBe(404)
})

const fit = { etag: '"a"', 'content-range': 'bytes 0-999/1000' }

// `If-Range` demands a strong tag, so a weak one passes only with a date beside it. The length
// named in `content-range` must agree with the bytes that really come, here 1000.
test.for<[string, number, Record<string, string>, number, boolean]>([
  ['a small file', 206, fit, 1000, true],
  ['a weak tag beside a date', 206, { ...fit, etag: 'W/"a"', 'last-modified': 'Monday' }, 1000, true],
  ['a weak tag alone', 206, { ...fit, etag: 'W/"a"' }, 1000, false],
  ['no ranges', 200, fit, 1000, false],
  ['not to be kept', 206, { ...fit, 'cache-control': 'private, No-Store' }, 1000, false],
  ['an unknown length', 206, { ...fit, 'content-range': 'bytes 0-999/*' }, 1000, false],
  ['another range', 206, { ...fit, 'content-range': 'bytes 0-999/5000' }, 1000, false],
  ['a byte too few', 206, fit, 999, false],
  ['a byte too many', 206, fit, 1001, false],
])('whether the probe lets a film into the cache: %s', async ([, status, headers, size, cached]) => {
  const { odd, url, acquire } = await setUp(1000)
  odd.push((response) => response.writeHead(status, headers).end(Buffer.alloc(size)))
  expect((await acquire().playbackUrl()) !== url).toBe(cached)
})

test('no address and no redirect leads the cache into the local network', async () => {
  const { odd, url, cache, acquire } = await setUp()
  const neighbour = await setUp()
  // The spy stands in the neighbour's queue, so a single request that got through would call it.
  const reached = vi.fn()
  neighbour.odd.push(reached)
  odd.push(
    ...Array(2).fill((response: ServerResponse) =>
      response.writeHead(302, { location: neighbour.url }).end(),
    ),
  )
  expect(await acquire().playbackUrl()).toBe(url)
  expect(await acquire(cache, neighbour.url).playbackUrl()).toBe(neighbour.url)
  expect(reached).not.toHaveBeenCalled()
})

test('a temporary folder that others can reach is not used', async () => {
  const { temporary, url, acquire } = await setUp()
  // `mkdtemp` makes a folder for its owner alone; opening it to others is the only thing that
  // changes here.
  await chmod(temporary, 0o777)
  expect(await acquire().playbackUrl()).toBe(url)
})

test('a failed block is asked for once more; a second failure fails only that request', async () => {
  const { asked, odd, acquire } = await setUp()
  const address = await acquire().playbackUrl()
  odd.push(unavailable)
  expect((await blockOf(address, 0)).status).toBe(206)
  odd.push(unavailable, unavailable)
  expect((await blockOf(address, 1)).status).toBe(502)
  // Both attempts at each block are listed: one failure and a success for block 0, two failures
  // for block 1.
  expect(asked).toEqual([0, 0, MiB, MiB])

  odd.push(unavailable, unavailable)
  // Block 0 is already there, so the headers are sent before block 1 fails twice. A status can't
  // tell of it any more, and the proxy breaks the connection off instead.
  await expect(body(get(address))).rejects.toThrow()
  expect((await blockOf(address, 1)).status).toBe(206)
})

test('blocks of two versions are never mixed: a film that changes plays from its own address', async () => {
  const { host, asked, url, acquire } = await setUp()
  const source = acquire()
  const address = await source.playbackUrl()
  await blockOf(address, 0)
  host.settings.edition = 2
  // The request for block 1 is what reveals the change. From then on even block 0, which was
  // downloaded before, is refused.
  expect((await blockOf(address, 1)).status).toBe(412)
  expect((await blockOf(address, 0)).status).toBe(412)
  expect(await source.playbackUrl()).toBe(url)

  // Releasing the only source forgets the file, so the next `acquire` probes the new edition and
  // gets a proxy address again. Block 0 is downloaded anew rather than taken from the old edition.
  source.release()
  await blockOf(await acquire().playbackUrl(), 0)
  expect(asked).toEqual([0, MiB, 0])
})

test('downloads wait while every source holds them; what is there is still served', async () => {
  const { asked, acquire } = await setUp()
  const [neighbour, onScreen] = [acquire(), acquire()]
  const address = await neighbour.playbackUrl()
  neighbour.holdDownloads(true)
  // The other source doesn't hold, so this download still runs. Once that source is released, only
  // the holding one is left and the gate closes.
  await blockOf(address, 0)
  onScreen.release()

  const waiting = blockOf(address, 1)
  // These answers also give the waiting request time to reach the host, if it wrongly could.
  for (let i = 0; i < 5; i++) expect((await blockOf(address, 0)).status).toBe(206)
  expect(asked).toEqual([0])
  neighbour.holdDownloads(false)
  expect((await waiting).status).toBe(206)
})

test('the last release ends the film’s download, its streams and the proxy', async () => {
  const { odd, acquire } = await setUp()
  const source = acquire()
  const address = await source.playbackUrl()
  await blockOf(address, 0)
  // The host hands its response to the promise and never answers, which leaves the download of
  // block 1 hanging.
  const download = new Promise<ServerResponse>((done) => odd.push(done))
  const streaming = body(get(address)).catch(() => 'broken off')
  const hanging = await download

  source.release()
  expect(await streaming).toBe('broken off')
  await vi.waitFor(() => expect(hanging.destroyed).toBe(true))
  // With no file left the proxy closes its port, so the request fails outright instead of getting
  // a 404.
  await expect(get(address)).rejects.toThrow()
})

test('memory keeps the eight blocks that were used last', async () => {
  const { asked, cache, acquire } = await setUp(8 * MiB + 500)
  const address = await acquire().playbackUrl()
  // Block 0 is used again before block 8 arrives, which leaves block 1 as the one unused for
  // longest.
  for (const index of [0, 1, 2, 3, 4, 5, 6, 7, 0, 8]) await blockOf(address, index)
  // With the disk emptied, only memory can spare a download. Block 1 is asked for last, since
  // fetching it pushes another block out.
  await cache.clear()
  asked.length = 0
  for (const index of [0, 2, 1]) await blockOf(address, index)
  expect(asked).toEqual([MiB])
})

test('the disk loses its oldest blocks beyond 256 MiB; clearing leaves what is being written', async () => {
  const { folder, cache, acquire } = await setUp()
  expect(await cache.measure()).toBe(0)
  await mkdir(folder)
  for (const [name, size, hours] of [
    ['a.blk', 100, 1],
    ['b.blk', 100, 3],
    ['c.blk', 100, 2],
    ['left.part', 1, 25],
    ['new.part', 1, 0],
  ] as const) {
    // `utimes` takes seconds, not milliseconds.
    const used = Date.now() / 1000 - hours * 3600
    await writeFile(join(folder, name), '')
    // Truncating upwards gives the file its length without writing that many bytes.
    await truncate(join(folder, name), size * MiB)
    await utimes(join(folder, name), used, used)
  }
  await acquire().playbackUrl()
  // Trimming runs in the background after the folder is opened, hence the waiting. The three
  // blocks make 300 MiB; without `b.blk`, the oldest, 200 MiB remain, which fits.
  await vi.waitFor(async () => expect(await readdir(folder)).toEqual(['a.blk', 'c.blk', 'new.part']))
  expect(await cache.measure()).toBe(200 * MiB)
  await cache.clear()
  expect(await readdir(folder)).toEqual(['new.part'])
})
