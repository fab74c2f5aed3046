/*
 * Holds the picked day and loads its programmes, anew whenever the day or the page's station
 * changes. Today's list, if the page has it, fills in while the load runs.
 */
import { makeAutoObservable, reaction } from 'mobx'
import { dayOf, isSameDay, isToday } from '../../../core/formats/days.ts'
import { Loaded } from '../../../core/loaded.ts'
import type { Controller } from '../../../core/registry.ts'
import { LiveRadioRepository } from '../live-radio-repository.ts'
import type { LiveRadio } from '../live-radio.ts'

/** What the schedule sheet shows: one day of the page's station. */
export class ScheduleDay implements Controller {
  day = dayOf(new Date())
  /**
   * Must stay a function: `#radio` isn't set yet when this field is initialised.
   */
  readonly programs = new Loaded(() =>
    LiveRadioRepository.scheduleForDay(this.#radio.lineup.selectedId, this.day),
  )
  #radio: LiveRadio
  #unfollow?: () => void

  constructor(radio: LiveRadio) {
    this.#radio = radio
    makeAutoObservable(this, { programs: false })
    this.programs.value = this.#seeded()
  }

  onInit() {
    this.#unfollow = reaction(
      () => [this.#radio.lineup.selectedId, this.day],
      () => void this.programs.restart(this.#seeded()),
      { fireImmediately: true },
    )
  }

  onClose() {
    this.#unfollow?.()
    this.programs.onClose()
  }

  pickDay(day: Date) {
    // Picking the same day keeps the old date object, so the reaction doesn't load again.
    if (!isSameDay(day, this.day)) this.day = day
  }

  /** What the page knows already shows at once. */
  #seeded() {
    const programs = this.#radio.lineup.today
    return isToday(this.day) && programs.length ? programs : undefined
  }
}
