import { useRef, useState, type ReactNode } from 'react'
import { keepFocus, type TextElement } from '../../ui/text-field/editing.ts'
import { TextField } from '../../ui/text-field/text-field.tsx'
import css from './auth-fields.module.css'

interface Field {
  value: string
  onValue: (text: string) => void
  disabled?: boolean
  hint: string
  /** Ties the field to its visible label; without one the hint names it. */
  id?: string
}

const named = ({ id, hint, value, onValue, disabled }: Field) => ({
  'aria-label': id ? undefined : hint,
  className: css.input,
  placeholder: hint,
  id,
  value,
  onValue,
  disabled,
})

/** The digits of a mobile number, without a country code, however it was written. */
function phoneDigits(text: string) {
  const digits = text.replace(/\D/g, '')
  return digits.length > 11 ? digits.replace(/^(00)?86/, '') : digits
}

/** An account's name as it is; one that is a mobile number becomes its plain digits. */
function accountName(text: string) {
  const number = /^\s*(?:(?:\+|00)86[\s-]*)?(1\d\d)[\s-]*(\d{4})[\s-]*(\d{4})\s*$/.exec(text)
  return number ? number.slice(1).join('') : text
}

export const LoginAuthPhoneField = (field: Omit<Field, 'hint'> & { hint?: string }) => (
  <TextField
    {...named({ hint: '请输入手机号', ...field })}
    accept={phoneDigits}
    limit={11}
    type="tel"
    inputMode="numeric"
    autoComplete="tel"
  />
)

export const LoginAuthAccountField = (field: Omit<Field, 'hint'>) => (
  <TextField
    {...named({ hint: '请输入账号或手机号', ...field })}
    accept={accountName}
    autoComplete="username"
    autoCapitalize="none"
    autoCorrect="off"
    spellCheck={false}
    enterKeyHint="next"
    onEnter={focusNext}
  />
)

interface CodeField extends Omit<Field, 'hint'> {
  /** Some codes have a point in them. */
  decimal?: boolean
  longest?: number
}

export const LoginAuthCodeField = ({ decimal, longest, ...field }: CodeField) => (
  <TextField
    {...named({ hint: '请输入验证码', ...field })}
    accept={(text) => text.replace(decimal ? /[^\d.]/g : /\D/g, '')}
    limit={longest}
    inputMode={decimal ? 'decimal' : 'numeric'}
    autoComplete="one-time-code"
  />
)

interface PasswordField extends Field {
  autoComplete: 'new-password' | 'current-password'
  longest?: number
  /** What the keyboard's action key does; without it, the key leads to the next field. */
  onDone?: () => void
}

/** Shows dots until the eye is tapped. */
export function LoginAuthPasswordField({ autoComplete, longest, onDone, ...field }: PasswordField) {
  const input = useRef<TextElement>(null)
  const [shown, setShown] = useState(false)

  const toggle = () => {
    const { selectionStart, selectionEnd } = input.current!
    setShown(!shown)
    requestAnimationFrame(() => {
      input.current?.focus()
      input.current?.setSelectionRange(selectionStart, selectionEnd)
    })
  }

  return (
    <>
      <TextField
        {...named(field)}
        ref={input}
        limit={longest}
        type={shown ? 'text' : 'password'}
        autoComplete={autoComplete}
        autoCapitalize="none"
        autoCorrect="off"
        spellCheck={false}
        enterKeyHint={onDone ? 'done' : 'next'}
        onEnter={onDone ? () => onDone() : focusNext}
      />
      <button
        type="button"
        className={css.eye}
        aria-label={shown ? '隐藏密码' : '显示密码'}
        disabled={field.disabled}
        onMouseDown={keepFocus}
        onClick={toggle}
      >
        <svg viewBox="0 0 20 20" aria-hidden="true">
          <path d="M1.8 10S4.8 4.6 10 4.6 18.2 10 18.2 10 15.2 15.4 10 15.4 1.8 10 1.8 10Z" />
          <circle cx="10" cy="10" r="2.4" />
          {!shown && <path d="M3.5 16.5 16.5 3.5" />}
        </svg>
      </button>
    </>
  )
}

function focusNext(field: TextElement) {
  const fields: TextElement[] = [...(field.form?.querySelectorAll('input') ?? [])]
  fields[fields.indexOf(field) + 1]?.focus()
}

interface LabeledField {
  label: string
  /** The id of the field. */
  id: string
  error?: string
  children: ReactNode
}

export const LoginAuthLabeledField = ({ label, id, error, children }: LabeledField) => (
  <div className={css.labeled}>
    <label className={css.label} htmlFor={id}>
      {label}
    </label>
    <div className={css.row}>{children}</div>
    <ErrorLine>{error}</ErrorLine>
  </div>
)

const reveal = (line: HTMLElement | null) => line?.scrollIntoView({ block: 'nearest' })

/** Says in red what is wrong, and comes into view to do so. */
export const ErrorLine = ({ children }: { children?: string }) =>
  children ? (
    <p ref={reveal} className={css.error} role="alert">
      {children}
    </p>
  ) : null
