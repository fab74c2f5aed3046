/*
 * Draws one comment of the list: its text, the article it was written on, its counts and a preview
 * of a reply. The card holds no list state of its own; manage mode, selection, unfolding and
 * deletion live in the CommentList it is given, and observer redraws it when they change.
 * FoldedText measures the text to decide whether a fold button is needed.
 */
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { openArticleDetail } from '../../content/open-article-detail.ts'
import { QvSize } from '../../core/screen/size.ts'
import { Picture } from '../../ui/picture.tsx'
import { ListIcon } from '../lists/list-icon.tsx'
import { RoundCheckBox } from '../lists/managing.tsx'
import css from './comment-card.module.css'
import type { CommentList } from './comment-list.ts'
import { askToDelete, showReplies } from './comment-sheets.tsx'
import { formatMineCommentTime, type MineComment } from './mine-comment.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

interface Props {
  list: CommentList
  comment: MineComment
}

const foldedLines = 3

/** In manage mode its buttons do nothing of their own: their taps reach the card, and select it. */
export const CommentCard = observer(function CommentCard({ list, comment }: Props) {
  const { source, replies, latestReply } = comment
  // Gives up before calling the action when the list is being managed. The tap is not stopped, so
  // it bubbles to the article, whose handler toggles the selection; outside manage mode that
  // handler does nothing.
  const act = (action: () => unknown) => list.managing || action()
  const openSource = () =>
    openArticleDetail({ id: source.id, title: source.title, coverUrl: source.cover, remote: true })
  const openReplies = () => showReplies(comment)
  // Runs in order: no start while the list is busy, then the sheet, then deleteOne, which asks for
  // a confirmation of its own. A sheet closed by cancel gives undefined, and the chain ends there.
  const openMore = async () => !list.busy && (await askToDelete()) && list.deleteOne(comment)
  // A comment under review gets a tag and a note instead of its like and reply counts.
  const isPublished = comment.status === 'published'
  return (
    <article className={css.card} onClick={() => list.managing && list.toggle(comment)}>
      {list.managing && <RoundCheckBox label={comment.content} checked={list.isSelected(comment)} />}
      <div className={css.main}>
        <div className={css.head}>
          <FoldedText list={list} comment={comment} />
          {!isPublished && (
            <span className={css.reviewTag}>
              <ListIcon asset="assets/mine/comments/icon_clock.png" size={12} />
              审核中
            </span>
          )}
        </div>
        <button className={css.quote} onClick={() => act(openSource)}>
          <span className={css.cover}>
            <Picture source={source.cover} loading="lazy" />
          </span>
          <span className={css.quoted}>
            <span className={css.sourceTitle}>{source.title}</span>
            <span className={css.summary}>{source.summary}</span>
          </span>
        </button>
        <div className={css.actions}>
          <span className={css.time}>
            <TimeLabel>{() => formatMineCommentTime(comment.time)}</TimeLabel>
          </span>
          {isPublished ? (
            <>
              <span className={css.count} role="img" aria-label={`点赞 ${comment.likeCount}`}>
                <ListIcon asset="assets/mine/comments/icon_like.png" size={16} />
                {comment.likeCount}
              </span>
              <button
                className={css.count}
                aria-label={`回复 ${replies.length}`}
                onClick={() => act(openReplies)}
              >
                <ListIcon asset="assets/mine/comments/icon_comment.png" size={16} />
                {replies.length}
              </button>
            </>
          ) : (
            <span>审核通过后展示</span>
          )}
          <button className={css.more} aria-label="更多" onClick={() => act(openMore)}>
            <ListIcon asset="assets/mine/comments/icon_more.png" size={18} />
          </button>
        </div>
        {latestReply && (
          <button className={css.preview} onClick={() => act(openReplies)}>
            <span className={css.reply}>
              <span>{`${latestReply.author}：`}</span>
              {latestReply.text}
            </span>
            <span className={css.allReplies}>
              {`查看回复（${replies.length}）`}
              <ListIcon asset="assets/mine/comments/icon_chevron.png" size={12} />
            </span>
          </button>
        )}
      </div>
    </article>
  )
})

const FoldedText = observer(function FoldedText({ list, comment }: Props) {
  const words = useRef<HTMLParagraphElement>(null)
  const [isLong, setLong] = useState(false)
  // Measured before the browser paints, so the fold button does not pop in a frame late. It is
  // measured again when the text changes or when its wrapping may: the check box of manage mode
  // takes up room beside it, and the screen width can change.
  useLayoutEffect(() => {
    const lineHeight = parseFloat(getComputedStyle(words.current!).lineHeight)
    // scrollHeight includes the lines that the clamp hides, so the result is the same folded or
    // unfolded. With a line height of 22, four lines give 88 / 22 = 4, which is long, while 66 /
    // 22 = 3 is not. Rounding absorbs fractions of a pixel.
    setLong(Math.round(words.current!.scrollHeight / lineHeight) > foldedLines)
  }, [comment.content, list.managing, QvSize.width])
  // Kept in the list by id, so a card that is unmounted and mounted again with the same list stays
  // unfolded.
  const expanded = list.expanded.has(comment.id)
  return (
    <div className={css.body}>
      <p ref={words} className={css.text} style={{ WebkitLineClamp: expanded ? undefined : foldedLines }}>
        {comment.content}
      </p>
      {isLong && (
        <button
          className={css.fold}
          aria-expanded={expanded}
          onClick={(tap) => {
            // Without this a tap in manage mode would also reach the article and select the
            // comment.
            tap.stopPropagation()
            list.toggleExpanded(comment)
          }}
        >
          {expanded ? '收起' : '展开'}
        </button>
      )}
    </div>
  )
})

/** Two lines of text and a quote, in grey. */
export const CommentOutline = () => (
  <div className={css.outline}>
    <i />
    <i />
    <i />
  </div>
)
