import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useOwnController } from '../../core/own-controller.ts'
import type { Controller } from '../../core/registry.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { MineRepository } from '../mine-repository.ts'
import { MineUnavailable } from '../mine-unavailable.ts'
import { retrySignedIn } from '../retry-signed-in.ts'
import { AccountPage } from './account-page.tsx'
import { openResetPassword } from '../new-password/open-reset-password.ts'
import css from './account-security-page.module.css'
import { SettingCard, SettingRow } from '../../ui/setting-row.tsx'

class AccountSecurity implements Controller {
  maskedPhone?: string
  loading = true
  error?: string
  #load = new Latest()

  constructor() {
    makeAutoObservable(this)
  }

  onInit() {
    void this.load()
  }

  async load() {
    this.loading = true
    this.error = undefined
    try {
      const answer = await this.#load.run(MineRepository.fetchAccountSecurity())
      if (!answer) return
      this.maskedPhone = answer.maskedPhone
    } catch (error) {
      if (!(error instanceof MineUnavailable)) throw error
      this.maskedPhone = undefined
      this.error = error.message
    }
    this.loading = false
  }

  onClose() {
    this.#load.drop()
  }

  /** Rows answer taps only while the page knows the account. */
  get ready() {
    return this.maskedPhone !== undefined && !this.loading && !this.error
  }
}

const errorTexts: Record<string, string> = { 请先登录: 'Please log in' }

function openPassword() {
  const phone = MineRepository.cachedUserField('umobileNo')
  void openResetPassword({ title: '登录密码', phoneLocked: true, phone })
}

const saysNotYet = (zh: string, en: string) => () => QvToast.show(text(zh, en))

function showsLinkedAccounts() {
  const value = AppRuntimeConfig.raw('show_third_party_binding_list')
  if (typeof value === 'number') return value !== 0
  return ['true', '1', 'yes'].includes(String(value).trim().toLowerCase())
}

/** The bound phone, the password, linked accounts and the way to delete the account. */
export const MineAccountSecurityPage = observer(function MineAccountSecurityPage() {
  const security = useOwnController(() => new AccountSecurity())
  const { maskedPhone, loading, error, ready } = security

  const row = (title: string, act: () => void, value?: string) => (
    <SettingRow title={title} value={value} loading={loading} onTap={() => ready && act()} />
  )

  return (
    <AccountPage title={text('账号与安全', 'Account & Security')}>
      {error && (
        <div className={css.retry} role="alert">
          <span>{text(error, errorTexts[error] ?? error)}</span>
          <button onClick={() => retrySignedIn(() => security.load())}>{text('重试', 'Retry')}</button>
        </div>
      )}
      <SettingCard busy={loading}>
        {row(
          text('绑定手机号', 'Phone Number'),
          saysNotYet('更换手机号即将接入', 'Changing the phone number is not available yet'),
          maskedPhone,
        )}
        {row(text('登录密码', 'Password'), openPassword)}
      </SettingCard>
      <p className={css.note}>
        {text(
          '设置密码后，可使用手机号和密码登录。',
          'After you set a password, you can log in with your phone number and password.',
        )}
      </p>
      {showsLinkedAccounts() && (
        <>
          <h2 className={css.section}>{text('第三方账号', 'Linked Accounts')}</h2>
          <SettingCard>
            {row(
              text('微信', 'WeChat'),
              saysNotYet('微信绑定详情即将接入', 'WeChat link details are not available yet'),
              error ? '' : text('已绑定', 'Linked'),
            )}
            {row(
              'QQ',
              saysNotYet('QQ绑定即将接入', 'QQ linking is not available yet'),
              error ? '' : text('未绑定', 'Not linked'),
            )}
          </SettingCard>
        </>
      )}
      <div className={css.last}>
        <SettingCard>
          {row(text('注销账号', 'Delete Account'), () => void QvNavigator.push('/delete-account'))}
        </SettingCard>
      </div>
      <p className={css.note}>
        {text(
          '注销后将无法使用此账号，请谨慎操作。',
          'Deleting this account means you can no longer use it.',
        )}
      </p>
    </AccountPage>
  )
})
