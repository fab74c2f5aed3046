import { useEffect, useRef, useState, type RefObject } from 'react'
import { text } from '../../../core/language.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { Sheet, showSheet } from '../../../ui/modals/sheet.tsx'
import { keepFocus, type TextElement } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import css from './comment-sheet.module.css'

/** Answers the trimmed comment, or nothing when the sheet was dismissed. What is typed stays in `unsent`. */
export const askForComment = (unsent: RefObject<string>) =>
  showSheet<string>((close) => (
    <CommentSheet start={unsent.current} onTyped={(typed) => (unsent.current = typed)} onSend={close} />
  ))

interface Props {
  start: string
  onTyped: (typed: string) => void
  onSend: (comment: string) => void
}

function CommentSheet({ start, onTyped, onSend }: Props) {
  const [written, setWritten] = useState(start)
  const field = useRef<TextElement>(null)
  useEffect(() => field.current?.focus({ preventScroll: true }), [])
  const title = text('发表评论', 'Comment')
  const send = () =>
    written.trim() ? onSend(written.trim()) : QvToast.show(text('请输入评论内容', 'Write a comment'))
  return (
    <Sheet className={css.sheet} label={title}>
      <h2>{title}</h2>
      <TextField
        ref={field}
        className={css.field}
        lines={[3, 3]}
        aria-label={title}
        placeholder={text('说点什么…', 'Say something…')}
        value={written}
        onValue={(typed) => {
          setWritten(typed)
          onTyped(typed)
        }}
      />
      <button className={css.send} onMouseDown={keepFocus} onClick={send}>
        {text('提交', 'Send')}
      </button>
    </Sheet>
  )
}
