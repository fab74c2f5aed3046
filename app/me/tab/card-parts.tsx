import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useOneAtATime } from '../../ui/one-at-a-time.ts'
import { ListIcon } from '../lists/list-icon.tsx'
import css from './cards.module.css'

export const MineIcon = ({ name, size }: { name: string; size: number }) => (
  <ListIcon asset={`assets/mine/icon_${name}.png`} size={size} />
)

export const Chevron = () => (
  <svg className={css.chevron} viewBox="0 0 18 18" aria-hidden="true">
    <path d="m7 4.5 4.5 4.5L7 13.5" />
  </svg>
)

/** What went wrong with one part of the tab; a tap anywhere on it tries again. */
export const RetryLine = observer(function RetryLine(props: {
  children: string
  onRetry: () => unknown
  className?: string
}) {
  const { children, onRetry, className = '' } = props
  return (
    <div className={`${css.retry} ${className}`} role="alert" onClick={useOneAtATime(() => onRetry())}>
      <span>{children}</span>
      <button>{text('重试', 'Retry')}</button>
    </div>
  )
})
