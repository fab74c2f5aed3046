import { observer } from 'mobx-react-lite'
import type { CSSProperties, MouseEvent } from 'react'
import { text } from '../../../core/language.ts'
import { openImagePreview } from '../../../ui/pictures/open-image-preview.ts'
import type { CircleImageInfo } from '../attachments.ts'
import { FilmMark } from '../../../ui/film-mark.tsx'
import { openVideoPreview } from '../open-video-preview.tsx'
import css from './moments-media.module.css'
import { SnapshotMediaImage } from './post-pictures.tsx'

/** A post has all of these. */
interface MomentsMedia {
  imageUrls: string[]
  /** The first one gives a single picture its shape. */
  images?: CircleImageInfo[]
  videoUrl?: string
  videoCover?: string
  wideSingleImage?: boolean
}

interface Props {
  media: MomentsMedia
  /** In place of opening the picture preview. */
  onPreview?: (index: number) => void
}

/** A tap that does its own thing, and doesn't also open the card around it. */
export const ownTap = (act: () => unknown) => (event: MouseEvent) => {
  event.stopPropagation()
  act()
}

/** One picture, a grid of them, or where there are none a video's poster. */
export const SnapshotMomentsMedia = observer(function SnapshotMomentsMedia({ media, onPreview }: Props) {
  const { imageUrls } = media
  const preview = onPreview ?? ((index: number) => openImagePreview(imageUrls, index))
  const tile = (index: number, className?: string, style?: CSSProperties) => (
    <button
      key={index}
      className={className}
      style={style}
      aria-label={text(`查看第${index + 1}张图片`, `View picture ${index + 1}`)}
      onClick={ownTap(() => preview(index))}
    >
      <SnapshotMediaImage path={imageUrls[index]!} className={css.picture} />
    </button>
  )
  if (!imageUrls.length) return <VideoTile media={media} />
  if (imageUrls.length === 1)
    return media.wideSingleImage ? tile(0, css.wide) : tile(0, css.single, ownShape(media.images?.[0]))
  return (
    <div className={imageUrls.length === 4 ? css.block : css.grid}>{imageUrls.map((_, i) => tile(i))}</div>
  )
})

/** The largest box of the picture's shape within 240 by 280. */
function ownShape(image?: CircleImageInfo): CSSProperties {
  const { width, height, ratio: told } = image ?? { ratio: 4 / 3 }
  const ratio = width && height ? width / height : told || 1
  return { width: `calc(${Math.min(240, 280 * ratio)} * var(--px))`, aspectRatio: ratio }
}

const VideoTile = observer(function VideoTile({ media: { videoUrl, videoCover } }: Props) {
  if (!videoUrl?.trim()) return null
  return (
    <button
      className={css.video}
      aria-label={text('播放视频', 'Play video')}
      onClick={ownTap(() => openVideoPreview(videoUrl))}
    >
      {videoCover?.trim() && <SnapshotMediaImage path={videoCover} className={css.picture} />}
      <FilmMark size={44} />
    </button>
  )
})
