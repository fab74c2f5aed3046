import { observer } from 'mobx-react-lite'
import { Children, type CSSProperties, type ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import css from './app-bar.module.css'

interface Props {
  title?: ReactNode
  height?: number
  backgroundColor?: string
  foregroundColor?: string
  showBottomLine?: boolean
  /** In place of the back arrow. */
  leading?: ReactNode
  /** Pages with unsaved state go back in their own way. */
  onBack?: () => void
  leadingWidth?: number
  actions?: ReactNode
  /** The room kept free beside the title; otherwise as much as the actions need. */
  trailingWidth?: number
  titleClass?: string
}

/** The top bar of secondary pages: a way back, actions, and a title in the middle of the screen. */
export const QvAppbar = observer(function QvAppbar(props: Props) {
  const { title, height = 44, backgroundColor = '#fff', foregroundColor = '#1d2129', showBottomLine } = props
  const { leading, onBack = () => QvNavigator.maybePop(), leadingWidth = 48, actions, titleClass } = props
  const trailingWidth = props.trailingWidth ?? 48 * Children.count(actions)
  const style = {
    '--side': `${Math.max(trailingWidth, leadingWidth)}px`,
    '--bar-height': `${height}px`,
    background: backgroundColor,
    color: foregroundColor,
  } as CSSProperties
  return (
    <header className={`${css.bar} ${showBottomLine ? css.line : ''}`} style={style}>
      <button
        className={css.back}
        style={{ width: leadingWidth }}
        aria-label={text('返回', 'Back')}
        onClick={onBack}
      >
        {leading ?? (
          <svg viewBox="0 0 20 20" aria-hidden="true">
            <path d="m13 2.5-7.5 7.5 7.5 7.5" />
          </svg>
        )}
      </button>
      <h1 className={titleClass ?? css.title}>{title}</h1>
      <div className={css.actions}>{actions}</div>
    </header>
  )
})
