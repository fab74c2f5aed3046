/*
 * Wraps a native button whose passed-on props come first, so a caller may change the type, while
 * class, disabled and aria-label are set here. The label still names the button while the ring
 * replaces it.
 */
import type { ComponentProps } from 'react'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import css from './submit-button.module.css'

interface Props extends ComponentProps<'button'> {
  label: string
  enabled: boolean
  loading?: boolean
  /** For what can't be undone. */
  danger?: boolean
}

export const LoginAuthSubmitButton = ({ label, enabled, loading, danger, ...button }: Props) => (
  <button
    type="button"
    {...button}
    className={`${css.button} ${danger ? css.danger : ''}`}
    disabled={!enabled || loading}
    aria-busy={loading}
    aria-label={label}
  >
    {loading ? <ProgressRing size={18} /> : label}
  </button>
)
