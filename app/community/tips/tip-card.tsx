/*
 * Draws a tip as a card, and exports the head and the progress wording for use on their own. The
 * card hands one report down to its parts and sends taps up through onOpen, with a place when the
 * tap was on the comments or the progress. The progress part prefers the report's own progress
 * status and text, and falls back to the tip's status and a usual sentence. The components are
 * observers, so a change in observable data they read redraws them.
 */
import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { ownTap, SnapshotMomentsMedia } from '../posts/card/moments-media.tsx'
import { postIcons } from '../posts/card/post-icons.ts'
import { SnapshotIcon, SnapshotUserAvatar } from '../posts/card/post-pictures.tsx'
import { tipCommentLabel } from '../trade-copy.ts'
import type { TipPlace } from './open-tip.ts'
import { shareTip } from './share-tip.ts'
import css from './tip-card.module.css'
import { tipIcons } from './tip-icons.ts'
import {
  tipCategoryLabel,
  tipKnownProgressLabel,
  tipPublishedLabel,
  tipStatusLabel,
  usualProgress,
} from './tip-labels.ts'
import { hasMedia, type TipReport } from './tip-report.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

/**
 * Shared by the card and Progress, so that a tap deep in the card can name its place through the
 * same callback.
 */
interface Props {
  report: TipReport
  /** Taps on the comments and on the progress name their place in the tip's page. */
  onOpen: (report: TipReport, place?: TipPlace) => unknown
}

/** A tip as the lists show it. */
export const TipReportCard = observer(function TipReportCard({ report, onOpen }: Props) {
  // The actions stand outside the clickable div. Inside it, a tap on share would bubble up and
  // open the tip as well.
  return (
    <article className={css.card}>
      {/* The head is the button for keyboards and screen readers; its click arrives here too. */}
      <div className={css.tip} role="presentation" onClick={() => onOpen(report)}>
        <button>
          <TipHead report={report} timeLabel={tipPublishedLabel} />
        </button>
        <p className={css.text}>
          <TranslatedText text={report.content} />
        </p>
        {hasMedia(report) && <SnapshotMomentsMedia media={report} />}
        <Progress report={report} onOpen={onOpen} />
      </div>
      <div className={css.actions}>
        <span title={text('浏览', 'Views')}>
          <SnapshotIcon icon={tipIcons.views} size={20} />
          {report.viewCount}
        </span>
        <button onClick={() => onOpen(report, { scrollToComments: true })}>
          <SnapshotIcon icon={postIcons.comment} size={20} />
          {tipCommentLabel(report.commentCount)}
        </button>
        <button onClick={() => shareTip(report)}>
          <SnapshotIcon icon={postIcons.share} size={20} />
          {text('分享', 'Share')}
        </button>
      </div>
    </article>
  )
})

/** Who reported it, when and under what, and how it stands. */
export const TipHead = observer(function TipHead(props: {
  report: TipReport
  /**
   * Chosen by the caller, so the same head can word its time differently from place to place.
   */
  timeLabel: (time: Date) => string
}) {
  const { report, timeLabel } = props
  const { user, status, publishedAt } = report
  // An empty category is filtered out below, which leaves the time without a trailing dot.
  const category = tipCategoryLabel(report.categoryId, report.categoryName)
  return (
    <span className={css.head}>
      <SnapshotUserAvatar source={user.avatar} size={40} />
      <span className={css.author}>
        <b>{user.name}</b>
        <small>
          <TimeLabel>{() => [timeLabel(publishedAt), category].filter(Boolean).join(' · ')}</TimeLabel>
        </small>
      </span>
      <span className={css.status} data-status={status}>
        <SnapshotIcon icon={tipIcons[status]} size={14} />
        {tipStatusLabel(status)}
      </span>
    </span>
  )
})

const Progress = observer(function Progress({ report, onOpen }: Props) {
  // The progress status wins: a tip that is "following" with a progressStatus of "completed" shows
  // its result.
  const status = report.progressStatus ?? report.status
  // Must come before the lookup in usualProgress, which has no sentence for a completed tip.
  if (status === 'completed') {
    return (
      <p className={css.result}>
        <SnapshotIcon icon={tipIcons.result} size={18} />
        <span>
          <b>{text('处理结果：', 'Result: ')}</b>
          <TranslatedText text={report.resultText ?? report.progressText ?? ''} />
        </span>
      </p>
    )
  }
  // An empty progress text counts as missing here, so it gets the usual sentence too.
  const said = report.progressText || usualProgress[status]
  const sentence = (
    <span>
      <ProgressWords said={said} />
    </span>
  )
  // Not a button: a tap bubbles to the card and opens the tip without a place.
  if (status === 'pending') return <p className={css.waiting}>{sentence}</p>
  // This button lies inside the clickable div, hence ownTap: a click that bubbled on would call
  // onOpen again without the place.
  return (
    <button className={css.progress} onClick={ownTap(() => onOpen(report, { scrollToProgress: true }))}>
      <SnapshotIcon icon={tipIcons.reporter} size={18} />
      {sentence}
      <b className={css.link}>
        {text('查看进度', 'Progress')}
        <SnapshotIcon icon={tipIcons.blueChevron} size={12} />
      </b>
    </button>
  )
})

/** What a step says; the usual sentences have an English text of our own. */
export const ProgressWords = observer(function ProgressWords({ said }: { said: string }) {
  return tipKnownProgressLabel(said) ?? <TranslatedText text={said} />
})
