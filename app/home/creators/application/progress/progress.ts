import { makeAutoObservable, observableRef } from 'mobx'
import type { SelvoraApplyReceipt } from '../../../../account/application/receipt.ts'
import { SelvoraApplySubmitRepository } from '../../../../account/application/submit-repository.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { restoreSelvoraApplyDraft } from '../draft/draft.ts'
import { SelvoraApplySession } from '../draft/session.ts'

/** The receipt that the progress page shows. Loads never overlap: all that are asked for meanwhile become one. */
export class ApplyProgress {
  receipt?: SelvoraApplyReceipt
  /** Only while there is no receipt to show. */
  failed = false
  refreshing = false
  /** The changes to an application that was sent back. */
  revision?: SelvoraApplySession = undefined
  #running?: Promise<unknown>
  #queued?: { manual: boolean }
  #closed = false

  constructor(receipt?: SelvoraApplyReceipt) {
    this.receipt = receipt
    makeAutoObservable(this, { receipt: observableRef })
  }

  onInit() {
    this.#closed = false
    void this.reload()
  }

  onClose() {
    this.#closed = true
  }

  /** A form that is opened again goes on where it was left. */
  revise(receipt: SelvoraApplyReceipt) {
    const { idempotencyKey, snapshot } = receipt
    if (this.revision?.idempotencyKey !== idempotencyKey)
      this.revision = new SelvoraApplySession(restoreSelvoraApplyDraft(snapshot, receipt), idempotencyKey)
    return this.revision
  }

  /** `manual`: the user asked for it. */
  reload(manual = false) {
    if (this.#running) this.#queued = { manual: manual || !!this.#queued?.manual }
    this.#running ??= this.#run(manual).finally(() => {
      const queued = this.#queued
      this.#running = this.#queued = undefined
      if (queued && !this.#closed) void this.reload(queued.manual)
    })
    return this.#running
  }

  onUserChange() {
    this.receipt = SelvoraApplySubmitRepository.prepareCurrent()
  }

  async #run(manual: boolean) {
    const shown = this.receipt
    const tell = (words: string) => this.#closed || QvToast.show(words)
    this.refreshing = !!shown
    try {
      this.receipt = await SelvoraApplySubmitRepository.fetchCurrent(manual)
      this.failed = false
      if (manual && shown && this.receipt && gist(shown) === gist(this.receipt)) tell('暂无新的进度')
      return 'done'
    } catch {
      this.failed = !shown
      if (shown) tell('暂时无法更新，请稍后重试')
      return 'failed'
    } finally {
      this.refreshing = false
    }
  }
}

/** All of a receipt whose change would be news. */
const gist = ({ snapshot, ...receipt }: SelvoraApplyReceipt) =>
  JSON.stringify([
    [receipt.applicationId, receipt.displayNo, receipt.submittedAt],
    [receipt.state, receipt.progress, receipt.reviewNote, receipt.reviewedAt, receipt.canEdit],
    [snapshot.accountName, snapshot.orgName, snapshot.phone],
  ])
