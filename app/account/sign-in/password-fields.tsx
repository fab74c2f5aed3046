/*
 * Shows the account and password fields of the sign-in, with a way to reset a forgotten password.
 * Typing goes to the form, and finishing the password field calls the same submit as the page's
 * login button. A successful reset returns to these fields through showPassword.
 */
import { observer } from 'mobx-react-lite'
import { validPhone } from '../account-rules.ts'
import { ErrorLine, LoginAuthAccountField, LoginAuthPasswordField } from '../form/auth-fields.tsx'
import { FormRow } from '../form/form-page.tsx'
import { openResetPassword } from '../new-password/open-reset-password.ts'
import type { LoginForm } from './login-form.ts'
import css from './login-page.module.css'

/** Sign-in with an account and its password. */
export const PasswordFields = observer(function PasswordFields({ form }: { form: LoginForm }) {
  const reset = async () => {
    const account = form.account.trim()
    // An account that is no valid phone can't start the reset, so the phone the form already knows
    // is passed instead.
    const phone = validPhone(account) ? account : form.knownPhone
    const changed = await openResetPassword({ phone })
    // Without a result, what was typed stays as it is.
    if (changed) form.showPassword(changed)
  }
  return (
    <>
      <FormRow>
        <LoginAuthAccountField value={form.account} onValue={(account) => form.type({ account })} />
      </FormRow>
      <FormRow>
        <LoginAuthPasswordField
          hint="请输入密码"
          autoComplete="current-password"
          value={form.password}
          onValue={(password) => form.type({ password })}
          onDone={() => form.submit()}
        />
      </FormRow>
      <button type="button" className={css.forgotten} disabled={form.submitting} onClick={reset}>
        忘记密码？
      </button>
      <ErrorLine>{form.errors.password}</ErrorLine>
    </>
  )
})
