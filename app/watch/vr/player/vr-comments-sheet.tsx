import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { LoginGuard } from '../../../account/login-guard.ts'
import { useUnsentWords } from '../../../account/unsent-words.ts'
import { currentUser } from '../../../account/whose-page.ts'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { PlayerIcon } from '../../../media/controls/player-icon.tsx'
import { useOneAtATime } from '../../../ui/one-at-a-time.ts'
import { QvPageLoadingMark } from '../../../ui/status/page-loading.tsx'
import { Sheet, SheetGrip, showSheet } from '../../../ui/modals/sheet.tsx'
import { keepFocus } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { LiveVrInteractionRepository, type VrComment } from '../vr-interactions.ts'
import css from './vr-comments-sheet.module.css'
import { toastActionFailure } from './vr-visit.ts'

/** Slides up an item's comments, and ends when the sheet has closed. */
export const showVrCommentsSheet = (id: string) => showSheet<void>(() => <VrCommentsSheet id={id} />)

const VrCommentsSheet = observer(function VrCommentsSheet({ id }: { id: string }) {
  const layer = useLayer()
  const close = () => QvNavigator.close(layer)
  const comment = useUnsentWords(`panorama ${id}`)
  const [submitting, setSubmitting] = useState(false)

  const submit = useOneAtATime(async () => {
    if (!comment.words.trim()) return QvToast.show(text('请输入评论内容', 'Write a comment'))
    if (!(await LoginGuard.ensureLoggedIn('vr-comment')) || layer.leaving) return
    // Not in the name of somebody else, who may have signed in instead.
    if (comment.writer !== currentUser()) return
    setSubmitting(true)
    const { words } = comment
    const accepted = await LiveVrInteractionRepository.submitComment(id, words).catch(() => undefined)
    if (accepted) comment.sent(words)
    if (layer.leaving) return
    setSubmitting(false)
    if (!accepted) return toastActionFailure()
    close()
    QvToast.show(text('提交成功，待审核', 'Submitted. Waiting for review.'))
  })

  const title = text('评论', 'Comments')
  const hint = text('说点什么…', 'Write a comment...')
  return (
    <Sheet className={css.sheet} label={title}>
      <header>
        <SheetGrip className={css.grip}>
          <h2 className={css.title}>{title}</h2>
        </SheetGrip>
        <button aria-label={text('关闭', 'Close')} onClick={close}>
          <PlayerIcon name="close" size={20} />
        </button>
      </header>
      <Comments id={id} />
      <footer>
        <TextField
          className={css.field}
          lines={[1, 3]}
          enterKeyHint="send"
          placeholder={hint}
          aria-label={hint}
          value={comment.words}
          onValue={comment.write}
          onEnter={() => submit()}
        />
        <button disabled={submitting} onMouseDown={keepFocus} onClick={() => submit()}>
          {text('发送', 'Send')}
        </button>
      </footer>
    </Sheet>
  )
})

function Comments({ id }: { id: string }) {
  const [comments, setComments] = useState<VrComment[]>()
  useEffect(() => void LiveVrInteractionRepository.fetchComments(id).then(setComments), [id])
  if (!comments?.length)
    return <div className={css.none}>{comments ? '暂无评论' : <QvPageLoadingMark />}</div>
  return (
    <dl className={css.comments}>
      {comments.map((comment, place) => (
        <div key={place}>
          <dt>我</dt>
          <dd>{comment.text}</dd>
        </div>
      ))}
    </dl>
  )
}
