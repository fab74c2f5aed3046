/*
 * Draws one button from the state of a SmsCodeEntry, which does the asking and counting. Sending
 * goes before the countdown, and a remaining time of 0 brings back the invitation to ask.
 */
import { observer } from 'mobx-react-lite'
import css from './sms-code-button.module.css'
import type { SmsCodeEntry } from './sms-code-entry.ts'

/** Asks for a code and counts down until the next one. */
export const QvSmsCodeButton = observer(function QvSmsCodeButton(props: {
  entry: SmsCodeEntry
  enabled?: boolean
}) {
  const { entry, enabled = true } = props
  return (
    <button
      type="button"
      className={css.button}
      disabled={!enabled || !entry.canAsk}
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => entry.ask()}
    >
      {entry.sending ? '发送中' : entry.remaining ? `${entry.remaining}秒后重新获取` : '获取验证码'}
    </button>
  )
})
