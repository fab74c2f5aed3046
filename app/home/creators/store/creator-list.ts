import { text } from '../../../core/language.ts'
import { PagedList, type ListPage } from '../../../core/paged-list.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { classifyRequestFailure } from '../../../core/server/failures.ts'
import { dropStale } from './repository.ts'

/** Silent for a cancelled request and an expired session. */
export function toastLoadFailure(error?: unknown) {
  if (classifyRequestFailure(error)) QvToast.show(text('加载失败，请重试', "Couldn't load. Try again"))
}

/** A list of accounts or articles. A failure that leaves its rows on screen is told in a toast. */
export class CreatorList<Row> extends PagedList<Row> {
  /** `known` shows until the first page has come. */
  constructor(
    fetch: (page: number) => Promise<ListPage<Row> | undefined>,
    known?: Row[],
    onFailure = toastLoadFailure,
  ) {
    let lastError: unknown
    super({
      fetch: (page) => fetch(page).catch((error: unknown) => dropStale((lastError = error))),
      start: known?.length ? { items: known, page: 1, hasMore: false } : undefined,
      onKeptRows: onFailure,
    })
    const { loadMore } = this
    this.loadMore = async () => {
      const result = await loadMore()
      if (result === 'failed') onFailure(lastError)
      return result
    }
  }
}
