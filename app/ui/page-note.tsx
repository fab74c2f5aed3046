import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import css from './page-note.module.css'

/** A grey line where a page or a part of it has nothing to show; in the middle of a column's free room. */
export const PageNote = ({ children }: { children: string }) => <p className={css.note}>{children}</p>

/** Stands in the same place after a failure; a `short` one only says "retry". */
export const RetryNote = observer(function RetryNote(props: { onRetry: () => unknown; short?: boolean }) {
  const { onRetry, short } = props
  return (
    <div className={css.note} role="alert">
      <button className={short ? css.short : css.retry} onClick={() => void onRetry()}>
        {short ? text('重试', 'Retry') : text('加载失败，点击重试', "Couldn't load. Tap to try again")}
      </button>
    </div>
  )
})
