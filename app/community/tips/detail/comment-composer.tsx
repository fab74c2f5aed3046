/*
 * Lets the user write a comment on a tip in a sheet and sends it. The hook returns a function that
 * settles whom the comment answers, asks for the sign-in and shows the sheet. The sheet edits
 * tip.written directly, so the draft lives in TipDetail and outlasts the sheet. Closing with true
 * tells the hook that the writing is over; any other way out is a mere pause.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState, type PointerEvent } from 'react'
import { LoginGuard } from '../../../account/login-guard.ts'
import { useAnotherUser } from '../../../account/whose-page.ts'
import { text } from '../../../core/language.ts'
import { useLayer, useUnsentWriting } from '../../../core/navigator/navigator-view.tsx'
import { Sheet, showSheet } from '../../../ui/modals/sheet.tsx'
import type { TextElement } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import type { TipComment } from '../store/records.ts'
import css from './comment-composer.module.css'
import type { TipDetail } from './tip-detail.ts'

export const commentHint = '说说你的看法…'

/**
 * What opens the sheet for a comment, or for a reply to the given one, behind the sign-in. What is half-written
 * still goes where it was begun.
 */
export function useCommentComposer(tip: TipDetail) {
  const layer = useLayer()
  // A draft of nothing but spaces doesn't count as unsent.
  useUnsentWriting(() => Boolean(tip.written.trim()))
  // Called without a comment, it resumes: a draft begun as a reply keeps its target, while an
  // empty draft goes to the tip itself. A comment that is passed in becomes the target, even if a
  // draft is already there.
  return async (replyTo = tip.written.trim() ? tip.replyTo : undefined) => {
    tip.answer(replyTo)
    // The sign-in is awaited, so the page may be leaving or closed by the time it is done; no
    // sheet may open over whatever came after it.
    if (!(await LoginGuard.ensureLoggedIn('tip-comment')) || layer.leaving || tip.closed) return
    const isOver = await showSheet<true>((close) => (
      <CommentComposer tip={tip} replyTo={replyTo} onOver={() => close(true)} />
    ))
    // A sheet that was only dismissed keeps the target, so the bar of the page can go on naming
    // the person being answered.
    if (isOver) tip.answer(undefined)
  }
}

interface Props {
  tip: TipDetail
  replyTo?: TipComment
  /** It was sent, the reply was called off, or somebody else is signed in. */
  onOver: () => void
}

const keepFocus = (event: PointerEvent) => event.preventDefault()

const CommentComposer = observer(function CommentComposer({ tip, replyTo, onOver }: Props) {
  const [sending, setSending] = useState(false)
  const [refusal, setRefusal] = useState<string>()
  const field = useRef<TextElement>(null)
  useAnotherUser(onOver)
  // Runs once, when the sheet mounts. With preventScroll the browser doesn't scroll the field into
  // view as it takes the focus.
  useEffect(() => field.current?.focus({ preventScroll: true }), [])
  // submit resolves to the words of a refusal, or to undefined once the comment is taken. On
  // success sending stays true, so the button can't be pressed again while the sheet goes. On a
  // refusal it is enabled again, and the draft is still in the field because submit clears it only
  // on success.
  const send = async () => {
    setSending(true)
    const answer = await tip.submit()
    if (!answer) return onOver()
    setRefusal(answer)
    setSending(false)
  }
  return (
    <Sheet label={text('评论', 'Comment')} className={css.sheet}>
      {replyTo && (
        <p className={css.reply}>
          <span>{`回复 ${replyTo.userName}`}</span>
          <button onClick={onOver}>取消回复</button>
        </p>
      )}
      <TextField
        ref={field}
        className={css.field}
        lines={[1, 4]}
        aria-label={commentHint}
        placeholder={commentHint}
        value={tip.written}
        onValue={(written) => (tip.written = written)}
      />
      {refusal && (
        <p className={css.refusal} role="alert">
          {refusal}
        </p>
      )}
      <button className={css.send} disabled={sending} onPointerDown={keepFocus} onClick={send}>
        {sending ? '提交中…' : '发送'}
      </button>
    </Sheet>
  )
})
