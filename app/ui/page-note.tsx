import { observer } from 'mobx-react-lite'
import { editionText } from '../core/home-edition.ts'
import css from './page-note.module.css'

/** A grey line where a part of a page has nothing to show. A whole page says that with `ContentEmpty`. */
export const PageNote = ({ children }: { children: string }) => <p className={css.note}>{children}</p>

export const tapToRetryText = () => editionText('加载失败，点击重试', "Couldn't load. Tap to retry")

/** In place of what couldn't be loaded, in the middle of a column's free room; a `short` one only says "retry". */
export const RetryNote = observer(function RetryNote(props: {
  onRetry: () => unknown
  short?: boolean
  children?: string
}) {
  const { onRetry, short, children = tapToRetryText() } = props
  return (
    <div className={css.note} role="alert">
      <button className={short ? css.short : css.retry} onClick={() => void onRetry()}>
        {short ? editionText('重试', 'Retry') : children}
      </button>
    </div>
  )
})
