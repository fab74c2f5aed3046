import { observer } from 'mobx-react-lite'
import { useArguments, useBackGuard, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { passwordsDiffer, validPassword, validPhone, wrongPassword, wrongPhone } from '../account-rules.ts'
import { AuthRepository } from '../auth-repository.ts'
import {
  ErrorLine,
  LoginAuthCodeField,
  LoginAuthPasswordField,
  LoginAuthPhoneField,
} from '../form/auth-fields.tsx'
import { BoundPhone } from '../form/bound-phone.tsx'
import { FormPage, FormRow } from '../form/form-page.tsx'
import { QvSmsCodeButton } from '../form/sms-code-button.tsx'
import { LoginAuthSubmitButton } from '../form/submit-button.tsx'
import { useForm } from '../form/use-form.ts'
import { useClosingWithUser } from '../whose-page.ts'
import css from '../sign-in/login-page.module.css'
import { NewPasswordForm, type Fault } from './new-password-form.ts'
import type { ResetPasswordArguments } from './open-reset-password.ts'

/** Sets a new password and hands back the phone number. Who is signed in can't change the number. */
export const ResetPasswordPage = observer(function ResetPasswordPage() {
  const {
    title = '重置密码',
    phone = '',
    phoneLocked: locked = false,
  } = useArguments<ResetPasswordArguments>()

  const form = useForm(
    (close) =>
      new NewPasswordForm({
        phone: validPhone(phone) ? phone : '',
        findFault: (form) => findFault(form, locked),
        send: ({ sms: { phone, code }, password }) =>
          AuthRepository.modifyPassword({ phone, code, password }),
        onDone(phone) {
          QvToast.show('密码重置成功')
          close(phone)
        },
      }),
  )
  const { sms, submitting } = form
  const layer = useLayer()
  const back = () => void (submitting || QvNavigator.close(layer))

  useClosingWithUser(() => !locked)
  useBackGuard(() => {
    if (Keyboard.height) Keyboard.hide()
    else back()
    return true
  })

  const passwordField = { autoComplete: 'new-password', longest: 20, disabled: submitting } as const
  return (
    <FormPage title={title} close="返回" onClose={back} closeDisabled={submitting}>
      <FormRow>
        {locked ? (
          <BoundPhone phone={sms.phone} />
        ) : (
          <LoginAuthPhoneField
            hint="请输入手机号码"
            value={sms.phone}
            onValue={(phone) => form.type({ phone })}
            disabled={submitting}
          />
        )}
        <QvSmsCodeButton entry={sms} enabled={!submitting} />
      </FormRow>
      <FormRow>
        <LoginAuthCodeField
          decimal
          value={sms.code}
          onValue={(code) => form.type({ code })}
          disabled={submitting}
        />
      </FormRow>
      <FormRow>
        <LoginAuthPasswordField
          {...passwordField}
          hint="请输入新密码"
          value={form.password}
          onValue={(password) => form.type({ password })}
        />
      </FormRow>
      <FormRow>
        <LoginAuthPasswordField
          {...passwordField}
          hint="请再次输入新密码"
          value={form.confirmation}
          onValue={(confirmation) => form.type({ confirmation })}
          onDone={() => form.submit()}
        />
      </FormRow>
      <ErrorLine>{Object.values(form.errors)[0]}</ErrorLine>
      <div className={css.login}>
        <LoginAuthSubmitButton
          label="提交"
          enabled={form.complete}
          loading={submitting}
          onClick={() => form.submit()}
        />
      </div>
    </FormPage>
  )
})

function findFault({ sms, password, confirmation }: NewPasswordForm, locked: boolean): Fault | undefined {
  if (!validPhone(sms.phone)) {
    return ['phone', locked ? '未获取到绑定手机号，请重新登录后再试' : wrongPhone]
  }
  if (!sms.code) return ['code', '请输入验证码']
  if (!validPassword(password)) return ['password', wrongPassword]
  return confirmation === password ? undefined : ['confirmation', passwordsDiffer]
}
