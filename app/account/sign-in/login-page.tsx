/*
 * Renders the sign-in page around a single form object, which holds the mode, the typed values,
 * the errors and the running submission. The mode picks SMS or password fields, while consent, the
 * login button and the other ways in are shared by both. The parts write through the form's
 * methods and, as observers, render again when what they read from it changes.
 */
import { observer } from 'mobx-react-lite'
import { useBackGuard } from '../../core/navigator/navigator-view.tsx'
import { Keyboard } from '../../phone/keyboard.ts'
import { ErrorLine } from '../form/auth-fields.tsx'
import { AgreementLinks, Consent } from '../form/consent.tsx'
import { FormPage } from '../form/form-page.tsx'
import { LoginAuthSubmitButton } from '../form/submit-button.tsx'
import { useForm } from '../form/use-form.ts'
import { LoginForm } from './login-form.ts'
import css from './login-page.module.css'
import { AccountLinks, OneTapEntry, OtherMode } from './login-ways.tsx'
import { PasswordFields } from './password-fields.tsx'
import { SmsFields } from './sms-fields.tsx'

/** Signs the user in; hands back whether that worked. */
export const LoginPage = observer(function LoginPage() {
  const form = useForm((close) => new LoginForm(close))
  const inSms = form.mode === 'sms'

  // Back undoes one step at a time: an open keyboard goes first, then the password mode gives way
  // to SMS, and only from SMS is the sign-in cancelled.
  useBackGuard(() => {
    if (Keyboard.height) Keyboard.hide()
    else if (inSms) form.cancel()
    else form.showSms()
    return true
  })

  // A new passwordRound changes the key, so React mounts the password fields afresh and drops any
  // state inside them.
  return (
    <FormPage
      title={inSms ? '短信登录注册' : '账号密码登录'}
      close="关闭"
      onClose={() => form.cancel()}
      footer={<OtherMode form={form} />}
    >
      {inSms ? <SmsFields form={form} /> : <PasswordFields form={form} key={form.passwordRound} />}
      <Consent agreed={form.agreed} onChange={(agreed) => form.agree(agreed)}>
        阅读并同意
        <AgreementLinks />
      </Consent>
      <ErrorLine>{form.errors.agreement}</ErrorLine>
      <div className={css.login}>
        <LoginAuthSubmitButton
          label="登录"
          enabled={form.canLogIn}
          loading={form.submitting}
          onClick={() => form.submit()}
        />
      </div>
      <AccountLinks form={form} />
      <OneTapEntry form={form} />
    </FormPage>
  )
})
