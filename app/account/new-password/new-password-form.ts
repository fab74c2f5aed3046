import { makeAutoObservable } from 'mobx'
import type { SmsCodePurpose } from '../form/sms-code-cooldown.ts'
import { SmsCodeEntry } from '../form/sms-code-entry.ts'

type Place = 'phone' | 'code' | 'password' | 'confirmation' | 'consent' | 'form'

/** What is wrong, and where the form says so. */
export type Fault = [place: Place, text: string]

interface Task {
  purpose?: SmsCodePurpose
  phone?: string
  /** The first thing that keeps the form from being sent. */
  findFault: (form: NewPasswordForm) => Fault | undefined
  /** Answers what went wrong, if anything did. */
  send: (form: NewPasswordForm, cancelToken: AbortSignal) => Promise<string | undefined>
  onDone: (phone: string) => void
}

/** A new password, typed twice, for the owner of a phone number. */
export class NewPasswordForm {
  readonly sms: SmsCodeEntry
  password = ''
  confirmation = ''
  /** Asked for by the registration only. */
  agreed = false
  submitting = false
  errors: Partial<Record<Place, string>> = {}
  readonly #task: Task
  #left = new AbortController()

  constructor(task: Task) {
    this.#task = task
    this.sms = new SmsCodeEntry({
      purpose: task.purpose,
      mayAsk: () => {
        if (!this.submitting) this.errors = {}
        return !this.submitting
      },
      onError: (text) => (this.errors = { code: text }),
    })
    this.sms.setPhone(task.phone ?? '')
    makeAutoObservable(this)
  }

  get complete() {
    return !this.submitting && !this.#task.findFault(this)
  }

  type(fields: { phone?: string; code?: string; password?: string; confirmation?: string }) {
    const { phone, code, ...others } = fields
    if (phone !== undefined) this.sms.setPhone(phone)
    if (code !== undefined) this.sms.code = code
    Object.assign(this, others)
    this.errors = {}
  }

  agree(agreed: boolean) {
    this.agreed = agreed
    if (agreed) this.errors.consent = undefined
  }

  /** Answers the text that the form shows now, if it could not be sent. */
  async submit(): Promise<string | undefined> {
    if (this.submitting) return undefined
    const fault = this.#task.findFault(this)
    this.errors = fault ? { [fault[0]]: fault[1] } : {}
    if (fault) return fault[1]
    this.submitting = true
    const error = await this.#task.send(this, this.#left.signal)
    if (this.#left.signal.aborted) return undefined
    if (!error) {
      this.#task.onDone(this.sms.phone)
      return undefined
    }
    this.submitting = false
    this.errors = { form: error }
    return error
  }

  onClose() {
    this.#left.abort()
    this.sms.close()
    this.password = this.confirmation = ''
  }
}
