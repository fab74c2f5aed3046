/*
 * Shows one public tip in full, with its latest progress, its comments and a bar for writing,
 * jumping to the comments and sharing. The page builds a TipDetail for the id and draws by its
 * state; once there is a detail, Cards takes over. Comments load after the tip, and when the first
 * batch has come or failed, Cards scrolls to the section that the route's arguments ask for. Draft
 * and reply target stay in the same TipDetail, which is why the bar can show whom a paused reply
 * is for.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { useWriterController } from '../../../account/whose-page.ts'
import { useArguments } from '../../../core/navigator/navigator-view.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote, TextButton } from '../../../ui/status/page-note.tsx'
import { Picture } from '../../../ui/picture.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { reveal } from '../../../ui/reveal.ts'
import { SnapshotMomentsMedia } from '../../posts/card/moments-media.tsx'
import { postIcons } from '../../posts/card/post-icons.ts'
import { SnapshotIcon } from '../../posts/card/post-pictures.tsx'
import { WhitePage } from '../../white-page.tsx'
import { useTipId, type TipDetailArguments } from '../open-tip.ts'
import { shareTip } from '../share-tip.ts'
import type { TipComment } from '../store/records.ts'
import { ProgressWords, TipHead } from '../tip-card.tsx'
import { tipIcons } from '../tip-icons.ts'
import { formatTipDateTime, formatTipMonthDay } from '../tip-labels.ts'
import { hasMedia, type TipPublicDetail, type TipPublicProgress, type TipReport } from '../tip-report.ts'
import { showTitledSheet } from '../titled-sheet.tsx'
import { commentHint, useCommentComposer } from './comment-composer.tsx'
import css from './detail-page.module.css'
import { TipDetail } from './tip-detail.ts'

/** A public tip, what the newsroom has done about it, and what people say. */
export const TipReportDetailPage = observer(function TipReportDetailPage() {
  const id = useTipId()
  const tip = useWriterController(() => new TipDetail(id))
  // Being done without a detail is an answer and not an error: there is no such tip to show, so
  // that case gets a note without a retry, unlike 'failed'.
  return (
    <WhitePage title="爆料详情">
      {tip.state === 'loading' ? (
        <QvPageLoading />
      ) : tip.state === 'failed' ? (
        <RetryNote onRetry={tip.load} />
      ) : tip.detail ? (
        <Cards tip={tip} {...tip.detail} />
      ) : (
        <PageNote>内容不存在或暂不可公开</PageNote>
      )}
    </WhitePage>
  )
})

/**
 * Mounted only when a detail exists, whose report and progress are spread into the props. An
 * observer, because the comments, the reply target and settled are read from the tip directly.
 */
const Cards = observer(function Cards({ tip, report, progress }: TipPublicDetail & { tip: TipDetail }) {
  const told = useArguments<TipDetailArguments>()
  const list = useRef<HTMLDivElement>(null)
  const progressCard = useRef<HTMLElement>(null)
  const commentCard = useRef<HTMLElement>(null)
  // The bar calls this without a comment, which resumes a draft; a comment's reply button passes
  // that comment. The handlers wrap the call in an arrow function, since otherwise the click event
  // itself would arrive as the comment to answer.
  const write = useCommentComposer(tip)
  const showSteps = () => showTitledSheet('全部进度', () => <Steps steps={progress} />)
  const goTo = (card: HTMLElement | null) => reveal(list.current, card, 0.05)
  // Waits for settled, since a jump made before the comments are in could stop short on a page
  // that is still too low. TipDetail never sets settled back, so loading further comments doesn't
  // pull the reader away again. If both flags are given, the comments win.
  useEffect(() => {
    if (!tip.settled) return
    if (told.scrollToComments === true) goTo(commentCard.current)
    else if (told.scrollToProgress === true) goTo(progressCard.current)
  }, [tip.settled])
  // The card gets just the last entry of progress: of three steps it shows the third, while the
  // sheet behind the button lists all three in the given order. With no steps, slice(-1) gives an
  // empty array, and Steps draws its note.
  return (
    <>
      <div ref={list} className={css.list}>
        <Content report={report} />
        <section ref={progressCard} className={css.card}>
          <header>
            <h2>处理进度</h2>
            <button className={css.all} onClick={() => showSteps()}>
              全部进度
              <SnapshotIcon icon={tipIcons.detailChevron} size={12} />
            </button>
          </header>
          <Steps steps={progress.slice(-1)} />
        </section>
        <section ref={commentCard} className={css.card}>
          <header>
            <h2>
              评论 <small>{report.commentCount}</small>
            </h2>
          </header>
          {tip.comments.map((comment) => (
            <Comment key={comment.id} comment={comment} onReply={() => write(comment)} />
          ))}
          <div className={css.commentsEnd}>
            <CommentsEnd tip={tip} count={report.commentCount} />
          </div>
        </section>
      </div>
      <footer className={css.bar}>
        <button className={css.write} onClick={() => write()}>
          {tip.replyTo ? `回复 ${tip.replyTo.userName}` : commentHint}
        </button>
        <button
          className={css.action}
          aria-label={`${text('评论', 'Comments')} ${report.commentCount}`}
          onClick={() => goTo(commentCard.current)}
        >
          <SnapshotIcon icon={tipIcons.detailComment} size={22} />
          {report.commentCount}
        </button>
        <button className={css.action} onClick={() => shareTip(report)}>
          <SnapshotIcon icon={tipIcons.detailShare} size={22} />
          分享
        </button>
      </footer>
    </>
  )
})

/**
 * This needn't be an observer: TipDetail keeps its detail by reference, so the fields of the
 * report aren't observable and a change arrives as a new object through the props.
 */
const Content = ({ report }: { report: TipReport }) => (
  <article className={css.content}>
    <TipHead report={report} timeLabel={formatTipDateTime} />
    {report.title && (
      <h2>
        <TranslatedText text={report.title} />
      </h2>
    )}
    <p className={css.text}>
      <TranslatedText text={report.content} />
    </p>
    {hasMedia(report) && <SnapshotMomentsMedia media={report} />}
    <p className={css.views}>
      <SnapshotIcon icon={tipIcons.detailViews} size={16} />
      {`${report.viewCount}次浏览`}
    </p>
  </article>
)

function Steps({ steps }: { steps: TipPublicProgress[] }) {
  // Covers the card and the sheet alike, since both draw their steps through here.
  if (!steps.length) return <p className={css.noSteps}>暂无公开进展</p>
  // The position serves as the key, which suits a list that isn't reordered while it shows.
  return (
    <ol className={css.steps}>
      {steps.map(({ title, time, content }, place) => (
        <li key={place}>
          <b>{title}</b>
          <time>{formatTipMonthDay(time)}</time>
          {content && (
            <p>
              <ProgressWords said={content} />
            </p>
          )}
        </li>
      ))}
    </ol>
  )
}

/**
 * One element made at load and shared by the comments as the substitute for an avatar. React
 * allows that because elements are immutable.
 */
const person = (
  <svg className={css.avatar} viewBox="0 0 36 36" aria-hidden="true">
    <path d="M18 9a4.5 4.5 0 1 0 0 9a4.5 4.5 0 0 0 0-9ZM9.5 27c0-9 17-9 17 0Z" fill="#b8bfca" />
  </svg>
)

/**
 * Knows nothing of the composer: Cards binds the comment into onReply, so the button needs no
 * argument.
 */
const Comment = ({ comment, onReply }: { comment: TipComment; onReply(): void }) => (
  <div className={css.comment}>
    <Picture className={css.avatar} source={comment.avatar} instead={person} />
    <div>
      <b>{comment.userName}</b>
      <time>{formatTipMonthDay(comment.time)}</time>
      <p>{comment.text}</p>
    </div>
    <button onClick={onReply}>
      <SnapshotIcon icon={postIcons.comment} size={16} />
      回复
    </button>
  </div>
)

/**
 * The order of the checks matters. Loading and failure come first because they can occur below
 * comments that are already listed. If page 2 fails, page 1 stays on screen and the retry asks for
 * page 2 again, since the page number moves on only with a success.
 */
const CommentsEnd = observer(function CommentsEnd({ tip, count }: { tip: TipDetail; count: number }) {
  if (tip.commentsState === 'loading') return <ProgressRing size={18} />
  if (tip.commentsState === 'failed')
    return <TextButton onTap={tip.loadComments}>加载失败，点击重试</TextButton>
  // Tested before the length, so an empty batch that promises more still offers the button. Below
  // it, with nothing listed, the count decides: 3 counted comments give the words that they can't
  // be viewed now, 0 gives the invitation to write.
  if (tip.hasMoreComments) return <TextButton onTap={tip.loadComments}>加载更多</TextButton>
  if (tip.comments.length) return '没有更多了'
  // The server counts comments that it doesn't list.
  return count ? '评论暂时无法查看' : '暂无评论，来说说你的看法吧'
})
