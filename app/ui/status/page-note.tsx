import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { editionText } from '../../core/home-edition.ts'
import { useOneAtATime } from '../one-at-a-time.ts'
import css from './page-note.module.css'

/** A grey line where there is nothing to show, above what can be done about it. `ContentEmpty` has a picture. */
export const PageNote = ({
  children,
  action,
  alert,
}: {
  children?: string
  action?: ReactNode
  alert?: boolean
}) => (
  <div className={css.note} role={alert ? 'alert' : undefined}>
    {children && <span>{children}</span>}
    {action}
  </div>
)

export const TextButton = ({ children, onTap }: { children: string; onTap: () => unknown }) => (
  <button className={css.textButton} onClick={useOneAtATime(() => onTap())}>
    {children}
  </button>
)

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
      <button className={short ? css.textButton : css.retry} onClick={useOneAtATime(() => onRetry())}>
        {short ? editionText('重试', 'Retry') : children}
      </button>
    </div>
  )
})
