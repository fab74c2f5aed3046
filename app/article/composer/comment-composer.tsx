/*
 * Lets the reader write a comment in a sheet and send it. What is typed goes into the unsent
 * words, and `submit` hands them over trimmed. The field and the emoji panel take turns: opening
 * the panel blurs the field, and focusing the field closes the panel. Both buttons are locked
 * while a comment is on its way; the answer then closes the sheet or unlocks them.
 */
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { useUnsentWords } from '../../account/unsent-words.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { Sheet, SheetGrip, showSheet } from '../../ui/modals/sheet.tsx'
import { deleteCharacter, insertAtCaret, keepFocus, type TextElement } from '../../ui/text-field/editing.ts'
import { TextField } from '../../ui/text-field/text-field.tsx'
import css from './comment-composer.module.css'
import { EmojiPanel } from './emoji-panel.tsx'

/** Answers whether the comment was accepted. */
type Submit = (comment: string) => Promise<boolean>

const limit = 500

/** Slides up the sheet in which a comment is written, and ends when it has closed. */
export async function showArticleCommentComposer(about: string, submit: Submit) {
  await showSheet(() => <CommentComposer about={about} onSubmit={submit} />, { duration: 160 })
}

const CommentComposer = observer(function CommentComposer(props: { about: string; onSubmit: Submit }) {
  const layer = useLayer()
  const field = useRef<TextElement>(null)
  const [sending, setSending] = useState(false)
  const [emojiOpen, setEmojiOpen] = useState(false)
  // The words aren't state of the sheet, so they outlast one that is closed before sending.
  const comment = useUnsentWords(props.about)
  const { words } = comment
  const write = () => field.current!.focus({ preventScroll: true })
  // A layout effect runs when the field is in the document, but before the browser paints.
  useLayoutEffect(write, [])

  // On closing, the focus handler already shuts the panel. `emojiOpen` is still the true of this
  // render, so the last line sets false too and doesn't open it again.
  const toggleEmoji = () => {
    if (emojiOpen) write()
    else field.current!.blur()
    setEmojiOpen(!emojiOpen)
  }

  const submit = async () => {
    if (!words.trim()) return QvToast.show(text('请输入评论内容', 'Please write a comment'))
    setSending(true)
    setEmojiOpen(false)
    field.current!.blur()
    // A submit that rejects counts as a refusal: the words stay and the buttons come back.
    const accepted = await props.onSubmit(words.trim()).catch(() => false)
    // Stands before the look at `leaving`, because a comment can be accepted after its sheet was
    // pulled away. `words` is what the field held when sending began.
    if (accepted) comment.sent(words)
    // A late answer must not close a sheet that is already going, nor bring up a toast.
    if (layer.leaving) return
    if (!accepted) return setSending(false)
    QvNavigator.close(layer)
    QvToast.show(text('提交成功，待审核', 'Submitted. Waiting for review.'))
  }

  const hint = text('说两句…', 'Say something…')
  return (
    <Sheet className={css.sheet} label={text('写评论', 'Write a comment')}>
      <SheetGrip className={css.grip} onMouseDown={keepFocus} />
      <TextField
        ref={field}
        className={css.field}
        lines={[3, 6]}
        // What comes from the panel isn't held to the limit.
        limit={emojiOpen ? undefined : limit}
        placeholder={hint}
        aria-label={hint}
        value={words}
        onValue={comment.write}
        onFocus={() => setEmojiOpen(false)}
      />
      <div className={css.row} onMouseDown={keepFocus}>
        {layer.arrived && <i className={css.emojiFont} />}
        <button
          className={css.toggle}
          aria-label={text('表情', 'Emoji')}
          aria-pressed={emojiOpen}
          disabled={sending}
          onClick={toggleEmoji}
        >
          <svg viewBox="0 0 24 24" aria-hidden="true">
            <path d={emojiOpen ? keyboard : smiley} />
          </svg>
        </button>
        <button className={css.send} disabled={sending || !words.trim()} onClick={() => void submit()}>
          {sending ? text('发送中', 'Sending') : text('发送', 'Send')}
        </button>
      </div>
      {emojiOpen && (
        <EmojiPanel
          onPick={(emoji) => insertAtCaret(field.current, emoji)}
          onDelete={() => deleteCharacter(field.current)}
        />
      )}
    </Sheet>
  )
})

/**
 * Both drawings are read only when the component renders, so they may stand below it. The button
 * shows what a tap will bring: the keyboard while the panel is open.
 */
const smiley = 'M12 2.5a9.5 9.5 0 1 0 0 19 9.5 9.5 0 0 0 0-19M8 14.2a4.6 4.6 0 0 0 8 0M9 9v1.2M15 9v1.2'
const keyboard =
  'M4.5 5h15a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-15a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2M8 15.5h8M6.5 9h.1M10.1 9h.1M13.8 9h.1M17.4 9h.1M8.3 12h.1M12 12h.1M15.6 12h.1'
