import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from './latest.ts'
import type { QvLoadResult } from './paged-list.ts'
import type { Controller } from './registry.ts'
import { classifyRequestFailure, type QvRequestFailure } from './server/failures.ts'

/**
 * An answer of the server in all its states; `LoadedView` shows them. There is no value before the first answer,
 * so a failure can't pass for an empty list. What has loaded stays, whatever fails later.
 */
export class Loaded<T> implements Controller {
  value?: T
  /** Why the last load failed. */
  error?: unknown = undefined
  #ask: () => Promise<T | undefined>
  #load = new Latest()

  /** The question may answer nothing when it has been dropped. */
  constructor(ask: () => Promise<T | undefined>, known?: T) {
    this.#ask = ask
    this.value = known
    makeAutoObservable(this, { value: observableRef, error: observableRef })
  }

  onClose() {
    this.#load.drop()
  }

  get failure(): QvRequestFailure | undefined {
    return this.error === undefined ? undefined : (classifyRequestFailure(this.error) ?? 'data')
  }

  /** Never fails. */
  refresh = async (): Promise<QvLoadResult> => {
    this.error = undefined
    try {
      const answer = await this.#load.run(this.#ask())
      if (answer === undefined) return 'failed'
      this.value = answer
      return 'success'
    } catch (error) {
      this.error = error
      return 'failed'
    }
  }

  /** The same for another user, day or channel, of which only this much is known. */
  restart(known?: T) {
    this.value = known
    return this.refresh()
  }
}
