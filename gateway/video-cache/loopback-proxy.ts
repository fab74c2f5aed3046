import { once } from 'node:events'
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { pipeline } from 'node:stream/promises'
import { gently } from '../gently.ts'
import type { ByteRange } from './mp4-layout.ts'
import type { Version } from './remote-video.ts'

export const blockSize = 1 << 20
const sliceSize = 64 << 10

export interface ServedFile {
  /** Nobody can guess it: knowing it is the pass. */
  path: string
  version: Version
  bypassed: boolean
  block(index: number): Promise<Buffer>
}

/**
 * Serves a player's ranges from blocks, for as long as a file is offered. It has a port of its own: held downloads
 * occupy connections, and a browser has only six for the app's port.
 */
export class LoopbackProxy {
  #files = new Map<string, { file: ServedFile; answers: Set<ServerResponse> }>()
  #server?: Promise<Server>

  /** Answers the address under which the file is served. */
  async offer(file: ServedFile) {
    this.#files.set(file.path, { file, answers: new Set() })
    try {
      const server = await (this.#server ??= this.#listen())
      return `http://127.0.0.1:${(server.address() as AddressInfo).port}${file.path}`
    } catch (error) {
      this.withdraw(file)
      throw error
    }
  }

  withdraw({ path }: ServedFile) {
    for (const answer of this.#files.get(path)?.answers ?? []) answer.destroy()
    this.#files.delete(path)
    if (this.#files.size) return
    this.#server?.then(
      (server) => server.close().closeAllConnections(),
      () => {},
    )
    this.#server = undefined
  }

  async #listen() {
    const server = createServer((request, response) => {
      const offered = this.#files.get(request.url?.split('?')[0] ?? '')
      if (!offered || (request.method !== 'GET' && request.method !== 'HEAD')) return refuse(response, 404)
      offered.answers.add(response)
      response.on('close', () => offered.answers.delete(response))
      serve(offered.file, request, response).catch(() => {
        if (response.headersSent) response.destroy()
        else refuse(response, offered.file.bypassed ? 412 : 502)
      })
    })
    await once(server.listen(0, '127.0.0.1'), 'listening')
    return server
  }
}

const refuse = (response: ServerResponse, status: number, headers = {}) =>
  void response.writeHead(status, { 'content-length': 0, ...headers }).end()

async function serve(file: ServedFile, { method, headers }: IncomingMessage, response: ServerResponse) {
  if (file.bypassed) return refuse(response, 412)
  const { length, validatorHeader, validator } = file.version
  const range = readRange(headers.range, length)
  if (!range) return refuse(response, 416, { 'content-range': `bytes */${length}` })

  // While nothing is sent, a failure can still be told by its status.
  if (method === 'GET') await file.block(Math.floor(range.start / blockSize))
  response.writeHead(headers.range ? 206 : 200, {
    'accept-ranges': 'bytes',
    [validatorHeader]: validator,
    'content-type': 'video/mp4',
    'content-length': range.end - range.start,
    ...(headers.range && { 'content-range': `bytes ${range.start}-${range.end - 1}/${length}` }),
    connection: 'close',
  })
  if (method === 'GET') await pipeline(slices(file, range), gently, response)
  else response.end()
}

/** Nothing is read ahead: the next block is fetched when the player has taken this one. */
async function* slices(file: ServedFile, { start, end }: ByteRange) {
  for (let index = Math.floor(start / blockSize); index * blockSize < end; index++) {
    if (file.bypassed) throw new Error('inactive video source')
    const first = index * blockSize
    const wanted = (await file.block(index)).subarray(Math.max(start - first, 0), end - first)
    for (let at = 0; at < wanted.length; at += sliceSize) yield wanted.subarray(at, at + sliceSize)
  }
}

/** The one range that a Range header asks for, as far as the file has it. */
function readRange(header: string | undefined, length: number): ByteRange | undefined {
  if (header === undefined) return { start: 0, end: length }
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(header.trim()) ?? []
  if (!(from || to) || [from, to].some((digits) => BigInt(digits) >= 2n ** 63n)) return
  const start = from ? Number(from) : Math.max(length - Number(to), 0)
  const end = from && to ? Math.min(Number(to) + 1, length) : length
  return start < end ? { start, end } : undefined
}
