/*
 * Shows the comments of one post with a bar below for writing another. The page reads the post's
 * id from its arguments, loads the comments once per id and passes the id on to the bar, which
 * keeps its own draft and sending state. The two don't talk back to each other: a sent comment
 * only brings a toast, since it waits for approval, and the list stays as loaded.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { useUnsentWords } from '../../../account/unsent-words.ts'
import { useArguments } from '../../../core/navigator/navigator-view.tsx'
import { QvToast } from '../../../core/screen/toast.ts'
import { fieldText } from '../../../core/server/fields.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { SnapshotUserAvatar } from '../../posts/card/post-pictures.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import type { InterestComment } from '../store/circle-samples.ts'
import { formatRelativeTime } from '../../trade-copy.ts'
import { TimeLabel } from '../../../ui/time-label.tsx'
import css from './comments-page.module.css'

/** The comments of a post among the circles in memory. Only links lead here. */
export function InterestCommentsPage() {
  const postId = fieldText(useArguments<{ postId: unknown }>().postId)
  // Undefined means still loading. Without an id nothing will be loaded, so the list starts out
  // empty and the page shows its note instead of waiting for good.
  const [comments, setComments] = useState<InterestComment[] | undefined>(postId ? undefined : [])
  useEffect(() => {
    if (postId) InterestCircleRepository.fetchComments(postId).then(setComments)
  }, [postId])
  return (
    <Page title="评论" foregroundColor="#333" background="#f4f7fa">
      {!comments ? (
        <QvPageLoading />
      ) : comments.length ? (
        <div className={css.comments}>
          {comments.map((comment, place) => (
            <Comment key={place} comment={comment} />
          ))}
        </div>
      ) : (
        <PageNote>暂无评论，来说两句吧</PageNote>
      )}
      <InputBar postId={postId} />
    </Page>
  )
}

const Comment = ({ comment: { author, text, createdAt } }: { comment: InterestComment }) => (
  <article className={css.comment}>
    <SnapshotUserAvatar source={author.avatar} size={36} />
    <div>
      <b>{author.name}</b>
      <span>{text}</span>
      <time className={css.time}>
        <TimeLabel>{() => formatRelativeTime(createdAt)}</TimeLabel>
      </time>
    </div>
  </article>
)

const InputBar = observer(function InputBar({ postId }: { postId: string }) {
  // The draft is filed under the post's id, so that words for one post don't turn up under
  // another.
  const comment = useUnsentWords(`circle post ${postId}`)
  const [sending, setSending] = useState(false)
  async function send() {
    // Held from before the wait: the field stays open during sending, and `sent` must be told what
    // was really sent, not what has been typed since.
    const { words } = comment
    // The button is disabled during sending, but Enter in the field calls `send` as well, so the
    // check is needed here too.
    if (!words.trim() || sending) return
    setSending(true)
    try {
      await InterestCircleRepository.addComment(words, postId)
      comment.sent(words)
      QvToast.show('评论已提交，待审核')
    } catch {
      // `sent` was not reached, so the draft isn't reported as sent and the user can try again. A
      // missing post id ends here too if `addComment` refuses it.
      QvToast.show('发送失败')
    } finally {
      setSending(false)
    }
  }
  return (
    <footer className={css.bar}>
      <TextField
        aria-label="评论"
        placeholder="写评论…"
        enterKeyHint="send"
        value={comment.words}
        onValue={comment.write}
        onEnter={send}
      />
      <button
        aria-label="发送"
        disabled={sending}
        onPointerDown={(event) => event.preventDefault()}
        onClick={send}
      >
        {sending ? (
          <ProgressRing size={18} />
        ) : (
          <svg className={css.plane} viewBox="0 0 24 24" aria-hidden="true">
            <path d="M4 20 22 12 4 4v6.2L15 12 4 13.8Z" />
          </svg>
        )}
      </button>
    </footer>
  )
})
