import { request } from '../../phone/network.ts'
import { redrawPicture } from '../../phone/picture-drawing.ts'
import { pictureSize } from '../../phone/pictures.ts'

const KiB = 1024
const widths = [150, 120, 96, 72, 48]
const qualities = [0.8, 0.65, 0.5, 0.35]
/** A share goes out without its thumbnail rather than late. */
const patience = 4000

/** Covers in the sizes that the social apps take; nothing when there is none to be had. */
export const ShareThumb = {
  /** For WeChat. */
  async loadBytes(address: string) {
    const cover = await download(address, 512 * KiB)
    return cover && compressShareThumbBytes(cover, 32 * KiB)
  },

  /** For QQ, which also takes a cover that can't be made smaller. */
  async cacheFile(address: string) {
    const cover = await download(address, 2048 * KiB)
    return cover && ((await compressShareThumbBytes(cover, 256 * KiB)) ?? cover)
  },
}

/** The picture itself where it fits the limit, else the best small JPEG of it that does. */
export async function compressShareThumbBytes(picture: Blob, limit: number): Promise<Blob | undefined> {
  if (picture.size <= limit) return picture.size ? picture : undefined
  try {
    const whole = await pictureSize(picture)
    const tallness = Math.max(1, whole.height / whole.width)
    for (const width of widths)
      for (const quality of qualities) {
        const { picture: thumbnail } = await redrawPicture(picture, { longest: width * tallness, quality })
        if (thumbnail.size <= limit) return thumbnail
      }
    return undefined
  } catch {
    return undefined
  }
}

/** Gives up as soon as the picture exceeds the cap: a part of one is of no use. */
async function download(address: string, cap: number): Promise<Blob | undefined> {
  const url = address.trim()
  if (!/^https?:\/\//.test(url)) return undefined
  const connection = new AbortController()
  const signal = AbortSignal.any([connection.signal, AbortSignal.timeout(patience)])
  try {
    const { status, body, headers } = await request({ method: 'GET', url, signal })
    if (status !== 200 || !body) return undefined
    const reader = body.getReader()
    const chunks: BlobPart[] = []
    let size = 0
    for (let read = await reader.read(); !read.done; read = await reader.read()) {
      size += read.value.length
      if (size > cap) return undefined
      chunks.push(read.value as BlobPart)
    }
    return size ? new Blob(chunks, { type: headers.get('content-type') ?? '' }) : undefined
  } catch {
    return undefined
  } finally {
    connection.abort()
  }
}
