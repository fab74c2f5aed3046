/*
 * Joins a tab, a search and a paged list. The tab and the search both lead to a restart of the
 * list with the two combined, while a reaction copies later changes of the store into the rows
 * already loaded.
 */
import { compareShallow, makeAutoObservable, reaction } from 'mobx'
import { PagedList } from '../../core/paged-list.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { TypedSearch } from '../../core/typed-search.ts'
import { matches, type MineOrder, type MineOrderFilter } from './mine-order.ts'
import { MineOrderRepository } from './order-repository.ts'

/** The orders of a tab and a search, in step with the store. */
export class OrderList implements Controller {
  filter: MineOrderFilter = 'all'
  /**
   * Names orders, which is set up after it, so the callback must not run before construction is
   * over.
   */
  readonly search = new TypedSearch((keyword) => this.orders.restart({ filter: this.filter, keyword }))
  readonly orders = new PagedList<MineOrder, { filter: MineOrderFilter; keyword: string }>({
    fetch: (page, { filter, keyword }) => MineOrderRepository.fetch(filter, keyword, page),
    filter: { filter: 'all', keyword: '' },
    onKeptRows: () => QvToast.show('加载失败，请重试'),
  })
  #stopFollowing?: () => void

  constructor() {
    makeAutoObservable(this, { search: false, orders: false })
  }

  onInit() {
    void this.orders.ensureLoaded()
    // Before the first load there are no items and nothing is synced. Writing the rows back wakes
    // the reaction again, but the shallow comparison finds the same orders and ends it.
    this.#stopFollowing = reaction(
      () => this.orders.items?.map((shown) => MineOrderRepository.peek(shown.id) ?? shown),
      (stored) => stored && this.sync(stored),
      { equals: compareShallow },
    )
  }

  onClose() {
    this.#stopFollowing?.()
    this.search.cancel()
    this.orders.onClose()
  }

  select = (filter: MineOrderFilter) => {
    // Set before the submit, whose callback reads it.
    this.filter = filter
    this.search.submit()
  }

  /** An order that has changed leaves a tab to which it no longer belongs. */
  private sync(stored: MineOrder[]) {
    // The filter the rows were loaded with, as another tab may be chosen already. An order
    // cancelled under pendingPay no longer matches and goes; under all it stays.
    const { filter, keyword } = this.orders.loadedFilter
    this.orders.items = stored
    this.orders.remove(...stored.filter((order) => !matches(order, filter, keyword)))
  }
}
