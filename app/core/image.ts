import { Files } from '../phone/files.ts'
import { firstFrame, pictureSize, resizePicture } from '../phone/pictures.ts'

export interface UploadPicture {
  path: string
  width: number
  height: number
}

/** A name for a new temporary file that no other has. */
const temporary = (kind: string, ending: string) =>
  `temp/${kind}_${Math.round((performance.timeOrigin + performance.now()) * 1000)}.${ending}`

export const QvImage = {
  /** The picture itself, or a smaller copy of it when its longer side is over the edge. */
  async compressLocalForUpload(path: string, { maxEdge = 1000 } = {}): Promise<UploadPicture> {
    const picture = await Files.read(path).catch(() => fail('图片不存在'))
    if (!picture.size) fail('图片为空')
    const size = await pictureSize(picture).catch(() => fail('无法读取图片尺寸'))
    const longer = Math.max(size.width, size.height)
    if (longer <= maxEdge) return { path, ...size }
    const scaled = (side: number) => Math.max(1, Math.round((side * maxEdge) / longer))
    const target = { width: scaled(size.width), height: scaled(size.height) }
    const smaller = await resizePicture(picture, target).catch(() => fail('图片压缩失败'))
    const copy = temporary('upload', 'png')
    await Files.write(copy, smaller)
    return { path: copy, ...target }
  },
}

function fail(reason: string): never {
  throw new Error(reason)
}

const isLocal = (source: string) => !/^(https?:\/\/|assets\/)/i.test(source)

/** Stills of the phone's own videos. Where none can be had, the answer is nothing. */
export const QvVideoPoster = {
  /** A small JPEG to show. */
  async extractBytes(source: string): Promise<Blob | undefined> {
    if (!isLocal(source)) return undefined
    return frameOf(source, 0.75, 400)
  },

  /** A file to upload as the video's poster, from the given picture or the video's first frame. */
  async prepareLocalFile(source: string, given?: Blob): Promise<string | undefined> {
    const poster = given?.size ? given : isLocal(source) ? await frameOf(source, 0.85) : undefined
    if (!poster?.size) return undefined
    const path = temporary('video_poster', 'jpg')
    try {
      await Files.write(path, poster)
    } catch {
      return undefined
    }
    return QvImage.compressLocalForUpload(path, { maxEdge: 750 }).then(
      (picture) => picture.path,
      () => path,
    )
  },
}

const frameOf = async (path: string, quality: number, maxWidth?: number) =>
  Files.read(path)
    .then((video) => firstFrame(video, quality, maxWidth))
    .catch(() => undefined)
