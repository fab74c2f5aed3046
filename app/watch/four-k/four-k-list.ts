/*
 * Loads the 4K lives of one category from the repository. The base class does the paging and calls
 * the two functions given here; loading starts on init.
 */
import { text } from '../../core/language.ts'
import { PagedList } from '../../core/paged-list.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { classifyRequestFailure } from '../../core/server/failures.ts'
import type { FourKHomeCategory, FourKLiveItem } from './four-k-item.ts'
import { FourKLiveRepository } from './four-k-repository.ts'

/** The lives of one category, page by page. */
export class FourKList extends PagedList<FourKLiveItem, FourKHomeCategory> {
  constructor(category: FourKHomeCategory) {
    super({
      filter: category,
      fetch: (page, filter) =>
        FourKLiveRepository.fetchList(filter, page).catch((error: unknown) => {
          // Logged and then thrown on: swallowed here, the failure would reach the base class as a
          // page without a value.
          console.debug(`[LiveList] ${page > 1 ? 'loadMore' : 'load'} failed: ${error}`)
          throw error
        }),
      // Errors that the classifier gives no kind for stay silent.
      onKeptRows(error) {
        if (classifyRequestFailure(error)) QvToast.show(text('内容加载失败', "Couldn't load"))
      },
    })
  }

  onInit() {
    void this.ensureLoaded()
  }

  /** A second tap on a chip that still loads asks anew. */
  select = (category: FourKHomeCategory) =>
    void (category === this.filter && this.loading ? this.refresh() : this.setFilter(category))
}
