import { makeAutoObservable } from 'mobx'
import { text } from '../core/language.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { RepeatGuard } from '../core/repeat-guard.ts'
import { QvToast } from '../core/screen/toast.ts'
import type { MineAppointment } from '../personal/reservations/mine-appointment.ts'
import { Keyboard } from '../phone/keyboard.ts'

/** Its place among the main tabs. */
export const watchTab = 1

/** What any page wants the Watch tab to show; it stays until the television or the radio takes it. */
class WatchEntry {
  /** Counts the requests. */
  tick = 0
  /** The channel wanted on television; the empty text leaves the choice to the page. */
  pendingTvChannelId?: string = undefined
  /** The same for the radio. At most one of the two is pending. */
  pendingRadioStationId?: string = undefined
  #homeTaps = new RepeatGuard(450)

  constructor() {
    makeAutoObservable(this)
  }

  openTv(channelId: string) {
    this.pendingTvChannelId = channelId
    this.pendingRadioStationId = undefined
    this.tick++
  }

  openWatchTv() {
    this.openTv('')
  }

  /** The home page's button, which quick taps press only once. */
  openWatchTvFromHome() {
    if (this.#homeTaps.isRepeat('tv')) return
    this.openWatchTv()
    this.showWatchTab()
  }

  openRadio(stationId: string) {
    this.pendingRadioStationId = stationId
    this.pendingTvChannelId = undefined
    this.tick++
  }

  openRadioMain() {
    this.openRadio('')
  }

  openRadioFromSystem(stationId = '') {
    this.openRadio(stationId.trim())
    this.showWatchTab()
  }

  /** What is on television or the radio has no stream but its channel's. */
  openReserved({ source, channelId = '' }: MineAppointment) {
    if (source === 'radio') this.openRadio(channelId)
    else this.openTv(channelId)
    QvNavigator.switchTab(watchTab)
    letGoOfWriting()
  }

  private showWatchTab() {
    if (QvNavigator.mainTabIndex !== watchTab) QvNavigator.switchTab(watchTab)
  }
}

export const WatchEntryRequest = new WatchEntry()

/** The programme has come up beneath a page that holds unsent writing, which asks its own question, if it has one. */
export function letGoOfWriting() {
  const { top, pages } = QvNavigator
  if (top === pages[0]) return
  // With the keyboard up, a page would close that first.
  Keyboard.hide()
  if (!top?.holdsWriting() || !top.refusesToClose())
    QvToast.show(text('节目已打开，返回即可观看', 'Your program is on. Go back to watch it.'))
}
