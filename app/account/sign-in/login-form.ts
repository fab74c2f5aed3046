import { makeAutoObservable } from 'mobx'
import { QvScore } from '../../core/server/score.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { MineController } from '../mine-controller.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { consentMissing, validPhone } from '../account-rules.ts'
import { AuthRepository } from '../auth-repository.ts'
import { SmsCodeEntry } from '../form/sms-code-entry.ts'
import { LoginSessionVerify } from '../login-session-verify.ts'
import { JverifyAuth } from '../one-tap/jverify-auth.ts'
import { showOneTapFailure } from '../one-tap/one-tap-failure.tsx'

export type LoginMode = 'sms' | 'password'
type Place = 'phone' | 'code' | 'password' | 'agreement'

/** What the user fills in to sign in, and each way from there to a session. */
export class LoginForm {
  mode: LoginMode = 'sms'
  readonly sms = new SmsCodeEntry({
    purpose: 'login',
    mayAsk: () => {
      if (!this.#isAgreed()) return false
      this.errors.phone = undefined
      return true
    },
    onError: (text) => (this.errors.phone = text),
  })
  account = ''
  password = ''
  agreed = false
  submitting = false
  oneTapRunning = false
  errors: Partial<Record<Place, string>> = {}
  /** Grows when the password starts over, so that it is hidden again. */
  passwordRound = 0
  readonly #close: (signedIn: boolean) => void
  #left = new AbortController()

  /** `close` leaves the page and tells whether a user is signed in now. */
  constructor(close: (signedIn: boolean) => void) {
    this.#close = close
    makeAutoObservable(this)
  }

  get canLogIn() {
    if (this.submitting) return false
    if (this.mode === 'password') return this.account.trim() !== '' && this.password !== ''
    return validPhone(this.sms.phone) && this.sms.code !== '' && this.agreed
  }

  /** A number that the user has typed anywhere, for the forms that open from here. */
  get knownPhone() {
    return [this.sms.phone, this.account.trim()].find(validPhone) ?? ''
  }

  type(fields: { phone?: string; code?: string; account?: string; password?: string }) {
    const { phone, code, ...others } = fields
    if (phone !== undefined) this.sms.setPhone(phone)
    if (code !== undefined) this.sms.code = code
    Object.assign(this, others)
    if (validPhone(this.sms.phone)) this.errors.phone = undefined
    if (this.sms.code) this.errors.code = undefined
    if (this.account.trim() && this.password) this.errors.password = undefined
  }

  agree(agreed: boolean) {
    this.agreed = agreed
    if (agreed) this.errors.agreement = undefined
  }

  #isAgreed() {
    const missing = this.mode === 'password' ? consentMissing : '请先阅读并同意协议'
    if (!this.agreed) this.errors.agreement = missing
    return this.agreed
  }

  async submit() {
    if (!this.canLogIn || !this.#isAgreed()) return
    const { agreed, account, password, sms } = this
    const cancelToken = this.#left.signal
    const place = this.mode === 'password' ? 'password' : 'code'
    this.submitting = true
    this.errors[place] = undefined
    const result =
      place === 'password'
        ? await AuthRepository.loginWithPassword({ account, password, agreed, cancelToken })
        : await AuthRepository.login({ phone: sms.phone, code: sms.code, agreed, cancelToken })
    if (!result.error) {
      return this.completeLogin({ isNewAccount: place === 'code' && result.isNewAccount }, place)
    }
    this.submitting = false
    this.errors[place] = result.error
  }

  async loginWithOneTap() {
    if (this.oneTapRunning || this.submitting) return
    Keyboard.hide()
    this.oneTapRunning = true
    const failure = await this.#useOneTap()
    if (failure && !this.#left.signal.aborted) await showOneTapFailure(failure)
    this.oneTapRunning = false
  }

  async #useOneTap() {
    const { loginToken, failureText } = await JverifyAuth.requestLoginToken()
    if (!loginToken) return failureText
    const { error } = await AuthRepository.loginWithJpush(loginToken, this.#left.signal)
    if (!error) await this.completeLogin({ isNewAccount: false })
    return error
  }

  /** The session is stored; the page closes once the user centre knows the user. */
  async completeLogin({ isNewAccount }: { isNewAccount: boolean }, place?: Place) {
    this.submitting = true
    const check = await LoginSessionVerify.verifyAfterMockLogin(MineController.ensure())
    this.submitting = false
    if (!check.ok) {
      const text = check.message ?? '登录未完成'
      if (place) this.errors[place] = text
      QvToast.show(text)
      return
    }
    void QvScore.set(isNewAccount ? '用户注册积分' : '用户登录积分')
    QvToast.show(isNewAccount ? '注册成功' : '登录成功')
    this.#close(true)
  }

  showPassword(account = this.sms.phone) {
    if (validPhone(account)) this.account = account
    this.passwordRound++
    this.password = ''
    this.errors.password = undefined
    this.mode = 'password'
  }

  showSms() {
    if (validPhone(this.account.trim())) this.sms.setPhone(this.account.trim())
    this.password = ''
    this.errors.password = undefined
    this.mode = 'sms'
  }

  /** A session that was stored just before stays, but whoever waits has waited long enough. */
  cancel() {
    this.#close(false)
  }

  onClose() {
    this.#left.abort()
    JverifyAuth.abandon()
    this.sms.close()
    this.password = ''
  }
}
