/*
 * Shows the phone and code fields of the SMS sign-in. Both read from the form's sms entry but
 * write through form.type, and each row shows its own error. The code button gets the whole entry,
 * not just the phone.
 */
import { observer } from 'mobx-react-lite'
import { LoginAuthCodeField, LoginAuthPhoneField } from '../form/auth-fields.tsx'
import { FormRow } from '../form/form-page.tsx'
import { QvSmsCodeButton } from '../form/sms-code-button.tsx'
import type { LoginForm } from './login-form.ts'

/** Sign-in with a phone number and the code that is sent to it. */
export const SmsFields = observer(function SmsFields({ form }: { form: LoginForm }) {
  const { sms, errors } = form
  return (
    <>
      <FormRow error={errors.phone}>
        <LoginAuthPhoneField
          hint="请输入手机号码"
          value={sms.phone}
          onValue={(phone) => form.type({ phone })}
        />
        <QvSmsCodeButton entry={sms} />
      </FormRow>
      <FormRow error={errors.code}>
        <LoginAuthCodeField decimal longest={6} value={sms.code} onValue={(code) => form.type({ code })} />
      </FormRow>
    </>
  )
})
