import { makeObservable, observable, reaction } from 'mobx'
import { PagedList } from '../../core/paged-list.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { MineFeedbackRecord } from './feedback-record.ts'
import { MineFeedbackRepository, type MineFeedbackFailure } from './feedback-repository.ts'
import { recordsFailureText } from './feedback-wording.ts'

export type FeedbackFilter = 'all' | 'pending' | 'replied'

const toast = (failure: unknown) => toastUnlessExpired(recordsFailureText(failure as MineFeedbackFailure))

/** The user's messages. The filter only sifts the pages that are loaded. */
export class FeedbackRecords {
  readonly list = new PagedList<MineFeedbackRecord>({ fetch: (page) => this.fetch(page), onKeptRows: toast })
  filter: FeedbackFilter = 'all'
  #lastToken?: string
  #lastFailure?: unknown
  #stops: (() => unknown)[] = []

  constructor() {
    makeObservable(this, { filter: observable })
  }

  onInit() {
    this.#stops = [
      AppLifecycle.listen((state) => state === 'resumed' && this.refreshIfOutdated()),
      reaction(
        () => this.list.renewals,
        () => (MineFeedbackRepository.feedbackRecordsStale = false),
      ),
    ]
  }

  onUserChange() {
    this.refreshIfOutdated()
  }

  onClose() {
    for (const stop of this.#stops) stop()
    this.#lastToken = undefined
    this.list.onClose()
  }

  get visible() {
    const { items = [] } = this.list
    if (this.filter === 'all') return items
    return items.filter((record) => MineFeedbackRecord.hasReply(record) === (this.filter === 'replied'))
  }

  /** Another user's records go at once; after a new message the old ones stay until the answer is there. */
  refreshIfOutdated = () => {
    const isSameUser = this.#lastToken === QvToken.getToken()
    this.#lastToken = QvToken.getToken()
    if (isSameUser && !MineFeedbackRepository.feedbackRecordsStale) return
    void (isSameUser && this.list.items?.length ? this.list.refresh() : this.list.restart())
  }

  loadMore = async () => {
    const result = await this.list.loadMore()
    if (result === 'failed') toast(this.#lastFailure)
    return result
  }

  private fetch(page: number) {
    return MineFeedbackRepository.fetchFeedbackRecordsPage(page).catch((failure: unknown) => {
      this.#lastFailure = failure
      throw failure
    })
  }
}
