import { createHash, randomBytes } from 'node:crypto'
import { debuglog } from 'node:util'
import type { BlockFolder } from './block-folder.ts'
import { blockSize, type LoopbackProxy, type ServedFile } from './loopback-proxy.ts'
import { HomeVideoMp4Layout } from './mp4-layout.ts'
import type { RemoteVideo, Version } from './remote-video.ts'

/** What all files of a cache share. */
export interface Shared {
  folder: BlockFolder
  proxy: LoopbackProxy
  /** By cache key, whether a file plays well without the proxy; the oldest first. */
  verdicts: Map<string, boolean>
}

const mostVerdicts = 128
const mostBlocksInMemory = 8

/** Shown with NODE_DEBUG=tidewell. */
const log = debuglog('tidewell')

/** One remote MP4 that somebody plays: from its own address if that goes well, otherwise in blocks by the proxy. */
export class VideoFile implements ServedFile {
  readonly path = `/${randomBytes(18).toString('base64url')}.mp4`
  /** Known from the probe on, and so before the proxy is asked. */
  version!: Version
  #key = ''
  #id: string
  #remote: RemoteVideo
  #shared: Shared
  #prepared?: Promise<string>
  /** The one used longest ago comes first. */
  #memory = new Map<number, Buffer>()
  #loads = new Map<number, Promise<Buffer>>()
  #gate?: PromiseWithResolvers<void>
  #fetched = 0
  #diskHits = 0

  constructor(id: string, remote: RemoteVideo, shared: Shared) {
    this.#id = id
    this.#remote = remote
    this.#shared = shared
  }

  /** From now on it plays from its own address. */
  get bypassed() {
    return this.#remote.closed
  }

  async playbackUrl() {
    return this.bypassed ? this.#remote.url : (this.#prepared ??= this.#prepare())
  }

  /** Only the network waits: what memory and disk have is still served. */
  holdDownloads(held: boolean) {
    if (!held) this.#gate?.resolve()
    this.#gate = held ? (this.#gate ?? Promise.withResolvers()) : undefined
  }

  close() {
    this.#remote.close()
    this.#shared.proxy.withdraw(this)
    this.holdDownloads(false)
    this.#memory.clear()
    if (this.#prepared) this.#log(`closed fetched=${this.#fetched} diskHits=${this.#diskHits}`)
  }

  async block(index: number) {
    const bytes = this.#memory.get(index) ?? (await this.#loadOnce(index))
    this.#memory.delete(index)
    if (!this.bypassed) this.#memory.set(index, bytes)
    if (this.#memory.size > mostBlocksInMemory) dropOldest(this.#memory)
    return bytes
  }

  async #prepare() {
    const remote = this.#remote
    try {
      const { version, head } = await remote.probe()
      this.version = version
      this.#key = createHash('sha256')
        .update(`${remote.url}\n${version.validator}\n${version.length}`)
        .digest('hex')
      if (await this.#preferNative(head)) remote.close()
      if (!this.bypassed) await this.#shared.folder.open()
      if (this.bypassed) return remote.url
      const address = await this.#shared.proxy.offer(this)
      this.#log(`ready bytes=${version.length}`)
      return this.bypassed ? remote.url : address
    } catch (error) {
      if (!this.bypassed) this.#log(`direct ${error}`)
      remote.close()
      return remote.url
    }
  }

  async #preferNative(head: Buffer) {
    const { verdicts } = this.#shared
    const known = verdicts.get(this.#key)
    if (known !== undefined) return known

    const { length } = this.version
    const range = HomeVideoMp4Layout.indexRange(head, length)
    let verdict = false
    if (range) {
      const index =
        range.end <= head.length
          ? head.subarray(range.start, range.end)
          : await this.#remote.read(this.version, range).catch(() => undefined)
      // A bad line says nothing about the file.
      if (!index) return false
      verdict = HomeVideoMp4Layout.isInterleaved(index, length)
    }
    if (verdicts.set(this.#key, verdict).size > mostVerdicts) dropOldest(verdicts)
    return verdict
  }

  #loadOnce(index: number) {
    const load = this.#loads.get(index) ?? this.#load(index).finally(() => this.#loads.delete(index))
    this.#loads.set(index, load)
    return load
  }

  async #load(index: number) {
    const { folder } = this.#shared
    const start = index * blockSize
    const end = Math.min(start + blockSize, this.version.length)
    const kept = await folder.read(this.#key, index, end - start)
    if (kept) {
      this.#diskHits++
      return kept
    }
    const bytes = await this.#remote.twice(async () => {
      while (this.#gate) await this.#gate.promise
      return this.#remote.read(this.version, { start, end })
    })
    this.#fetched++
    await folder.write(this.#key, index, bytes)
    return bytes
  }

  #log(news: string) {
    log('home-video-cache %s %s', this.#id, news)
  }
}

const dropOldest = <Key>(map: Map<Key, unknown>) => map.delete(map.keys().next().value!)
