import type { ReactNode } from 'react'
import { openAgreement, type AgreementTitle } from '../../ui/modals/privacy-dialog.tsx'
import css from './consent.module.css'

interface Props {
  agreed: boolean
  onChange: (agreed: boolean) => void
  disabled?: boolean
  children: ReactNode
}

/** A tick box with the sentence to which it agrees; a tap on either ticks. */
export const Consent = ({ agreed, onChange, disabled, children }: Props) => (
  <label className={css.consent}>
    <input
      type="checkbox"
      checked={agreed}
      disabled={disabled}
      onChange={(event) => onChange(event.currentTarget.checked)}
    />
    <span className={css.box} aria-hidden="true">
      <svg viewBox="0 0 12 12">
        <path d="m2.5 6.2 2.4 2.4 4.6-5" />
      </svg>
    </span>
    <span>{children}</span>
  </label>
)

/** The two agreements as links that open their pages. */
export const AgreementLinks = () => (
  <>
    <Agreement title="用户协议" />和
    <Agreement title="隐私政策" />
  </>
)

const Agreement = ({ title }: { title: AgreementTitle }) => (
  <button type="button" className={css.link} onClick={() => openAgreement(title)}>
    《{title}》
  </button>
)
