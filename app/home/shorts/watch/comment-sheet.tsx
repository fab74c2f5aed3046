import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvSize } from '../../../core/screen/size.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { usePullToClose } from '../../../ui/pull-to-close.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import type { HomeVideoClip } from '../home-video-clip.ts'
import css from './comment-sheet.module.css'
import { HomeVideoActions } from './video-actions.ts'

/** Ends when the sheet has closed. */
export const showCommentSheet = (clip: HomeVideoClip) =>
  QvNavigator.overlay((close) => <CommentSheet clip={clip} onClose={() => close()} />, {
    motion: 'up',
    duration: 250,
    barrier: { color: '#0000008a', dismissible: true },
  })

const CommentSheet = observer(function CommentSheet(props: { clip: HomeVideoClip; onClose: () => void }) {
  const { clip, onClose } = props
  const [words, setWords] = useState('')
  const title = `${text('评论 ', 'Comments ')}${HomeVideoActions.of(clip).commentCount}`
  const hint = text('说点什么……', 'Say something…')
  const pull = usePullToClose(onClose)
  const send = () => {
    if (!HomeVideoActions.addComment(words)) return
    setWords('')
    onClose()
    QvToast.show(text('提交成功，待审核', 'Submitted for review'))
  }
  return (
    <section className={css.sheet} style={{ height: 0.62 * QvSize.height }} role="dialog" aria-label={title}>
      <div className={css.comments} {...pull}>
        <h2 className={css.title}>{title}</h2>
        <p>{text('暂无评论', 'No comments yet')}</p>
      </div>
      <div className={css.composer}>
        <TextField
          value={words}
          onValue={setWords}
          onEnter={send}
          placeholder={hint}
          aria-label={hint}
          enterKeyHint="send"
        />
        <button onPointerDown={(event) => event.preventDefault()} onClick={send}>
          {text('发送', 'Send')}
        </button>
      </div>
    </section>
  )
})
