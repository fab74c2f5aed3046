/*
 * Carries one submission from the consent to its receipt: login, sending, and a lookup by key when
 * the outcome is unknown. The page reads canSubmit and submitting to set its buttons. An error
 * while sending ends as a toast here, so the page gets a receipt or nothing.
 */
import { makeAutoObservable } from 'mobx'
import {
  SelvoraApplyOutcomeUnknown,
  SelvoraApplySubmitRepository,
} from '../../../../account/application/submit-repository.ts'
import { LoginGuard } from '../../../../account/login-guard.ts'
import { MineUnavailable } from '../../../../account/mine-unavailable.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { userText } from '../../../../core/server/failures.ts'
import type { SelvoraApplySession } from '../draft/session.ts'

/** The third step: the consent, and one submission however often it is tried. */
export class Confirmation {
  agreed = false
  submitting = false
  #session: SelvoraApplySession
  #key: string

  constructor(session: SelvoraApplySession) {
    this.#session = session
    // Fixed for the life of this object, so each retry sends the same key; a revision goes on with
    // the key of its session.
    this.#key = session.idempotencyKey ?? crypto.randomUUID()
    makeAutoObservable(this)
  }

  get canSubmit() {
    const { ended, draft } = this.#session
    return this.agreed && !this.submitting && !ended && draft.canOpenConfirm
  }

  agree = (agreed: boolean) => void (this.agreed = agreed)

  /** The receipt; nothing when it wasn't stored, of which the user has been told. */
  async submit() {
    // canSubmit is read after the login wait, since in the meantime the session may have ended or
    // another tap may have begun to send.
    if (!(await LoginGuard.ensureLoggedIn('提交申请')) || !this.canSubmit) return undefined
    this.submitting = true
    try {
      return await this.#send()
    } catch (error) {
      return void QvToast.show(userText(error, '提交失败，请重试'))
    } finally {
      this.submitting = false
    }
  }

  async #send() {
    const { draft, idempotencyKey } = this.#session
    try {
      return await SelvoraApplySubmitRepository.submit({
        ...draft.pictures,
        snapshot: draft.submission,
        idempotencyKey: this.#key,
        revision: idempotencyKey !== undefined,
      })
    } catch (error) {
      if (!(error instanceof SelvoraApplyOutcomeUnknown)) throw error
      // A receipt under this key means that the submission arrived although its answer didn't.
      const stored = await SelvoraApplySubmitRepository.query(this.#key)
      if (!stored) throw new MineUnavailable('提交结果未知，请重试')
      return stored
    }
  }
}
