import { action, computed, makeObservable, observable } from 'mobx'
import { PagedList, type ListPage } from '../../core/paged-list.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { toastUnlessExpired, userText } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'

interface Options<Row, Filter> {
  fetch(page: number, filter: Filter): Promise<ListPage<Row>>
  idOf(row: Row): string
  filter: Filter
  /** A refresh failed, and the rows before stay. Without it, a toast tells why. */
  onKeptRows?(error: unknown): void
}

interface Deletion {
  /** True when the user agrees. */
  ask(): Promise<boolean | undefined>
  send(): Promise<unknown>
  done(): void
  failureText(error: unknown): string
}

/** A list under filter tabs, with a mode in which its rows are selected to be deleted. */
export class ManagedList<Row, Filter> extends PagedList<Row, Filter> {
  managing = false
  /** A deletion is on its way. */
  busy = false
  readonly selected = observable.set<unknown>()
  #deletions = 0
  #closed = false

  constructor({ fetch, ...options }: Options<Row, Filter>) {
    super({
      onKeptRows: (error) => toastUnlessExpired(userText(error, '加载失败，请重试')),
      ...options,
      fetch: (page, filter) => (this.loading ? fetch(page, filter) : this.unlessShifted(fetch(page, filter))),
    })
    makeObservable(this, {
      managing: observable,
      busy: observable,
      allSelected: computed,
      choose: action,
      toggleManage: action,
      toggleAllLoaded: action,
      remove: action,
    })
  }

  onInit() {
    this.#closed = false
    void this.ensureLoaded()
  }

  override onClose() {
    this.#closed = true
    super.onClose()
  }

  get selectedRows() {
    return (this.items ?? []).filter((row) => this.isSelected(row))
  }

  get allSelected() {
    return this.selected.size > 0 && this.selected.size === this.items?.length
  }

  isSelected(row: Row) {
    return this.selected.has(this.idOf(row))
  }

  /** Another tab begins with nothing loaded and nothing selected. */
  async choose(filter: Filter) {
    this.selected.clear()
    await this.restart(filter)
  }

  toggleManage() {
    this.managing = !this.managing
    this.selected.clear()
  }

  toggle(row: Row) {
    if (!this.selected.delete(this.idOf(row))) this.selected.add(this.idOf(row))
  }

  toggleAllLoaded() {
    if (this.allSelected) this.selected.clear()
    else for (const row of this.items ?? []) this.selected.add(this.idOf(row))
  }

  override remove(...rows: Row[]) {
    super.remove(...rows)
    this.keepListedOnly()
  }

  /** Asks first; a failure is toasted and leaves the rows as they are. */
  protected async runDeletion({ ask, send, done, failureText }: Deletion) {
    if (this.busy || !(await ask()) || this.busy || this.#closed) return
    // The rows outlast their session: who deletes them later hears why that fails.
    const toast = QvToken.getToken() ? toastUnlessExpired : QvToast.show
    this.busy = true
    try {
      await send()
      if (!this.#closed) done()
    } catch (error) {
      if (!this.#closed) toast(failureText(error))
    } finally {
      this.#deletions++
      this.busy = false
    }
  }

  /** One after the other: the first failure spares the rest, and another try goes on from there. */
  protected async deleteEach(rows: Row[], send: (row: Row) => Promise<unknown>) {
    for (const row of rows) {
      if (this.isDeleted(row)) continue
      await send(row)
      this.serverDeleted(row)
    }
  }

  protected override took(_found: ListPage<Row>) {
    this.keepListedOnly()
  }

  private keepListedOnly() {
    const listed = new Set(this.items?.map((row) => this.idOf(row)))
    for (const id of this.selected) if (!listed.has(id)) this.selected.delete(id)
  }

  /** Nobody knows where a page begins that the server cut while it was deleting. */
  private async unlessShifted(asked: Promise<ListPage<Row>>) {
    const before = this.#deletions
    const found = await asked
    return this.busy || this.#deletions !== before ? undefined : found
  }
}
