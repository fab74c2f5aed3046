/*
 * Holds the day picked in the schedule sheet and loads its programmes for the tv's selected
 * channel. A reaction on both restarts programs, which waits a moment and then asks the
 * repository. The snapshot gives the channel, the day and the list together.
 */
import { makeAutoObservable, reaction } from 'mobx'
import { dayOf, isSameDay } from '../../../core/formats/days.ts'
import { Loaded } from '../../../core/loaded.ts'
import type { Controller } from '../../../core/registry.ts'
import { pause } from '../../../phone/waiting.ts'
import { scheduleNow } from '../../channels/schedule.ts'
import { LiveTvRepository } from '../live-tv-repository.ts'
import type { LiveTv, TvScheduleBrowseSnapshot } from '../live-tv.ts'

/** Lets the sheet slide in first, and spares the server the days that a finger only passes. */
const loadDelay = 160

/** What the schedule sheet shows: any of 61 days of the page's channel. */
export class ScheduleBrowser implements Controller {
  /**
   * The offsets run from -30 to 30, so index 30 is today.
   */
  readonly days = Array.from({ length: 61 }, (_, i) => dayOf(new Date(), i - 30))
  day: Date
  readonly programs = new Loaded(() => this.#fetch())
  #tv: LiveTv
  #unfollow?: () => void

  constructor(tv: LiveTv) {
    this.#tv = tv
    this.day = tv.scheduleDate
    makeAutoObservable(this, { days: false, programs: false })
  }

  onInit() {
    this.#unfollow = reaction(
      () => [this.#tv.lineup.selectedId, this.day],
      () => void this.programs.restart(),
      { fireImmediately: true },
    )
  }

  onClose() {
    // The reaction goes first, so that no later change can restart a load that has been closed.
    this.#unfollow?.()
    this.programs.onClose()
  }

  get now() {
    return scheduleNow(this.programs.value ?? [])
  }

  get snapshot(): TvScheduleBrowseSnapshot {
    return { channelId: this.#tv.lineup.selectedId, day: this.day, programs: this.programs.value }
  }

  pickDay(day: Date) {
    // Another Date object for the same day would count as a change and load the list again, so the
    // old one stays.
    if (!isSameDay(day, this.day)) this.day = day
  }

  async #fetch() {
    const { day } = this
    const { selectedId } = this.#tv.lineup
    await pause(loadDelay)
    // Both values were taken before the pause. If the day or the channel has changed meanwhile,
    // this load gives undefined and the repository is not asked.
    const isWanted = day === this.day && selectedId === this.#tv.lineup.selectedId
    return isWanted ? LiveTvRepository.scheduleForDay(selectedId, day) : undefined
  }
}
