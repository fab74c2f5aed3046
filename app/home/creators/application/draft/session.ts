import { makeAutoObservable, observableRef } from 'mobx'
import { SelvoraApplyDraft } from './draft.ts'

/** The blocks of an application: the first step, and the three cards of the form. */
export type SelvoraApplySection = 'entry' | 'subject' | 'operator' | 'account'

/** One application on its way through the three steps, which all share it. */
export class SelvoraApplySession {
  draft: SelvoraApplyDraft
  /** Of the receipt that is being revised. */
  readonly idempotencyKey?: string
  /** Nobody waits for it any more: its pages may close. */
  ended = false
  #first: SelvoraApplyDraft

  constructor(draft = new SelvoraApplyDraft(), idempotencyKey?: string) {
    this.draft = this.#first = draft
    this.idempotencyKey = idempotencyKey
    makeAutoObservable(this, { draft: observableRef })
  }

  end() {
    this.ended = true
  }

  get holdsWriting() {
    return !this.ended && this.draft !== this.#first && this.draft.hasWriting
  }
}
