/*
 * Fetches the follow-up of one tip and holds it for observing views. restart goes through the
 * loading state, whereas refresh leaves the screen as it is until an answer comes. Both run
 * through the same Latest, which is dropped on closing.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from '../../../core/latest.ts'
import type { Controller } from '../../../core/registry.ts'
import type { TipFollowResult } from '../store/records.ts'
import { TipReportRepository } from '../tip-repository.ts'

/** The follow-up of one of the user's own tips. What shows stays when a refresh fails. */
export class OwnTip implements Controller {
  readonly id: string
  result?: TipFollowResult = undefined
  state: 'loading' | 'failed' | 'done' = 'loading'
  #latest = new Latest()

  constructor(id: string) {
    this.id = id
    makeAutoObservable(this, { result: observableRef })
  }

  onInit() {
    void this.restart()
  }

  onClose() {
    this.#latest.drop()
  }

  get followUp() {
    return this.result?.followUp
  }

  restart = async () => {
    this.state = 'loading'
    await this.refresh()
  }

  refresh = async () => {
    try {
      const result = await this.#latest.run(TipReportRepository.fetchFollowUp(this.id))
      // With no result from Latest, neither result nor state is touched.
      if (result) Object.assign(this, { result, state: 'done' })
      return 'success'
    } catch {
      // A result that carries no follow-up counts as nothing to show, so a failure after it ends
      // in 'failed' and offers the retry.
      this.state = this.followUp ? 'done' : 'failed'
      return 'failed'
    }
  }
}
