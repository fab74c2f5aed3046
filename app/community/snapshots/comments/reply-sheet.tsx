/*
 * Lets the user type a comment or a reply in a sheet and send it. The hook returns a function that
 * first has PostComments check the sign-in and set the comment to answer, and only then shows the
 * sheet. Text and reply target live in PostComments, not in the sheet, so reopening it continues
 * where the user stopped; a successful send closes it.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { useAnotherUser } from '../../../account/whose-page.ts'
import { useUnsentWriting } from '../../../core/navigator/navigator-view.tsx'
import { Sheet, showSheet } from '../../../ui/modals/sheet.tsx'
import { keepFocus, type TextElement } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { longestComment, type SnapshotComment } from '../../posts/store/comments.ts'
import { snapshotCancelReplyLabel } from '../../trade-copy.ts'
import type { PostComments } from './post-comments.ts'
import css from './reply-sheet.module.css'

interface Options {
  sendLabel: string
  /** Offers to write to the post after all. */
  canCancelReply?: boolean
}

/** What opens the sheet for a comment, or for a reply to the given one, behind the sign-in. */
export function useReplySheet(comments: PostComments, options: Options) {
  // Spaces alone don't count as unsent writing, in line with send, which trims the text and
  // refuses an empty one.
  useUnsentWriting(() => Boolean(comments.written.trim()))
  useAnotherUser(() => comments.forgetWriting())
  return async (replyTo?: SnapshotComment) => {
    // A false answer means that the user didn't sign in or that the comments were closed during
    // the wait; either way there is nothing to open a sheet for.
    if (!(await comments.begin(replyTo))) return
    await showSheet((close) => <ReplySheet comments={comments} onSent={close} {...options} />)
  }
}

const ReplySheet = observer(function ReplySheet(props: Options & { comments: PostComments; onSent(): void }) {
  const { comments } = props
  // Cancelling the reply only unsets replyTo. The hint then falls back to the general prompt and
  // the cancel button goes, while the typed text stays and will be sent to the post itself.
  const { replyTo, sending, hint, say } = comments
  const field = useRef<TextElement>(null)
  // Runs once, when the sheet appears. With preventScroll the browser doesn't scroll the page to
  // bring the field into view.
  useEffect(() => field.current?.focus({ preventScroll: true }), [])
  // The send button is disabled while a comment is on its way, and send refuses a second call as
  // well. When it answers false, for an empty text or a failed request, the sheet stays open with
  // the text in it.
  return (
    <Sheet className={css.sheet} label={hint}>
      {props.canCancelReply && replyTo && (
        <button className={css.cancel} onMouseDown={keepFocus} onClick={() => (comments.replyTo = undefined)}>
          {snapshotCancelReplyLabel(replyTo.author.name)}
        </button>
      )}
      <TextField
        ref={field}
        className={css.field}
        lines={[1, 4]}
        limit={longestComment}
        aria-label={hint}
        placeholder={hint}
        value={comments.written}
        onValue={(typed) => (comments.written = typed)}
      />
      <button
        className={css.send}
        disabled={sending}
        onMouseDown={keepFocus}
        onClick={async () => (await comments.send()) && props.onSent()}
      >
        {sending ? say('发送中', 'Sending') : props.sendLabel}
      </button>
    </Sheet>
  )
})
