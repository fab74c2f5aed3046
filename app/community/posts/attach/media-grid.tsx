/*
 * Draws the picking area of a form: a line that counts what was picked, a tile for each item with
 * its remove button, and tiles that start another pick. The `MediaAttachments` object passed in
 * holds the whole state. The grid and the add tiles are observers that read it while drawing, and
 * taps go back to it through `remove`, `addImages` and `addVideo`, so nothing is copied into
 * component state here.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { Picture } from '../../../ui/picture.tsx'
import type { SnapshotPickedMedia } from '../../../ui/pictures/media-picker.tsx'
import { FilmMark } from '../../../ui/film-mark.tsx'
import { openImagePreview } from '../../../ui/pictures/open-image-preview.ts'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { openVideoPreview } from '../open-video-preview.tsx'
import { mostPhotos, type MediaAttachments } from './media-attachments.ts'
import css from './media-grid.module.css'
import { useStill } from './still.ts'

interface Props {
  media: MediaAttachments
  /** Whether a tap on a tile shows it in full. */
  previews?: boolean
  /** For a form that has no English. */
  chineseOnly?: boolean
}

/** A form's photos or video under a line that counts them, and the tiles that add more. */
export const MediaGrid = observer(function MediaGrid({ media, previews, chineseOnly }: Props) {
  // With `chineseOnly` the English argument is dropped, so `say('图片', 'Photo')` gives '图片' in
  // either language. The names for view and remove buttons go through `text` and still follow the
  // app's language.
  const say = chineseOnly ? (zh: string) => zh : text
  const { items } = media
  const photos = `(${items.length}/${mostPhotos})`
  // The index must count within `photoPaths`, the list handed over with it, and so it is looked up
  // by path.
  const preview = ({ isVideo, path }: SnapshotPickedMedia) =>
    isVideo ? openVideoPreview(path) : openImagePreview(media.photoPaths, media.photoPaths.indexOf(path))
  return (
    <div>
      <p className={css.head}>
        <b>
          {media.video
            ? say('视频(1/1)', 'Video (1/1)')
            : items.length
              ? say(`图片${photos}`, `Photos ${photos}`)
              : say('图片 / 视频(0)', 'Photos / Video (0)')}
        </b>
        <span>{say('图片最多9张，视频最多1条，不可同时选择', 'Up to 9 photos or 1 video, not both')}</span>
      </p>
      <div className={css.grid}>
        {items.map((item, i) => {
          // `i` starts at 0, so the first tile is called photo 1.
          const name = item.isVideo ? text('视频', 'video') : text(`第${i + 1}张图片`, `photo ${i + 1}`)
          return (
            <div key={item.path} className={item.isVideo ? css.video : css.photo}>
              <Still item={item} />
              {item.isVideo && <FilmMark />}
              {previews && (
                <button
                  className={css.open}
                  aria-label={text(`查看${name}`, `View ${name}`)}
                  onClick={() => preview(item)}
                />
              )}
              <RemoveButton
                label={text(`移除${name}`, `Remove ${name}`)}
                disabled={media.locked}
                onTap={() => media.remove(item)}
              />
            </div>
          )
        })}
        {media.canAddImages && <AddTile media={media} label={say('图片', 'Photo')} onTap={media.addImages} />}
        {media.canAddVideo && <AddTile media={media} label={say('视频', 'Video')} onTap={media.addVideo} />}
      </div>
    </div>
  )
})

/**
 * `useStill` is a hook and may not run inside the `map` of the grid, so each tile calls it in a
 * component of its own. The tile's key is the path, which keeps a still with its item when an
 * earlier one is removed.
 */
const Still = ({ item }: { item: SnapshotPickedMedia }) => <Picture source={useStill(item)} />

/** Lies in the upper corner of a tile. */
export const RemoveButton = (props: { label: string; disabled: boolean; onTap(): void }) => (
  <button className={css.remove} aria-label={props.label} disabled={props.disabled} onClick={props.onTap}>
    <svg viewBox="0 0 20 20" aria-hidden="true">
      <path d="m6.5 6.5 7 7m0-7-7 7" />
    </svg>
  </button>
)

/**
 * Both add tiles read the same `picking` flag: while a pick runs, each shows the ring and is
 * disabled. A lock disables them too but leaves icon and label. The `aria-label` keeps the button
 * named while the ring stands in for its words. `onTap` goes straight to `onClick`, so it has to
 * work when called apart from its object.
 */
const AddTile = observer(function AddTile(props: { media: MediaAttachments; label: string; onTap(): void }) {
  const { media, label, onTap } = props
  return (
    <button className={css.add} aria-label={label} disabled={media.picking || media.locked} onClick={onTap}>
      {media.picking ? (
        <ProgressRing size={20} />
      ) : (
        <>
          <Picture source="assets/circle/snapshot/icon_publish_add.png" />
          {label}
        </>
      )}
    </button>
  )
})
