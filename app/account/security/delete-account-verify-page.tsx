import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useBackGuard } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { MineRepository } from '../mine-repository.ts'
import { validPhone } from '../account-rules.ts'
import { AuthRepository } from '../auth-repository.ts'
import { ErrorLine, LoginAuthCodeField } from '../form/auth-fields.tsx'
import { BoundPhone } from '../form/bound-phone.tsx'
import { QvSmsCodeButton } from '../form/sms-code-button.tsx'
import { SmsCodeEntry } from '../form/sms-code-entry.ts'
import { LoginAuthSubmitButton } from '../form/submit-button.tsx'
import { useForm } from '../form/use-form.ts'
import { useClosingWithUser } from '../whose-page.ts'
import { AccountPage } from './account-page.tsx'
import css from './delete-account-page.module.css'

const meTab = 4

class AccountDeletion {
  readonly sms = new SmsCodeEntry({
    mayAsk: () => {
      this.error = undefined
      return !this.submitting
    },
    onError: (text) => (this.error = text),
  })
  submitting = false
  deleted = false
  error?: string
  #closed = false

  constructor() {
    const phone = MineRepository.cachedUserField('umobileNo') ?? ''
    if (validPhone(phone)) this.sms.setPhone(phone)
    makeAutoObservable(this)
  }

  get complete() {
    return this.sms.phone !== '' && this.sms.code !== '' && !this.submitting
  }

  type(code: string) {
    this.sms.code = code
    this.error = undefined
  }

  async submit() {
    if (!this.complete) return
    this.submitting = true
    this.error = undefined
    const { phone, code } = this.sms
    const error = await AuthRepository.dropUserInfo({ phone, code })
    if (error) {
      this.submitting = false
      this.error = error
      return
    }
    this.deleted = true
    // The account is gone, so its session goes too, whether anybody still looks at this page or not.
    await AuthRepository.clearLocalSession('账号注销')
    if (this.#closed) return
    QvToast.show('账号已注销')
    QvNavigator.switchTab(meTab)
  }

  onClose() {
    this.#closed = true
    this.sms.close()
  }
}

/** Deletes the account once its owner has proved the phone number. */
export const DeleteAccountVerifyPage = observer(function DeleteAccountVerifyPage() {
  const deletion = useForm(() => new AccountDeletion())
  const { sms, submitting, error, complete } = deletion
  const enabled = sms.phone !== '' && !submitting
  useBackGuard(() => submitting)
  useClosingWithUser(() => deletion.deleted)

  return (
    <AccountPage title="验证身份">
      <p className={css.intro}>为确认是本人操作，请使用绑定手机号获取验证码后完成注销。</p>
      <form className={css.card} onSubmit={(event) => event.preventDefault()}>
        <div className={css.row}>
          <span className={css.name}>手机号</span>
          <BoundPhone phone={sms.phone} />
        </div>
        <div className={css.row}>
          <LoginAuthCodeField
            decimal
            value={sms.code}
            onValue={(code) => deletion.type(code)}
            disabled={!enabled}
          />
          <QvSmsCodeButton entry={sms} enabled={enabled} />
        </div>
      </form>
      <ErrorLine>{error}</ErrorLine>
      <div className={css.confirm}>
        <LoginAuthSubmitButton
          label="确认注销"
          danger
          enabled={complete}
          loading={submitting}
          onClick={() => deletion.submit()}
        />
      </div>
    </AccountPage>
  )
})
