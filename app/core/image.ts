import { Files } from '../phone/files.ts'
import { redrawPicture } from '../phone/picture-drawing.ts'
import { pictureSize } from '../phone/pictures.ts'
import { temporaryPath } from '../phone/temporary-files.ts'
import { firstFrame } from '../phone/video-file.ts'

export interface UploadPicture {
  path: string
  width: number
  height: number
}

export const QvImage = {
  /** The picture itself, or a smaller copy of it when its longer side is over the edge. */
  async compressLocalForUpload(path: string, { maxEdge = 1000 } = {}): Promise<UploadPicture> {
    const picture = await Files.read(path).catch(() => fail('图片不存在'))
    if (!picture.size) fail('图片为空')
    const size = await pictureSize(picture).catch(() => fail('无法读取图片尺寸'))
    if (Math.max(size.width, size.height) <= maxEdge) return { path, ...size }
    const smaller = await redrawPicture(picture, { longest: maxEdge }).catch(() => fail('图片压缩失败'))
    const copy = temporaryPath('upload', 'png')
    await Files.write(copy, smaller.picture)
    return { path: copy, ...smaller.size }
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
    const path = temporaryPath('video_poster', 'jpg')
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
