import { observer } from 'mobx-react-lite'
import { QvToast } from '../../core/screen/toast.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import {
  consentMissing,
  passwordsDiffer,
  validPassword,
  validPhone,
  wrongPassword,
  wrongPhone,
} from '../account-rules.ts'
import { AuthRepository } from '../auth-repository.ts'
import { ErrorLine } from '../form/auth-fields.tsx'
import { AgreementLinks, Consent } from '../form/consent.tsx'
import { LoginAuthSubmitButton } from '../form/submit-button.tsx'
import { useForm } from '../form/use-form.ts'
import { showLoginAuthSheet } from './auth-sheet.tsx'
import { NewPasswordFields } from './new-password-fields.tsx'
import { NewPasswordForm, type Fault } from './new-password-form.ts'

/** Creates an account and signs it in; answers its phone number. */
export const showLoginRegisterSheet = (phone: string) =>
  showLoginAuthSheet<string>({
    title: '注册账号',
    heightFactor: 0.78,
    children: <RegisterForm phone={phone} />,
  })

function findFault({ sms, password, confirmation, agreed }: NewPasswordForm): Fault | undefined {
  if (!validPhone(sms.phone)) return ['phone', wrongPhone]
  if (!sms.code) return ['code', '请输入验证码']
  if (!validPassword(password)) return ['password', wrongPassword]
  if (!confirmation) return ['confirmation', '请再次输入密码']
  if (confirmation !== password) return ['confirmation', passwordsDiffer]
  return agreed ? undefined : ['consent', consentMissing]
}

const RegisterForm = observer(function RegisterForm({ phone }: { phone: string }) {
  const form = useForm(
    (close) =>
      new NewPasswordForm({
        purpose: 'register',
        phone,
        findFault,
        async send({ sms: { phone, code }, password, agreed }, cancelToken) {
          return (await AuthRepository.register({ phone, code, password, agreed, cancelToken })).error
        },
        onDone: close,
      }),
  )
  const submit = async () => {
    Keyboard.hide()
    QvToast.show((await form.submit()) ?? '')
  }
  return (
    <>
      <NewPasswordFields form={form} password="密码" onDone={submit} />
      <Consent agreed={form.agreed} onChange={(agreed) => form.agree(agreed)} disabled={form.submitting}>
        我已阅读并同意
        <AgreementLinks />
      </Consent>
      <ErrorLine>{form.errors.consent}</ErrorLine>
      <ErrorLine>{form.errors.form}</ErrorLine>
      <LoginAuthSubmitButton label="注册" enabled loading={form.submitting} onClick={submit} />
    </>
  )
})
