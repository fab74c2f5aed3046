import { observable } from 'mobx'
import { text } from '../../core/language.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { FourKLiveItem } from './four-k-item.ts'
import { FourKLiveRepository } from './four-k-repository.ts'

/** Of all pages: the same item may show on two of them. */
const pendingIds = observable.set<string>()

/** A page's reserve buttons. It tells how a tap ended for as long as the page is there. */
export class FourKReservations implements Controller {
  #demo: boolean
  #closed = false

  /** With `demo` the toasts call the reservation a demonstration. */
  constructor({ demo = false } = {}) {
    this.#demo = demo
  }

  onInit() {
    this.#closed = false
  }

  onClose() {
    this.#closed = true
  }

  /** What a card or a button shows and does; for observers. */
  of(item: FourKLiveItem) {
    return {
      reserved: FourKLiveRepository.isReserved(item.id),
      busy: pendingIds.has(item.id),
      onReserve: () => void this.toggle(item),
    }
  }

  async toggle(item: FourKLiveItem) {
    const { id } = item
    if (pendingIds.has(id)) return
    pendingIds.add(id)
    const outcome = await FourKLiveRepository.setReserved(id, !FourKLiveRepository.isReserved(id), item).then(
      (reserved) => this.#words(reserved),
      () => text('预约操作失败，请重试', "Couldn't reserve. Try again."),
    )
    pendingIds.delete(id)
    if (!this.#closed) QvToast.show(outcome)
  }

  #words(reserved: boolean) {
    if (reserved)
      return this.#demo ? text('演示预约成功', 'Demo reservation made') : text('预约成功', 'Reserved')
    return this.#demo
      ? text('已取消演示预约', 'Demo reservation canceled')
      : text('已取消预约', 'Reservation canceled')
  }
}
