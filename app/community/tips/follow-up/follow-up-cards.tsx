/*
 * Draws the follow-up of a tip as three cards: where it stands, what was submitted, and the events
 * since. Everything comes from the followUp passed in, and no state is kept here, so a refreshed
 * follow-up simply redraws the cards. Tiles serves the submitted pictures as well as the media of
 * each event; its pictures open together in one preview, its videos one at a time.
 */
import { isLocalFile } from '../../../phone/files.ts'
import { pictureAddress } from '../../../phone/pictures.ts'
import { Picture } from '../../../ui/picture.tsx'
import { openImagePreview } from '../../../ui/pictures/open-image-preview.ts'
import { QvThumb } from '../../../ui/thumb.tsx'
import { FilmMark } from '../../../ui/film-mark.tsx'
import { SnapshotIcon } from '../../posts/card/post-pictures.tsx'
import { openVideoPreview } from '../../posts/open-video-preview.tsx'
import type { TipFollowEvent, TipFollowUp } from '../store/records.ts'
import { tipIcons } from '../tip-icons.ts'
import { formatTipCnDate, formatTipFullDate } from '../tip-labels.ts'
import { tipStatusWords } from '../tip-report.ts'
import css from './follow-up-cards.module.css'
import { isVideoFile } from './supplement.ts'

/** How the tip stands, what it said, and its timeline. */
export function FollowUpCards({ followUp }: { followUp: TipFollowUp }) {
  // A tip without a title uses its content as the headline, so the same words then stand in the
  // headline and in the text below it. An empty location leaves its row out.
  const { report, location, events } = followUp
  // Events are shown in the order given, headed as newest first, so their keys count from the end.
  // Three events have the keys 3, 2 and 1; a fourth that arrives on top gets 4, and the older rows
  // keep their keys and with them their elements. Keys counted from the top would shift every row
  // by one.
  return (
    <div className={css.cards} data-status={report.status}>
      <section className={css.status}>
        <span className={css.mark}>
          <i style={{ maskImage: `url(${pictureAddress(tipIcons.timeline.asset)})` }} />
        </span>
        <div>
          <h2>{tipStatusWords[report.status]}</h2>
          <p>{followUp.statusText}</p>
          <small>{`最近更新：${formatTipCnDate(followUp.updatedAt)}`}</small>
        </div>
      </section>
      <section className={css.card}>
        <header>
          <h2>爆料内容</h2>
          <span className={css.tag}>{report.categoryName}</span>
        </header>
        <h3 className={css.headline}>{report.title || report.content}</h3>
        <p className={css.text}>{report.content}</p>
        <Tiles media={report.imageUrls} />
        <p className={css.fact}>
          <SnapshotIcon icon={tipIcons.time} size={15} />
          {`提交时间：${formatTipFullDate(report.publishedAt)}`}
        </p>
        {location && (
          <p className={css.fact}>
            <SnapshotIcon icon={tipIcons.place} size={15} />
            {`事发位置：${location}`}
          </p>
        )}
      </section>
      <section className={css.card}>
        <header>
          <h2>处理进度</h2>
          <small>最新进展在前</small>
        </header>
        {events.length ? (
          <ol className={css.events}>
            {events.map((event, place) => (
              <Event key={events.length - place} event={event} />
            ))}
          </ol>
        ) : (
          <p className={css.note}>暂无处理进度</p>
        )}
      </section>
      <p className={css.note}>进度更新后，可在「我的爆料」中查看。</p>
    </div>
  )
}

/**
 * Within this module the name hides the browser's Event constructor. An event without a hint has
 * no hint row, and one without media adds nothing, as Tiles returns null for an empty list.
 */
const Event = ({ event }: { event: TipFollowEvent }) => (
  <li>
    <h3>{event.title}</h3>
    <time>{formatTipCnDate(event.time)}</time>
    <p className={css.text}>{event.content}</p>
    {event.hint && (
      <p className={css.hint}>
        <SnapshotIcon icon={tipIcons.clip} size={15} />
        {event.hint}
      </p>
    )}
    <Tiles media={event.media} />
  </li>
)

/**
 * Handed to Picture as the substitute for files on the device; other pictures go through QvThumb,
 * which isn't given it.
 */
const unreadable = (
  <svg className={css.unreadable} viewBox="0 0 24 24" aria-hidden="true">
    <path d="M5 4h14a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2Zm-1 15 11-8 6 5M8.5 9.5h.1" />
  </svg>
)

/**
 * Tiles keep the order of media, but pictures are numbered among themselves. With a, b and c,
 * where b is a video, pictures holds a and c: c has place 1, is labelled as picture 2 and opens
 * the preview at index 1. The video isn't among them and can't be swiped to.
 */
function Tiles({ media }: { media: string[] }) {
  if (!media.length) return null
  const pictures = media.filter((path) => !isVideoFile(path))
  const tile = (path: string) => {
    // A place of -1 marks a video. Paths have to be unique within one list, because the path is
    // both the key of the tile and what is looked up here.
    const place = pictures.indexOf(path)
    return place < 0 ? (
      <button key={path} className={css.film} aria-label="播放视频" onClick={() => openVideoPreview(path)}>
        <FilmMark />
      </button>
    ) : (
      <button
        key={path}
        aria-label={`查看第${place + 1}张图片`}
        onClick={() => openImagePreview(pictures, place)}
      >
        {isLocalFile(path) ? (
          <Picture source={path} loading="lazy" instead={unreadable} />
        ) : (
          <QvThumb source={path} />
        )}
      </button>
    )
  }
  return <div className={css.tiles}>{media.map(tile)}</div>
}
