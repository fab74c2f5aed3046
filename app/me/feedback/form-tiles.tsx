import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { Picture } from '../../ui/picture.tsx'
import { openImagePreview } from '../../ui/pictures/open-image-preview.ts'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import type { FeedbackType } from './feedback-wording.ts'
import css from './form-tiles.module.css'
import type { Screenshot } from './screenshot.ts'

/** In the colour `--glyph`; its size is a design length. */
export const Glyph = ({ name, size }: { name: FeedbackType | 'add'; size: number }) => (
  <span
    className={css.glyph}
    style={{ width: `calc(${size} * var(--px))`, maskImage: `url(/assets/mine/feedback/icon_${name}.png)` }}
  />
)

export const ScreenshotThumb = observer(function ScreenshotThumb(props: {
  shot: Screenshot
  number: number
  onRemove: () => void
}) {
  const { shot, number, onRemove } = props
  return (
    <div className={css.thumb}>
      <button
        className={css.picture}
        aria-label={text(`查看第 ${number} 张截图`, `View screenshot ${number}`)}
        disabled={!shot.remoteUrl}
        onClick={() => void openImagePreview([shot.path])}
      >
        <Picture source={shot.path} />
      </button>
      {shot.uploading && (
        <span className={css.veil} role="status" aria-label={text('正在上传', 'Uploading')}>
          <ProgressRing size={22} />
        </span>
      )}
      {shot.failure && (
        <button className={css.veil} onClick={() => void shot.upload()}>
          {text('重试', 'Retry')}
        </button>
      )}
      <button
        className={css.remove}
        aria-label={text(`删除第 ${number} 张截图`, `Remove screenshot ${number}`)}
        onClick={onRemove}
      >
        <svg viewBox="0 0 20 20" aria-hidden="true">
          <path d="m6.5 6.5 7 7m0-7-7 7" />
        </svg>
      </button>
    </div>
  )
})

export const AddTile = observer(function AddTile(props: { disabled?: boolean; onTap: () => void }) {
  return (
    <button className={css.add} disabled={props.disabled} onClick={props.onTap}>
      <Glyph name="add" size={22} />
      {text('上传截图', 'Upload')}
    </button>
  )
})
