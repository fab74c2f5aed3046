import { Files } from '../../../phone/files.ts'
import { cropImage } from '../../../ui/pictures/crop-image.tsx'
import { SnapshotMediaPicker, type SnapshotMediaSource } from '../../../ui/pictures/media-picker.tsx'
import type { InterestCropResult } from '../../../ui/pictures/save-crop.ts'
import type { Layer } from '../../../core/navigator/layer.ts'

const mostBytes = 5 * 1024 * 1024
const signatures = [
  [0xff, 0xd8, 0xff],
  [0x89, 0x50, 0x4e, 0x47],
]

/** A picture from camera or album, checked and cut to its shape; nothing when the user gave up on the way. */
export async function pickCirclePicture(
  source: SnapshotMediaSource,
  aspectRatio: number,
  page: Layer,
): Promise<InterestCropResult | undefined> {
  const picked =
    source === 'camera'
      ? await SnapshotMediaPicker.capturePhoto(page)
      : (await SnapshotMediaPicker.pickFromAlbum('image', 1, page))[0]
  if (!picked) return undefined
  const error = await rejectFile(picked.path)
  if (page.leaving) return undefined
  return error ? { error } : cropImage(picked.path, aspectRatio, page)
}

/** Why a file can't be a circle's picture; nothing if it can. */
export async function rejectFile(path: string) {
  const file = await Files.read(path).catch(() => undefined)
  if (!file) return '图片读取失败，请重试'
  if (file.size > mostBytes) return '文件不能超过 5MB'
  return /\.(jpe?g|png)$/i.test(path) || (await looksLikeJpegOrPng(file)) ? undefined : '仅支持 JPG、PNG'
}

async function looksLikeJpegOrPng(file: Blob) {
  const start = new Uint8Array(await file.slice(0, 8).arrayBuffer())
  return signatures.some((signature) => signature.every((byte, i) => start[i] === byte))
}
