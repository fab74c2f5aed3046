import { makeAutoObservable } from 'mobx'
import { now } from '../../core/formats/now.ts'
import { validPhone } from '../account-rules.ts'
import { AuthRepository } from '../auth-repository.ts'
import { askForCaptcha } from './captcha-dialog.tsx'
import { SmsCodeCooldown, type SmsCodePurpose } from './sms-code-cooldown.ts'

interface Form {
  /** Forms of one purpose share the waiting time; without one it is this form's own. */
  purpose?: SmsCodePurpose
  /** The form's last word before a code is asked for; it shows by itself what is missing. */
  mayAsk: () => boolean
  /** Shows why no code came. */
  onError: (text: string) => void
}

/** A phone number and the code that was sent to it, as a form takes them. */
export class SmsCodeEntry {
  phone = ''
  code = ''
  sending = false
  private deadline = 0
  #sentTo = ''
  #closed = false
  readonly #form: Form

  constructor(form: Form) {
    this.#form = form
    makeAutoObservable(this)
  }

  /** Whole seconds until the next code may be asked for. */
  get remaining() {
    const isOver = Date.now() >= this.deadline
    return isOver ? 0 : Math.max(Math.ceil((this.deadline - +now('second')) / 1000) - 1, 0)
  }

  get canAsk() {
    return validPhone(this.phone) && !this.remaining && !this.sending
  }

  /** A code belongs to the number that received it and goes with it. */
  setPhone(phone: string) {
    if (phone === this.phone) return
    this.phone = phone
    if (this.#sentTo) this.code = ''
    const { purpose } = this.#form
    const deadline = purpose ? SmsCodeCooldown.until(purpose, phone) : 0
    // The code may have been asked for before the form was closed and opened again.
    this.#sentTo = deadline ? phone : ''
    this.deadline = deadline
  }

  async ask() {
    if (!this.canAsk || !this.#form.mayAsk()) return
    const { phone } = this
    let answer = await this.#request(phone)
    if (answer.needsCaptcha && !this.#closed) {
      if (!(await askForCaptcha()) || this.#closed) return
      answer = await this.#request(phone)
    }
    if (this.#closed) return
    if (answer.error || !answer.retryAfterSeconds) {
      this.#form.onError(answer.error ?? '验证码获取失败，请重试')
    } else if (phone === this.phone) {
      this.#sent(answer.retryAfterSeconds)
    }
  }

  close() {
    this.#closed = true
    this.code = ''
  }

  async #request(phone: string) {
    this.sending = true
    const answer = await AuthRepository.sendCode(phone)
    this.sending = false
    return answer
  }

  #sent(seconds: number) {
    const { purpose } = this.#form
    const deadline = Date.now() + seconds * 1000
    if (purpose) SmsCodeCooldown.markSent(purpose, this.phone, deadline)
    this.#sentTo = this.phone
    this.deadline = deadline
  }
}
