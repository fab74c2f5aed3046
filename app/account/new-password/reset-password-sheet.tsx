import { observer } from 'mobx-react-lite'
import { QvToast } from '../../core/screen/toast.ts'
import {
  passwordsDiffer,
  validPassword,
  validPhone,
  validSmsCode,
  wrongPassword,
  wrongPhone,
} from '../account-rules.ts'
import { AuthRepository } from '../auth-repository.ts'
import { ErrorLine } from '../form/auth-fields.tsx'
import { LoginAuthSubmitButton } from '../form/submit-button.tsx'
import { useForm } from '../form/use-form.ts'
import { showLoginAuthSheet } from './auth-sheet.tsx'
import { NewPasswordFields } from './new-password-fields.tsx'
import { NewPasswordForm, type Fault } from './new-password-form.ts'

/** Gives an account a new password; answers its phone number. */
export const showLoginResetPasswordSheet = (phone: string) =>
  showLoginAuthSheet<string>({
    title: '找回密码',
    heightFactor: 0.68,
    children: <ResetPasswordForm phone={phone} />,
  })

function findFault({ sms, password, confirmation }: NewPasswordForm): Fault | undefined {
  if (!validPhone(sms.phone)) return ['phone', wrongPhone]
  if (!validSmsCode(sms.code)) return ['code', '请输入6位验证码']
  if (!validPassword(password)) return ['password', wrongPassword]
  return confirmation === password ? undefined : ['confirmation', passwordsDiffer]
}

const ResetPasswordForm = observer(function ResetPasswordForm({ phone }: { phone: string }) {
  const form = useForm(
    (close) =>
      new NewPasswordForm({
        purpose: 'resetPassword',
        phone,
        findFault,
        send: ({ sms: { phone, code }, password }) =>
          AuthRepository.modifyPassword({ phone, code, password }),
        onDone(phone) {
          QvToast.show('密码已重置，请使用新密码登录')
          close(phone)
        },
      }),
  )
  return (
    <>
      <NewPasswordFields form={form} password="新密码" onDone={() => form.submit()} />
      <ErrorLine>{form.errors.form}</ErrorLine>
      <LoginAuthSubmitButton
        label="重置密码"
        enabled={form.complete}
        loading={form.submitting}
        onClick={() => form.submit()}
      />
    </>
  )
})
