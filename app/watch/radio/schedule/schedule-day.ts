import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { dayOf, isToday } from '../../../core/formats/days.ts'
import { Latest } from '../../../core/latest.ts'
import type { Controller } from '../../../core/registry.ts'
import { LiveRadioRepository } from '../live-radio-repository.ts'
import type { LiveRadio } from '../live-radio.ts'
import type { RadioProgram } from './on-air.ts'

/** What the schedule sheet shows: one day of the page's station. */
export class ScheduleDay implements Controller {
  day = dayOf(new Date())
  /** Nothing while they load. */
  programs?: RadioProgram[] = undefined
  failed = false
  #radio: LiveRadio
  #load = new Latest()
  #unfollow?: () => void

  constructor(radio: LiveRadio) {
    this.#radio = radio
    this.programs = this.#seeded()
    makeAutoObservable(this, { programs: observableRef })
  }

  onInit() {
    this.#unfollow = reaction(
      () => `${this.#radio.lineup.selectedId} ${+this.day}`,
      () => void this.load(),
      { fireImmediately: true },
    )
  }

  onClose() {
    this.#unfollow?.()
    this.#load.drop()
  }

  async load() {
    this.programs = this.#seeded()
    this.failed = false
    try {
      const programs = await this.#load.run(
        LiveRadioRepository.scheduleForDay(this.#radio.lineup.selectedId, this.day),
      )
      if (programs) this.programs = programs
    } catch (error) {
      console.debug(`[LiveRadio] schedule sheet failed: ${error}`)
      this.programs = []
      this.failed = true
    }
  }

  /** What the page knows already shows at once. */
  #seeded() {
    const programs = this.#radio.lineup.today
    return isToday(this.day) && programs.length ? programs : undefined
  }
}
