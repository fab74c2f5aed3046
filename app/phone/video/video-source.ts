import { Files } from '../files.ts'
import { reachable } from '../network.ts'
import { attachDash } from './dash-stream.ts'
import { attachHls } from './hls-stream.ts'
import { readableMedia } from './readable-media.ts'
import type { BufferLimits, Stream } from './stream.ts'

export interface VideoSource {
  /** A web address, a `file://` address or the path of one of the app's files. */
  url: string
  live: boolean
  /** Only streams in segments can be held to them. */
  limits: BufferLimits
  /** Loads on while it waits for its first play, and so keeps one of the host's six connections. */
  eager: boolean
  /** A canvas or WebGL is to read its pictures. */
  readable?: boolean
}

/** The path of the file that an address names; nothing for one on the web. */
function localPathOf(url: string) {
  const address = url.trim()
  if (/^(https?:\/\/|blob:)/i.test(address)) return undefined
  return /^file:\/\//i.test(address) ? decodeURIComponent(new URL(address).pathname) : address
}

function formatOf(url: string) {
  if (/\.m3u8/i.test(url)) return 'hls'
  return /\.mpd/i.test(url) ? 'dash' : undefined
}

/** Feeds the element from the source until the signal ends that. */
export async function attachSource(
  video: HTMLVideoElement,
  { url, limits, readable }: VideoSource,
  signal: AbortSignal,
  onError: (message: string) => void,
): Promise<Stream | undefined> {
  const path = localPathOf(url)
  // A server names its films by their paths too.
  if (path !== undefined && (!url.startsWith('/') || (await Files.exists(path)))) {
    const file = await Files.read(path)
    if (signal.aborted) return undefined
    const address = (video.src = URL.createObjectURL(file))
    signal.addEventListener('abort', () => URL.revokeObjectURL(address))
    return undefined
  }
  const address = reachable(url.trim())
  const format = formatOf(address)
  const detour = readable ? readableMedia(signal) : undefined
  video.crossOrigin = readable ? 'anonymous' : null
  if (format)
    return (format === 'hls' ? attachHls : attachDash)(video, address, { limits, detour, signal, onError })
  const source = detour ? await detour(address) : address
  if (!signal.aborted) video.src = source
  return undefined
}
