/*
 * Asks for a comment in a sheet and answers with the draft object rather than its text. The caller
 * can then send the words and tell the draft when they have gone. Nothing is sent from here:
 * `send` only checks the words and closes the sheet with the draft.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { useUnsentWords, type UnsentWords } from '../../../account/unsent-words.ts'
import { text } from '../../../core/language.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { Sheet, showSheet } from '../../../ui/modals/sheet.tsx'
import { keepFocus, type TextElement } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import css from './comment-sheet.module.css'

/** Answers the comment, or nothing when the sheet was dismissed. */
export const askForComment = (postId: string) =>
  showSheet<UnsentWords>((close) => <CommentSheet postId={postId} onSend={close} />)

const CommentSheet = observer(function CommentSheet(props: {
  postId: string
  onSend: (comment: UnsentWords) => void
}) {
  // The key holds the post's id, so drafts for different posts stay apart.
  const comment = useUnsentWords(`post ${props.postId}`)
  const field = useRef<TextElement>(null)
  // Runs once, after the field exists. `preventScroll` keeps the browser from scrolling the page
  // to reach it.
  useEffect(() => field.current?.focus({ preventScroll: true }), [])
  const title = text('发表评论', 'Comment')
  // Blank words bring up a toast and leave the sheet open.
  const send = () =>
    comment.words.trim() ? props.onSend(comment) : QvToast.show(text('请输入评论内容', 'Write a comment'))
  return (
    <Sheet className={css.sheet} label={title}>
      <h2>{title}</h2>
      <TextField
        ref={field}
        className={css.field}
        lines={[3, 3]}
        aria-label={title}
        placeholder={text('说点什么…', 'Say something…')}
        value={comment.words}
        onValue={comment.write}
      />
      <button className={css.send} onMouseDown={keepFocus} onClick={send}>
        {text('提交', 'Send')}
      </button>
    </Sheet>
  )
})
