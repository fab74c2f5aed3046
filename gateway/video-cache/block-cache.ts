import { BlockFolder } from './block-folder.ts'
import { LoopbackProxy } from './loopback-proxy.ts'
import { RemoteVideo } from './remote-video.ts'
import { VideoFile, type Shared } from './video-file.ts'

/** One player's share in a file. */
export interface VideoSource {
  /** The proxy's address or the file's own; never fails. */
  playbackUrl(): Promise<string>
  /** A file's downloads wait while all of its sources hold them. */
  holdDownloads(held: boolean): void
  release(): void
}

/**
 * Many MP4s make a player jump back and forth, which stalls on a slow line. Those are played from blocks that are
 * downloaded once and kept on the disk.
 */
export class BlockCache {
  #api: URL
  #shared: Shared
  /** By address, each file that is in use, with whether each of its sources holds the downloads. */
  #files = new Map<string, { file: VideoFile; holds: Map<VideoSource, boolean> }>()

  /** Of the local network only `api` is asked. The blocks lie below `temporary`. */
  constructor(api: URL, temporary: string) {
    this.#api = api
    this.#shared = { folder: new BlockFolder(temporary), proxy: new LoopbackProxy(), verdicts: new Map() }
  }

  measure = () => this.#shared.folder.measure()
  clear = () => this.#shared.folder.clear()

  /** `id` names the file in the log. */
  acquire(id: string, url: string): VideoSource {
    const used = this.#files.get(url) ?? {
      file: new VideoFile(id, new RemoteVideo(url, this.#api), this.#shared),
      holds: new Map<VideoSource, boolean>(),
    }
    this.#files.set(url, used)
    const { file, holds } = used
    const updateGate = () => file.holdDownloads([...holds.values()].every(Boolean))

    const source: VideoSource = {
      playbackUrl: () => file.playbackUrl(),
      holdDownloads(held) {
        if (!holds.has(source)) return
        holds.set(source, held)
        updateGate()
      },
      release: () => {
        if (!holds.delete(source)) return
        if (holds.size) return updateGate()
        this.#files.delete(url)
        file.close()
      },
    }
    holds.set(source, false)
    updateGate()
    return source
  }
}
