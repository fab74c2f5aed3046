import { QvVideoPoster } from '../../core/image.ts'
import { text } from '../../core/language.ts'
import type { Layer } from '../../core/navigator/layer.ts'
import { currentPage, writePageFile } from '../../core/page-files.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { Files } from '../../phone/files.ts'
import { pickFiles, type MediaKind } from '../../phone/picker.ts'
import { redrawPicture } from '../../phone/picture-drawing.ts'
import { pictureSize, type Size } from '../../phone/pictures.ts'
import { videoSeconds } from '../../phone/video-file.ts'
import { showActionSheet } from '../modals/action-sheet.tsx'

export type SnapshotMediaSource = 'camera' | 'album'
export type SnapshotAlbumKind = MediaKind

export interface SnapshotPickedMedia extends Partial<Size> {
  /** Of a copy among the phone's files, which lasts as long as the page that it was picked for. */
  path: string
  isVideo: boolean
  thumbnail?: Blob
  durationSeconds?: number
}

const toastAlbumFailed = () =>
  QvToast.show(text('选择媒体失败，请稍后重试', "That couldn't be added. Please try again"))

/**
 * Gets photos and videos from the user. Album and camera open only straight after a tap; a failure ends in
 * a toast and an empty answer. Where several pages fill in one form, name the first of them as `page`.
 */
export const SnapshotMediaPicker = {
  chooseCaptureOrAlbum({
    cameraLabel = text('拍照', 'Take a photo'),
    albumLabel = text('从相册选择', 'Choose from album'),
    cancelLabel = text('取消', 'Cancel'),
    albumFirst = false,
  } = {}) {
    const camera = { choice: 'camera', label: cameraLabel, icon: cameraIcon } as const
    const album = { choice: 'album', label: albumLabel, icon: albumIcon } as const
    const sources = albumFirst ? [album, camera] : [camera, album]
    return showActionSheet<SnapshotMediaSource>(sources, undefined, cancelLabel)
  },

  async pickFromAlbum(kind: SnapshotAlbumKind, maxCount: number, page = currentPage()) {
    const picked: SnapshotPickedMedia[] = []
    const most = kind === 'video' ? 1 : maxCount
    if (page.leaving || most < 1) return picked
    try {
      const files = await pickFiles(kind, { many: most > 1 })
      for (const file of files) {
        // The phone's album can't be told a number.
        if (picked.length === most) {
          QvToast.show(text(`最多还能选择 ${most} 张图片`, `There is room for only ${most} more`))
          break
        }
        const media = await (kind === 'video' ? albumVideo : albumPicture)(file, page)
        if (media) picked.push(media)
        else toastAlbumFailed()
      }
      return picked
    } catch {
      toastAlbumFailed()
      return []
    }
  },

  capturePhoto: (page = currentPage()) =>
    capture(
      'image',
      text('拍照失败，请稍后重试', "Couldn't take the photo. Please try again"),
      async (file) => {
        const { picture, size } = await redrawPicture(file, { longest: 1000, quality: 0.85 })
        return { path: await writePageFile(page, 'photo', 'jpg', picture), isVideo: false, ...size }
      },
    ),

  captureVideo: (page = currentPage()) =>
    capture(
      'video',
      text('拍摄视频失败，请稍后重试', "Couldn't record the video. Please try again"),
      (file) => keepVideo(file, page),
    ),

  probeImageSize: (path: string): Promise<Size | undefined> =>
    Files.read(path)
      .then(pictureSize)
      .catch(() => undefined),
}

/** Copies a picked file as it is, under a name of our own: picked ones have no path and may share a name. */
export function keepPicked(file: File, page = currentPage()) {
  const ending = /\.([a-z\d]{1,5})$/i.exec(file.name)?.[1] ?? /\/([a-z\d]+)/.exec(file.type)?.[1] ?? 'bin'
  return writePageFile(page, 'picked', ending.toLowerCase(), file)
}

async function capture(kind: MediaKind, failure: string, keep: (file: File) => Promise<SnapshotPickedMedia>) {
  try {
    const [file] = await pickFiles(kind, { camera: true })
    return file && (await keep(file))
  } catch {
    QvToast.show(failure)
    return undefined
  }
}

/** The album lets through any file that the user insists on. */
async function albumPicture(file: File, page: Layer): Promise<SnapshotPickedMedia | undefined> {
  const small = await redrawPicture(file, { longest: 400, quality: 0.85 }).catch(() => undefined)
  if (!small && !isPhonePhoto(file)) return undefined
  return { path: await keepPicked(file, page), isVideo: false, thumbnail: small?.picture, ...small?.whole }
}

/** Many phones keep their photos in a format that only their own apps, and the server, can read. */
const isPhonePhoto = ({ name, type }: File) => /^image\/hei[cf]/.test(type) || /\.hei[cf]$/i.test(name)

/** A film that this browser can't play is still one that the server may take. */
async function albumVideo(file: File, page: Layer): Promise<SnapshotPickedMedia | undefined> {
  if (!file.size || !file.type.startsWith('video/')) return undefined
  const [video, seconds] = await Promise.all([keepVideo(file, page), videoSeconds(file).catch(() => 0)])
  return { ...video, durationSeconds: Math.floor(seconds) || undefined }
}

async function keepVideo(file: File, page: Layer): Promise<SnapshotPickedMedia> {
  const path = await keepPicked(file, page)
  return { path, isVideo: true, thumbnail: await QvVideoPoster.extractBytes(path) }
}

const cameraIcon = (
  <svg viewBox="0 0 24 24" aria-hidden="true">
    <path d="M3 9a2 2 0 0 1 2-2h2.5L9 4.5h6L16.5 7H19a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2Z" />
    <circle cx="12" cy="13" r="3.5" />
  </svg>
)

const albumIcon = (
  <svg viewBox="0 0 24 24" aria-hidden="true">
    <rect x="3" y="4" width="18" height="16" rx="2" />
    <circle cx="8.5" cy="9.5" r="1.5" />
    <path d="m4 19 11-8 6 5" />
  </svg>
)
