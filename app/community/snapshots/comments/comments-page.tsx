/*
 * Lists the comments of one post in hot or latest order, with a button for further pages and a bar
 * at the bottom for writing. A single PostComments built from the page's arguments feeds the
 * title's total, the tabs, the list and the pill, and also keeps the unsent text for the reply
 * sheet.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { useArguments } from '../../../core/navigator/navigator-view.tsx'
import { useController } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { fieldText } from '../../../core/server/fields.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { WhitePage } from '../../white-page.tsx'
import { LoadMoreButton } from '../load-more-button.tsx'
import type { CommentsArguments } from '../open-snapshot-pages.ts'
import { CommentPill, CommentThread, SortTabs } from './comment-thread.tsx'
import css from './comments-page.module.css'
import { PostComments } from './post-comments.ts'
import { useReplySheet } from './reply-sheet.tsx'

/** All comments of one post. */
export const SnapshotCommentsPage = observer(function SnapshotCommentsPage() {
  const { postId, authorId, sort } = useArguments<CommentsArguments>()
  // The arguments are checked and not relied on: any sort other than "latest" becomes "hot". If
  // the post id comes out empty, fetching throws before the server is asked. The last function
  // fixes the wording to Chinese.
  const comments = useController(
    () => new PostComments(fieldText(postId), sort === 'latest' ? sort : 'hot', (zh) => zh),
  )
  // Used in two ways: the threads call it with the comment to answer, the pill without one. In the
  // second case an earlier choice of comment still holds.
  const write = useReplySheet(comments, { sendLabel: '发送' })
  const { threads } = comments
  useEffect(() => void threads.ensureLoaded(), [threads])
  // The order of the cases matters. A failure wins over everything else, and unset items mean "not
  // loaded yet" while an empty array means "no comments"; testing the length first would fail on
  // unset items.
  return (
    <WhitePage title={`评论 ${threads.total}`} background="#fff">
      <div className={css.order}>
        <SortTabs comments={comments} onSort={(order) => threads.restart(order)} />
      </div>
      {threads.failure ? (
        <RetryNote onRetry={threads.refresh}>评论加载失败，点击重试</RetryNote>
      ) : !threads.items ? (
        <QvPageLoading />
      ) : !threads.items.length ? (
        <PageNote>还没有评论，来说两句吧</PageNote>
      ) : (
        <div className={css.threads}>
          {threads.items.map((thread) => (
            <CommentThread
              key={thread.id}
              thread={thread}
              comments={comments}
              authorId={fieldText(authorId)}
              onReply={write}
            />
          ))}
          {threads.hasMore && (
            <LoadMoreButton load={threads.loadMore} onFailure={() => QvToast.show('加载失败，请重试')} />
          )}
        </div>
      )}
      <footer className={css.bar}>
        <CommentPill comments={comments} onTap={write} />
      </footer>
    </WhitePage>
  )
})
