import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { QvSize } from '../../core/screen/size.ts'
import { ErrorLine } from './auth-fields.tsx'
import css from './form-page.module.css'

interface Props {
  title: string
  /** What the button that leaves the page means: a cross for closing, else an arrow. */
  close: '关闭' | '返回'
  onClose: () => void
  closeDisabled?: boolean
  /** Stands at the bottom of the screen and makes room for the keyboard. */
  footer?: ReactNode
  children: ReactNode
}

/** A white page that is one form: a way out, a title, and what there is to fill in. */
export const FormPage = observer(function FormPage(props: Props) {
  const { title, close, onClose, closeDisabled, footer, children } = props
  return (
    <form className={css.page} onSubmit={(event) => event.preventDefault()}>
      <button
        type="button"
        className={css.close}
        aria-label={close === '关闭' ? text('关闭', 'Close') : text('返回', 'Back')}
        disabled={closeDisabled}
        onClick={onClose}
      >
        <svg viewBox="0 0 22 22" aria-hidden="true">
          <path d={close === '关闭' ? 'm4.5 4.5 13 13m0-13-13 13' : 'm14 3.5-7.5 7.5 7.5 7.5'} />
        </svg>
      </button>
      <h1 className={css.title}>{title}</h1>
      {children}
      {QvSize.keyboard ? null : footer}
    </form>
  )
})

/** One line of the form with its hairline, and what is wrong with it. */
export const FormRow = ({ children, error }: { children: ReactNode; error?: string }) => (
  <>
    <div className={css.row}>{children}</div>
    <ErrorLine>{error}</ErrorLine>
  </>
)
