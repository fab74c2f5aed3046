import { observer } from 'mobx-react-lite'
import {
  LoginAuthCodeField,
  LoginAuthLabeledField,
  LoginAuthPasswordField,
  LoginAuthPhoneField,
} from '../form/auth-fields.tsx'
import { QvSmsCodeButton } from '../form/sms-code-button.tsx'
import type { NewPasswordForm } from './new-password-form.ts'

interface Props {
  form: NewPasswordForm
  /** How the sheet calls the password. */
  password: '密码' | '新密码'
  onDone: () => void
}

/** The four fields of the registration and of the forgotten password. */
export const NewPasswordFields = observer(function NewPasswordFields({ form, password, onDone }: Props) {
  const { sms, errors, submitting: disabled } = form
  return (
    <>
      <LoginAuthLabeledField label="手机号" id="new-phone" error={errors.phone}>
        <LoginAuthPhoneField
          id="new-phone"
          value={sms.phone}
          onValue={(phone) => form.type({ phone })}
          disabled={disabled}
        />
      </LoginAuthLabeledField>
      <LoginAuthLabeledField label="短信验证码" id="new-code" error={errors.code}>
        <LoginAuthCodeField
          id="new-code"
          value={sms.code}
          onValue={(code) => form.type({ code })}
          disabled={disabled}
        />
        <QvSmsCodeButton entry={sms} enabled={!disabled} />
      </LoginAuthLabeledField>
      <LoginAuthLabeledField label={`设置${password}`} id="new-password" error={errors.password}>
        <LoginAuthPasswordField
          id="new-password"
          hint={`请输入${password}`}
          autoComplete="new-password"
          longest={20}
          value={form.password}
          onValue={(password) => form.type({ password })}
          disabled={disabled}
        />
      </LoginAuthLabeledField>
      <LoginAuthLabeledField label={`确认${password}`} id="new-again" error={errors.confirmation}>
        <LoginAuthPasswordField
          id="new-again"
          hint={`请再次输入${password}`}
          autoComplete="new-password"
          longest={20}
          value={form.confirmation}
          onValue={(confirmation) => form.type({ confirmation })}
          onDone={onDone}
          disabled={disabled}
        />
      </LoginAuthLabeledField>
    </>
  )
})
