import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvSize } from '../../core/screen/size.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import css from './auth-sheet.module.css'

interface Sheet {
  title: string
  /** How much of the screen's height the sheet may take. */
  heightFactor: number
  /** The form closes the sheet with its result. */
  children: ReactNode
}

/** Slides a form up over the page. It answers with the form's result, or nothing when it was dismissed. */
export const showLoginAuthSheet = <Result,>(sheet: Sheet) =>
  QvNavigator.overlay<Result>(() => <AuthSheet {...sheet} />, {
    motion: 'up',
    barrier: { color: '#00000099', dismissible: true },
  })

const AuthSheet = observer(function AuthSheet({ title, heightFactor, children }: Sheet) {
  // The keyboard takes its room from the container.
  const maxHeight = `min(100%, ${QvSize.height * heightFactor}px)`
  return (
    <form
      className={css.card}
      style={{ maxHeight }}
      role="dialog"
      aria-modal="true"
      aria-label={title}
      onSubmit={(event) => event.preventDefault()}
      onTouchMove={Keyboard.hideOnDrag}
    >
      <header className={css.header}>
        <h2 className={css.title}>{title}</h2>
        <button
          type="button"
          className={css.close}
          aria-label={text('关闭', 'Close')}
          onClick={() => QvNavigator.maybePop()}
        >
          <svg viewBox="0 0 22 22" aria-hidden="true">
            <path d="m5 5 12 12M17 5 5 17" />
          </svg>
        </button>
      </header>
      <div className={css.content}>{children}</div>
    </form>
  )
})
