import { makeAutoObservable, observableRef } from 'mobx'
import { QvVideoPoster } from '../../../core/image.ts'
import { text } from '../../../core/language.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { HttpError } from '../../../core/server/failures.ts'
import { Files } from '../../../phone/files.ts'
import {
  SnapshotMediaPicker,
  type SnapshotMediaSource,
  type SnapshotPickedMedia,
} from '../../../ui/pictures/media-picker.tsx'
import { CircleImageInfo, type CircleVideoInfo } from '../attachments.ts'
import { uploadPublishMedia } from '../store/publishing.ts'
import { sentMedia, type UploadedMedia } from '../store/sent-media.ts'

export const mostPhotos = 9

/** What a form attaches: up to nine photos or one video. */
export class MediaAttachments {
  /** In the order in which they show and are sent. */
  items: SnapshotPickedMedia[] = []
  /** From the choice of camera or album until the files are here. */
  picking = false
  /** Whether the user has added or removed any. */
  changed = false
  #isLocked: () => boolean
  #upload = new AbortController()

  /** Nothing is added or removed while the form `isLocked`: during its submission. */
  constructor(isLocked: () => boolean) {
    this.#isLocked = isLocked
    makeAutoObservable(this, { items: observableRef })
  }

  get locked() {
    return this.#isLocked()
  }

  get video() {
    return this.items.find(({ isVideo }) => isVideo)
  }

  get photoPaths() {
    return this.items.filter(({ isVideo }) => !isVideo).map(({ path }) => path)
  }

  get canAddImages() {
    return !this.video && this.items.length < mostPhotos
  }

  get canAddVideo() {
    return !this.items.length
  }

  /** With what was kept from earlier, which is no change. */
  fill(items: SnapshotPickedMedia[]) {
    this.items = items
  }

  addImages = async () => {
    if (this.video) return toastMixed()
    if (!this.canAddImages) return QvToast.show(text('最多添加 9 张图片', 'Up to 9 photos'))
    await this.pick({}, async (source) =>
      source === 'camera'
        ? [await SnapshotMediaPicker.capturePhoto()]
        : SnapshotMediaPicker.pickFromAlbum('image', mostPhotos - this.items.length),
    )
  }

  addVideo = async () => {
    if (this.video) return
    if (!this.canAddVideo) return toastMixed()
    const labels = {
      cameraLabel: text('拍摄视频', 'Record a video'),
      albumLabel: text('从相册选择视频', 'Choose a video from album'),
    }
    await this.pick(labels, async (source) =>
      source === 'camera'
        ? [await SnapshotMediaPicker.captureVideo()]
        : SnapshotMediaPicker.pickFromAlbum('video', 1),
    )
  }

  remove(item: SnapshotPickedMedia) {
    if (this.locked) return
    this.items = this.items.filter((other) => other !== item)
    this.changed = true
  }

  /** Sends what the server hasn't got yet, one file after the other. */
  async upload() {
    const { signal: cancelToken } = (this.#upload = new AbortController())
    const images: CircleImageInfo[] = []
    const videos: CircleVideoInfo[] = []
    for (const item of this.items) {
      const known = sentMedia.get(item.path)
      const sent = known ?? (await uploadPublishMedia(item.path, { ...item, cancelToken }))
      if (!known) sentMedia.set(item.path, sent)
      if (item.isVideo) videos.push({ url: sent.url, poster: await posterOf(item, sent, cancelToken) })
      else images.push(CircleImageInfo.fromUpload({ ...(await sizeOf(item, sent)), url: sent.url }))
    }
    // The last answer may have come just before the end.
    if (cancelToken.aborted) throw new HttpError('cancelled')
    return { images, videos }
  }

  /** The upload under way fails as cancelled. */
  cancelUpload() {
    this.#upload.abort()
  }

  private async pick(
    labels: Parameters<typeof SnapshotMediaPicker.chooseCaptureOrAlbum>[0],
    take: (source: SnapshotMediaSource) => Promise<(SnapshotPickedMedia | undefined)[]>,
  ) {
    if (this.picking || this.locked) return
    const source = await SnapshotMediaPicker.chooseCaptureOrAlbum(labels)
    if (!source) return
    this.picking = true
    try {
      const picked = (await take(source)).filter((item) => item !== undefined)
      if (!picked.length) return
      const all = [...this.items, ...picked]
      if (all.length > 1 && all.some(({ isVideo }) => isVideo)) return toastMixed()
      this.items = all.slice(0, mostPhotos)
      this.changed = true
    } finally {
      this.picking = false
    }
  }
}

/** A video of which no still can be had goes without. */
async function posterOf(video: SnapshotPickedMedia, sent: UploadedMedia, cancelToken: AbortSignal) {
  if (sent.poster) return sent.poster
  const still = await QvVideoPoster.prepareLocalFile(video.path, video.thumbnail)
  if (!still) return undefined
  const { url } = await uploadPublishMedia(still, { cancelToken }).finally(() =>
    Files.remove(still).catch(() => {}),
  )
  sentMedia.set(video.path, { ...sent, poster: url })
  return url
}

const toastMixed = () => QvToast.show(text('图片与视频不能混选', "Photos and video can't be mixed"))

const sizeOf = async (photo: SnapshotPickedMedia, sent: UploadedMedia) =>
  [sent, photo].find(({ width, height }) => width && height) ?? SnapshotMediaPicker.probeImageSize(photo.path)
