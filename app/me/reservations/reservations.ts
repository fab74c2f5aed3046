/*
 * Keeps the list behind the reservations page and carries out what its cards ask for. A MobX
 * reaction watches the repository's cached appointments with their statuses: its first run loads
 * the list and later runs refresh it. onClose ends that reaction, and the emptied #unfollow tells
 * a cancellation still under way that the page has gone.
 */
import { compareShallow, observable, reaction } from 'mobx'
import { LiveProgram } from '../../content/live-program.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { PagedList } from '../../core/paged-list.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { userText } from '../../core/server/failures.ts'
import { AppointmentCalendarService } from '../../personal/reservations/appointment-calendar.ts'
import {
  MineAppointmentRepository,
  type MineAppointmentFilter,
} from '../../personal/reservations/appointment-repository.ts'
import type { MineAppointment } from '../../personal/reservations/mine-appointment.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'

/** The reservations under one filter, loaded anew whenever one begins or ends, and what can be done with each. */
export class Reservations implements Controller {
  readonly list: PagedList<MineAppointment, MineAppointmentFilter> = new PagedList({
    filter: 'all' as MineAppointmentFilter,
    // The page number is ignored, because all reservations come in one answer and there is never a
    // second page. Rows already present make it a refresh.
    fetch: async (_, filter) => ({
      items: await MineAppointmentRepository.fetch(filter, this.list.items ? 'refresh' : 'initial'),
      hasMore: false,
    }),
    // For a load that fails while rows are on screen: they stay, and the failure shows only as a
    // toast.
    onKeptRows: (error) => QvToast.show(userText(error, '加载失败，请重试')),
  })
  #cancelling = observable.set<string>()
  /** Nothing once the page has gone. */
  #unfollow?: () => void

  onInit() {
    const reload = () => void this.list.refresh()
    // statuses builds a new array on each run, so the arrays are compared item by item; by
    // identity each run would look like a change. Firing at once is what starts the first load.
    this.#unfollow = reaction(statuses, reload, { equals: compareShallow, fireImmediately: true })
  }

  onClose() {
    this.#unfollow?.()
    this.#unfollow = undefined
    this.list.onClose()
  }

  isCancelling({ id }: MineAppointment) {
    return this.#cancelling.has(id)
  }

  open(appointment: MineAppointment) {
    const { source, hasLive, hasReplay } = appointment
    // The card may have been listed before the programme began.
    const status = appointment.statusAt()
    // A 4K item's room asks the server for its addresses.
    const isKnown = source === 'fourK' || { live: hasLive, ended: hasReplay, upcoming: true }[status]
    // The channel is asked first, so such a programme needs no address of its own. Otherwise an
    // ended programme without a replay, unless it is 4K, gets the toast.
    if (appointment.isOnChannel) WatchEntryRequest.openReserved(appointment)
    else if (isKnown) void openLiveProgram(new LiveProgram(appointment.toProgram()))
    else QvToast.show(status === 'ended' ? '暂无回放' : '暂无直播地址')
  }

  addToCalendar(appointment: MineAppointment) {
    void AppointmentCalendarService.offerAfterReserve(appointment)
  }

  async cancel(appointment: MineAppointment) {
    const labels = { title: '取消预约', cancelText: '暂不取消' }
    const confirmed = await QvDialog.confirm('确认取消', '取消后将不再提醒你观看该节目', labels)
    // Checked after the dialog, since the page may have closed or the same cancellation begun
    // while it stood open.
    if (!confirmed || !this.#unfollow || this.isCancelling(appointment)) return
    this.#cancelling.add(appointment.id)
    try {
      await MineAppointmentRepository.cancel(appointment.id)
      // Takes the card away at once, without waiting for a refresh.
      this.list.remove(appointment)
    } catch (error) {
      if (this.#unfollow !== undefined) QvToast.show(userText(error, '取消失败，请重试'))
    } finally {
      // Runs after a failure too, so the card's buttons work again and the user can retry.
      this.#cancelling.delete(appointment.id)
    }
  }
}

/**
 * Puts each appointment next to its present status in one flat array, such as [a, 'live', b,
 * 'upcoming']. The status is there because it changes with the clock while the appointment stays
 * the same object.
 */
const statuses = () => MineAppointmentRepository.debugAllCached.flatMap((each) => [each, each.statusAt()])
