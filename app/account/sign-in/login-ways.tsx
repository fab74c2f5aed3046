/*
 * Offers the ways around the current sign-in fields: registering, finding a password, one-tap
 * login and switching the mode. Each part works on the form that the page hands in, so values and
 * progress stay in one place. Registering ends in a completed login, while a found password only
 * leads back to the password fields.
 */
import { observer } from 'mobx-react-lite'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { showLoginRegisterSheet } from '../new-password/register-sheet.tsx'
import { showLoginResetPasswordSheet } from '../new-password/reset-password-sheet.tsx'
import type { LoginForm } from './login-form.ts'
import css from './login-page.module.css'

interface Props {
  form: LoginForm
}

/** For those without an account, or without its password. */
export const AccountLinks = observer(function AccountLinks({ form }: Props) {
  // A sheet that hands back no phone changes nothing. Otherwise the login is completed at once,
  // marked as that of a new account.
  const register = async () => {
    const phone = await showLoginRegisterSheet(form.knownPhone)
    if (phone) await form.completeLogin({ isNewAccount: true })
  }
  // A changed password doesn't sign the user in; it opens the password mode with that phone.
  const findPassword = async () => {
    const phone = await showLoginResetPasswordSheet(form.knownPhone)
    if (phone) form.showPassword(phone)
  }
  return (
    <div className={css.links}>
      <button type="button" disabled={form.submitting} onClick={register}>
        注册账号
      </button>
      <button type="button" disabled={form.submitting} onClick={findPassword}>
        找回密码？
      </button>
    </div>
  )
})

/**
 * The aria-label keeps the button's name while the ring stands in for its text.
 */
export const OneTapEntry = observer(function OneTapEntry({ form }: Props) {
  return (
    <button
      type="button"
      className={css.oneTap}
      disabled={form.oneTapRunning || form.submitting}
      aria-label="本机号码一键登录"
      onClick={() => form.loginWithOneTap()}
    >
      {form.oneTapRunning ? (
        <ProgressRing size={18} />
      ) : (
        <>
          <svg viewBox="0 0 18 18" aria-hidden="true">
            <rect x="4.5" y="1.5" width="9" height="15" rx="2" />
            <path d="M8 14h2" />
          </svg>
          本机号码一键登录
        </>
      )}
    </button>
  )
})

export const OtherMode = observer(function OtherMode({ form }: Props) {
  // Describes the mode that isn't shown. The click hands its event to show, and the arrow
  // functions drop it, so showPassword isn't given an event as its phone.
  const other =
    form.mode === 'sms'
      ? { image: 'login_lock', name: '账号密码', show: () => form.showPassword() }
      : { image: 'login_sms', name: '短信登录', show: () => form.showSms() }
  return (
    <div className={css.others}>
      <p>其他方式登录</p>
      <button type="button" className={css.mode} onClick={other.show}>
        <img src={`/assets/mine/${other.image}.png`} alt="" />
        {other.name}
      </button>
    </div>
  )
})
