import type { QvLoadResult } from '../../core/paged-list.ts'

interface BoundList {
  finishRefresh(result: QvLoadResult): void
  reset(): void
}

/** With it a page ends a refresh and lets its list load further pages again. */
export class QvRefreshController {
  #list?: BoundList

  /** Ends the running refresh, if any; one that failed closes without telling that it is done. */
  finishRefresh(result: QvLoadResult = 'success') {
    this.#list?.finishRefresh(result)
  }

  /** After a new first page: whatever the footer showed belongs to the rows before. */
  reset() {
    this.#list?.reset()
  }

  bind(list: BoundList) {
    this.#list = list
    return () => {
      if (this.#list === list) this.#list = undefined
    }
  }

  dispose() {
    this.#list = undefined
  }
}
