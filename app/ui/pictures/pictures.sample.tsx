/*
 * Two samples to try by hand: one opens the preview on fixed pictures, the other picks, records
 * and crops. In the second, what was picked gathers in one list of thumbnails, and a crop works on
 * its latest photo. A finished cut joins that list as a photo, so it can be previewed or cropped
 * again.
 */
import { useState } from 'react'
import { QvToast } from '../../core/screen/toast.ts'
import { QvThumb } from '../thumb.tsx'
import { cropImage } from './crop-image.tsx'
import { SnapshotMediaPicker, type SnapshotPickedMedia } from './media-picker.tsx'
import { openImagePreview } from './open-image-preview.ts'

const row = { display: 'flex', flexWrap: 'wrap', gap: 12, padding: '8px 16px' } as const
/**
 * The last address leads nowhere, to show how a failed picture looks among good ones.
 */
const pictures = [
  '/pictures/harbour/1/1200x800.jpg',
  '/pictures/lighthouse/2/800x1400.jpg',
  'assets/app/splash_welcome_full.png',
  '/nowhere.png',
]

export const Preview = () => (
  <div style={row}>
    {pictures.map((source, i) => (
      <button key={source} aria-label={source} onClick={() => openImagePreview(pictures, i)}>
        <QvThumb source={source} width={72} height={72} radius={6} />
      </button>
    ))}
    <button onClick={() => openImagePreview([])}>none</button>
  </div>
)

export function PickAndCrop() {
  const [picked, setPicked] = useState<SnapshotPickedMedia[]>([])
  // Videos are left out, so a place in this list can differ from the one in `picked`.
  const photos = picked.filter(({ isVideo }) => !isVideo).map(({ path }) => path)
  // Captures answer undefined after a cancel or a failure, and those are dropped here. The list is
  // built from `before` because picking takes a while and `picked` may be outdated by then.
  const add = (...media: (SnapshotPickedMedia | undefined)[]) =>
    setPicked((before) => [...before, ...media.filter((one) => one !== undefined)])

  async function pick(kind: 'image' | 'video') {
    const labels = kind === 'video' ? { cameraLabel: '拍摄视频', albumLabel: '从相册选择视频' } : {}
    const source = await SnapshotMediaPicker.chooseCaptureOrAlbum(labels)
    // The 3 holds for photos; of videos the picker takes one at a time. Closing the sheet without
    // a choice matches neither source, so nothing happens.
    if (source === 'album') add(...(await SnapshotMediaPicker.pickFromAlbum(kind, 3)))
    if (source === 'camera')
      add(await SnapshotMediaPicker[kind === 'video' ? 'captureVideo' : 'capturePhoto']())
  }

  async function crop(ratio: number) {
    // With no photo yet, a path without a file is used, which lets the page's error be seen.
    const result = await cropImage(photos.at(-1) ?? 'temp/none.png', ratio)
    if (result?.path) add({ path: result.path, isVideo: false })
    else QvToast.show(result?.error ?? '')
  }

  return (
    <>
      <div style={row}>
        <button onClick={() => pick('image')}>photos</button>
        <button onClick={() => pick('video')}>video</button>
        <button onClick={() => crop(1)}>crop 1:1</button>
        <button onClick={() => crop(16 / 9)}>crop 16:9</button>
      </div>
      <div style={row}>
        {picked.map(({ path, thumbnail }) => (
          <button key={path} aria-label={path} onClick={() => openImagePreview(photos, photos.indexOf(path))}>
            <QvThumb source={thumbnail ?? path} width={106} height={106} radius={6} fit="contain" />
          </button>
        ))}
      </div>
    </>
  )
}
