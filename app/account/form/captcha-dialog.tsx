/*
 * Puts a captcha form in a modal overlay and gives the caller one boolean. A CaptchaCheck holds
 * the state of one opening, and the dialog observes it, so both buttons, the error line and the
 * picture follow its fields. A submit that ends without an error closes the overlay with true; one
 * that ends with an error leaves it open for another try. SmsCodeEntry.ask waits for this answer
 * and requests its code a second time only after true.
 */
import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { TextField } from '../../ui/text-field/text-field.tsx'
import { AuthRepository } from '../auth-repository.ts'
import css from './captcha-dialog.module.css'

/** Lets the user read a captcha; true only when the check passed. */
export const askForCaptcha = async () => {
  const barrier = { color: '#0000008a', dismissible: true }
  const passed = await QvNavigator.overlay<boolean>(
    (close) => <LoginCaptchaDialog onPassed={() => close(true)} />,
    { duration: 150, barrier },
  )
  // The barrier can be dismissed, so the overlay may also end without close(true). The strict
  // comparison turns every such end into false, and the caller then stops asking for a code.
  return passed === true
}

class CaptchaCheck {
  /**
   * Starts with the captcha the repository already holds, so opening the dialog doesn't ask for a
   * fresh one; renew does that.
   */
  picture = AuthRepository.currentCaptcha ?? ''
  typed = ''
  verifying = false
  error?: string

  constructor() {
    makeAutoObservable(this)
  }

  renew() {
    this.picture = AuthRepository.refreshCaptcha()
  }

  async submit(onPassed: () => void) {
    // A second submit during the wait is dropped, so one check can't call onPassed twice.
    if (this.verifying) return
    this.verifying = true
    this.error = undefined
    this.error = await AuthRepository.verifyCaptcha()
    this.verifying = false
    // No error text means passed. With one, onPassed isn't called and the text shows under the
    // field until the next submit clears it.
    if (!this.error) onPassed()
  }
}

const LoginCaptchaDialog = observer(function LoginCaptchaDialog({ onPassed }: { onPassed: () => void }) {
  // The initializer runs once per opening, so typed text and error survive redraws and a reopened
  // dialog starts afresh.
  const [check] = useState(() => new CaptchaCheck())
  return (
    <form
      className={css.dialog}
      role="dialog"
      aria-modal="true"
      aria-label="安全验证"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault()
        void check.submit(onPassed)
      }}
    >
      <h2 className={css.title}>安全验证</h2>
      <label className={css.label} htmlFor="captcha">
        安全码
      </label>
      <div className={css.row}>
        <Picture text={check.picture} />
        <TextField
          id="captcha"
          className={css.input}
          value={check.typed}
          accept={(text) => text.replace(/[^a-z\d]/gi, '')}
          limit={4}
          onValue={(text) => (check.typed = text)}
          placeholder="请输入安全码"
          autoCapitalize="characters"
          autoComplete="off"
          autoFocus
        />
      </div>
      <button type="button" className={css.renew} disabled={check.verifying} onClick={() => check.renew()}>
        看不清？换一张
      </button>
      {check.error && (
        <p className={css.error} role="alert">
          {check.error}
        </p>
      )}
      <button className={css.submit} disabled={check.verifying} aria-busy={check.verifying}>
        {check.verifying ? <ProgressRing size={18} /> : '验证并发送短信'}
      </button>
    </form>
  )
})

function Picture({ text }: { text: string }) {
  return (
    <svg className={css.picture} viewBox="0 0 112 40" role="img" aria-label="安全码图片">
      <path d="M8 28 104 12" />
      <text x="56" y="20" dx="1.5">
        {text}
      </text>
    </svg>
  )
}
