/*
 * Holds the two sheets that a comment card opens: one offers deletion and resolves to the choice,
 * the other lists the replies. The reply sheet draws its heading from the comment at once, while
 * Replies loads the rows by id through a PagedList and moves from waiting to a failure, an empty
 * note or the list.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { userText } from '../../core/server/failures.ts'
import { PageNote } from '../../ui/status/page-note.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { Sheet, SheetGrip, showSheet } from '../../ui/modals/sheet.tsx'
import { ListFailure } from '../lists/mine-list-view.tsx'
import css from './comment-sheets.module.css'
import { MineCommentRepository } from './mine-comment-repository.ts'
import { formatMineCommentTime, type MineComment, type MineCommentReply } from './mine-comment.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

/** True when the user chose to delete. */
export const askToDelete = () =>
  showSheet<true>((close) => (
    <Sheet label="更多" className={css.more}>
      <button className={css.delete} onClick={() => close(true)}>
        删除评论
      </button>
      <button onClick={() => close()}>取消</button>
    </Sheet>
  ))

export const showReplies = (comment: MineComment) => showSheet(() => <ReplySheet comment={comment} />)

/**
 * The number in the title comes from the comment as the list holds it, not from the fetched rows,
 * so it is there before they arrive.
 */
function ReplySheet({ comment }: { comment: MineComment }) {
  const title = `回复（${comment.replies.length}）`
  return (
    <Sheet label={title} className={css.replies}>
      <SheetGrip className={css.head}>
        <h2 className={css.title}>{title}</h2>
        <p className={css.comment}>{comment.content}</p>
      </SheetGrip>
      <Replies id={comment.id} />
    </Sheet>
  )
}

const Replies = observer(function Replies({ id }: { id: string }) {
  // The repository returns the replies in one go; hasMore: false makes them a single, last page.
  const fetch = async () => ({ items: await MineCommentRepository.fetchReplies(id), hasMore: false })
  // A reply has no id field, so the object itself identifies it.
  const replies = useController(() => new PagedList<MineCommentReply>({ fetch, idOf: (reply) => reply }))
  useEffect(() => void replies.ensureLoaded(), [replies])
  if (replies.failure)
    return <ListFailure onRetry={replies.refresh}>{userText(replies.error, '加载失败，请重试')}</ListFailure>
  if (!replies.items) {
    return (
      <div className={css.waiting} role="status" aria-label="正在加载">
        <ProgressRing size={22} />
      </div>
    )
  }
  if (!replies.items.length) return <PageNote>暂无回复</PageNote>
  // The place can serve as key because the rows come in one load and are not reordered here.
  return (
    <ul className={css.list}>
      {replies.items.map(({ author, text, time }, place) => (
        <li key={place}>
          <span className={css.author}>{author}</span>
          <span className={css.text}>{text}</span>
          <span className={css.time}>
            <TimeLabel>{() => formatMineCommentTime(time)}</TimeLabel>
          </span>
        </li>
      ))}
    </ul>
  )
})
