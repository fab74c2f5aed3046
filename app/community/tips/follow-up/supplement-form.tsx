/*
 * Lets the user add a note, pictures and videos to a tip that was already submitted. The
 * Supplement holds the note, the media and the submitting state and says whether it can be sent;
 * the components draw it and pass the taps on. The follow-up has a say of its own: without
 * canSupplement the field is read-only, the button for adding is gone and submitting is disabled.
 * Once a submit succeeds, onTaken leaves it to the caller what happens next.
 */
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { characterCount } from '../../../core/formats/characters.ts'
import { QvSize } from '../../../core/screen/size.ts'
import { formatClock } from '../../../core/formats/clock.ts'
import { Picture } from '../../../ui/picture.tsx'
import { openImagePreview } from '../../../ui/pictures/open-image-preview.ts'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { revealField } from '../../../ui/reveal.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { FilmMark } from '../../../ui/film-mark.tsx'
import { RemoveButton } from '../../posts/attach/media-grid.tsx'
import { SnapshotIcon } from '../../posts/card/post-pictures.tsx'
import { openVideoPreview } from '../../posts/open-video-preview.tsx'
import { longestNote, noSupplements, type TipFollowUp } from '../store/records.ts'
import { tipIcons } from '../tip-icons.ts'
import { formatTipDateTime } from '../tip-labels.ts'
import { tipStatusWords } from '../tip-report.ts'
import css from './supplement-form.module.css'
import type { LocalMedia, Supplement } from './supplement.ts'

interface Props {
  supplement: Supplement
  followUp: TipFollowUp
}

/**
 * onTaken runs only if submit resolves to something truthy. After a refusal the form stays open,
 * and supplement.message can say why above the button.
 */
export const SupplementForm = observer(function SupplementForm(props: Props & { onTaken(): void }) {
  const { supplement, followUp } = props
  const { report, canSupplement } = followUp
  // The list is the box that scrolls, and the editor is the section brought into view when the
  // note takes the focus, so that more than the bare field is revealed.
  const list = useRef<HTMLDivElement>(null)
  const editor = useRef<HTMLElement>(null)
  // That the tip takes no supplements outranks any message of the supplement, since nothing the
  // user corrects in the form would help.
  const message = canSupplement ? supplement.message : noSupplements
  // The whole bar, with message and button, is left out while QvSize.keyboard is above 0 and
  // returns with the keyboard gone. The field's limit and the counter share longestNote, so the
  // number shown is the one enforced.
  return (
    <>
      <div ref={list} className={css.list}>
        <section className={css.tip}>
          <header>
            <small>关联爆料</small>
            <span className={css.status} data-status={report.status}>
              {tipStatusWords[report.status]}
            </span>
          </header>
          <h2>{report.title || report.content}</h2>
          <small>{`提交时间：${formatTipDateTime(report.publishedAt)}`}</small>
        </section>
        <p className={css.notice}>
          <SnapshotIcon icon={tipIcons.info} size={16} />
          请补充与本次爆料相关的说明或现场资料。
        </p>
        <section ref={editor} className={css.editor}>
          <Heading>补充说明</Heading>
          <TextField
            className={css.note}
            lines={[4, 8]}
            limit={longestNote}
            cutsEnd
            aria-label="补充说明"
            placeholder="请补充事件的最新情况、具体时间或其他需要说明的信息。"
            readOnly={supplement.submitting || !canSupplement}
            value={supplement.note}
            onValue={(note) => (supplement.note = note)}
            onFocus={() => revealField(list.current, editor.current)}
          />
          <p className={css.counter}>{`${characterCount(supplement.note)}/${longestNote}`}</p>
          <Heading>图片 / 视频</Heading>
          <Grid supplement={supplement} followUp={followUp} />
          <small>上传清晰的现场图片或视频，有助于核实情况。</small>
        </section>
        <div className={css.rules}>
          <SnapshotIcon icon={tipIcons.rules} size={16} />
          <div>
            <p>补充说明与图片 / 视频，至少填写或上传一项。</p>
            <p>已提交的爆料内容将保留，补充材料会追加至处理记录。</p>
          </div>
        </div>
      </div>
      {!QvSize.keyboard && (
        <footer className={css.bar}>
          <p>提交前请确认材料真实、准确，并与本次爆料相关。</p>
          {message && <p role="alert">{message}</p>}
          <button
            className={css.submit}
            disabled={!canSupplement || !supplement.canSubmit}
            onClick={async () => (await supplement.submit()) && props.onTaken()}
          >
            {supplement.submitting ? '提交中…' : '提交补充材料'}
          </button>
        </footer>
      )}
    </>
  )
})

/**
 * Both headings say that their part is optional, because either one alone is enough; that at least
 * one is needed stands in the rules below the editor.
 */
const Heading = ({ children }: { children: string }) => (
  <h2>
    {children} <small>选填</small>
  </h2>
)

/**
 * The button for adding vanishes when no room is left, but is merely disabled during a submit, so
 * the grid doesn't jump. Tiles are keyed by path, which therefore has to be unique among the
 * media.
 */
const Grid = observer(function Grid({ supplement, followUp }: Props) {
  return (
    <div className={css.grid}>
      {supplement.media.map((item) => (
        <Tile key={item.path} supplement={supplement} item={item} />
      ))}
      {supplement.room > 0 && followUp.canSupplement && (
        <button className={css.add} disabled={supplement.submitting} onClick={supplement.add}>
          {supplement.picking ? <ProgressRing size={24} /> : <SnapshotIcon icon={tipIcons.plus} size={24} />}
          添加图片 / 视频
        </button>
      )}
    </div>
  )
})

/**
 * Stands in a video's tile that has no thumbnail to show.
 */
const videoCamera = (
  <svg className={css.camera} viewBox="0 0 24 24" aria-hidden="true">
    <path d="M4 6h10a2 2 0 0 1 2 2v2.5L22 7v10l-6-3.5V16a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2Z" />
  </svg>
)

const Tile = observer(function Tile({ supplement, item }: { supplement: Supplement; item: LocalMedia }) {
  const { path, isVideo, thumbnail, durationSeconds, phase } = item
  // Pictures are numbered without the videos. For a photo, a video and a photo, the last one is
  // named picture 2 and opens the preview at index 1. A video's path isn't in this list, so its
  // name and its preview don't use the index.
  const pictures = supplement.media.filter((other) => !other.isVideo).map((other) => other.path)
  const name = isVideo ? '视频' : `第${pictures.indexOf(path) + 1}张图片`
  const preview = () =>
    isVideo ? openVideoPreview(path) : openImagePreview(pictures, pictures.indexOf(path))
  // A photo without a thumbnail shows its own file; a video can't, as its path is no picture, and
  // gets the camera instead. The length is turned into milliseconds for the clock, 75 seconds
  // becoming 75000. A failed item is covered by a button that retries that item alone. Removing is
  // disabled during a submit, so the set of media can't be changed from here while it is being
  // sent.
  return (
    <div className={isVideo ? css.video : css.photo}>
      {thumbnail || !isVideo ? <Picture source={thumbnail ?? path} /> : videoCamera}
      {isVideo && <FilmMark />}
      {durationSeconds && <time className={css.length}>{formatClock(durationSeconds * 1000, 'none')}</time>}
      <button className={css.open} aria-label={`查看${name}`} onClick={preview} />
      {phase === 'uploading' && (
        <span className={css.cover}>
          <ProgressRing size={22} />
        </span>
      )}
      {phase === 'failed' && (
        <button className={css.cover} onClick={() => supplement.retry(item)}>
          文件不存在或已失效
        </button>
      )}
      <RemoveButton
        label={`移除${name}`}
        disabled={supplement.submitting}
        onTap={() => supplement.remove(item)}
      />
    </div>
  )
})
