import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { dayOf, isSameDay } from '../../../core/formats/days.ts'
import { Latest } from '../../../core/latest.ts'
import type { Controller } from '../../../core/registry.ts'
import { scheduleNow } from '../../channels/schedule.ts'
import { LiveTvRepository } from '../live-tv-repository.ts'
import type { LiveTv, TvScheduleBrowseSnapshot } from '../live-tv.ts'
import type { TvProgram } from './tv-slots.ts'

/** Lets the sheet slide in first, and spares the server the days that a finger only passes. */
const loadDelay = 160

/** What the schedule sheet shows: any of 61 days of the page's channel. */
export class ScheduleBrowser implements Controller {
  readonly days = Array.from({ length: 61 }, (_, i) => dayOf(new Date(), i - 30))
  day: Date
  /** Nothing while they load, and after a failure. */
  programs?: TvProgram[] = undefined
  failed = false
  #tv: LiveTv
  #load = new Latest()
  #timer?: ReturnType<typeof setTimeout>
  #unfollow?: () => void

  constructor(tv: LiveTv) {
    this.#tv = tv
    this.day = tv.scheduleDate
    makeAutoObservable(this, { days: false, programs: observableRef })
  }

  onInit() {
    this.#unfollow = reaction(
      () => [this.#tv.lineup.selectedId, this.day],
      () => this.load(),
      { fireImmediately: true },
    )
  }

  onClose() {
    this.#unfollow?.()
    clearTimeout(this.#timer)
    this.#load.drop()
  }

  get now() {
    return scheduleNow(this.programs ?? [])
  }

  get snapshot(): TvScheduleBrowseSnapshot {
    return { channelId: this.#tv.lineup.selectedId, day: this.day, programs: this.programs ?? [] }
  }

  pickDay(day: Date) {
    if (!isSameDay(day, this.day)) this.day = day
  }

  load() {
    this.programs = undefined
    this.failed = false
    this.#load.drop()
    clearTimeout(this.#timer)
    this.#timer = setTimeout(() => void this.#fetch(), loadDelay)
  }

  async #fetch() {
    try {
      const programs = await this.#load.run(
        LiveTvRepository.scheduleForDay(this.#tv.lineup.selectedId, this.day),
      )
      if (programs) this.programs = programs
    } catch {
      this.failed = true
    }
  }
}
