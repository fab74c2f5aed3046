import { action, makeObservable, observable } from 'mobx'
import { PagedList, type ListPage } from '../../core/paged-list.ts'

/** A paged list that also knows how many rows the server has in all. */
export class CountedList<Row, Filter = void> extends PagedList<Row, Filter> {
  /** As the last page told it; 0 before the first. */
  total = 0

  constructor(
    fetch: (page: number, filter: Filter) => Promise<ListPage<Row> & { total: number }>,
    filter?: Filter,
  ) {
    super({ fetch, filter })
    makeObservable(this, { total: observable, choose: action })
  }

  /** Another filter begins with an empty list. */
  async choose(filter: Filter) {
    if (filter === this.filter) return
    this.total = 0
    await this.restart(filter)
  }

  override prepend(row: Row) {
    const before = this.items?.length ?? 0
    super.prepend(row)
    this.total += this.items!.length - before
  }

  protected override took({ total }: ListPage<Row> & { total: number }) {
    this.total = total
  }
}
