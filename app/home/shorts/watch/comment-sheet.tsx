import { observer } from 'mobx-react-lite'
import { useUnsentWords } from '../../../account/unsent-words.ts'
import { text } from '../../../core/language.ts'
import { QvSize } from '../../../core/screen/size.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { Sheet, SheetGrip, showSheet } from '../../../ui/modals/sheet.tsx'
import { keepFocus } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { articleIdOf, type HomeVideoClip } from '../home-video-clip.ts'
import css from './comment-sheet.module.css'
import { HomeVideoActions } from './video-actions.ts'

/** Ends when the sheet has closed. */
export const showCommentSheet = (clip: HomeVideoClip) =>
  showSheet((close) => <CommentSheet clip={clip} onClose={() => close()} />, { shade: '#0000008a' })

const CommentSheet = observer(function CommentSheet(props: { clip: HomeVideoClip; onClose: () => void }) {
  const { clip, onClose } = props
  const comment = useUnsentWords(`video ${articleIdOf(clip)}`)
  const title = `${text('评论 ', 'Comments ')}${HomeVideoActions.of(clip).commentCount}`
  const hint = text('说点什么……', 'Say something…')
  const send = () => {
    if (!HomeVideoActions.addComment(comment.words)) return
    comment.write('')
    onClose()
    QvToast.show(text('提交成功，待审核', 'Submitted. Waiting for review.'))
  }
  return (
    <Sheet style={{ height: 0.62 * QvSize.height }} label={title}>
      <SheetGrip className={css.comments}>
        <h2 className={css.title}>{title}</h2>
        <p>{text('暂无评论', 'No comments yet')}</p>
      </SheetGrip>
      <div className={css.composer}>
        <TextField
          value={comment.words}
          onValue={comment.write}
          onEnter={send}
          placeholder={hint}
          aria-label={hint}
          enterKeyHint="send"
        />
        <button onMouseDown={keepFocus} onClick={send}>
          {text('发送', 'Send')}
        </button>
      </div>
    </Sheet>
  )
})
