import { createAtom } from 'mobx'
import { dayOf } from '../../../core/formats/days.ts'
import { AppLifecycle } from '../../../phone/lifecycle.ts'
import type { ScheduledProgram } from '../../channels/schedule.ts'

export type TvProgram = ScheduledProgram
export type TvSlotStatus = 'upcoming' | 'live' | 'ended'

/** By the published times, never by those that lists show. */
export function statusOf({ scheduleStart, scheduleEnd }: TvProgram, time: Date): TvSlotStatus {
  if (time < scheduleStart) return 'upcoming'
  return time < scheduleEnd ? 'live' : 'ended'
}

export const isLiveNow = (program: TvProgram, time: Date) => statusOf(program, time) === 'live'

/** Of programmes that overlap, the first. */
export const programOnAir = (programs: TvProgram[], time: Date) =>
  programs.find((program) => isLiveNow(program, time))

/** Whether copyright keeps the channel's live picture from being shown. */
export const isWithinForbidWindows = (programs: TvProgram[], time: Date) =>
  programs.some((program) => program.clickForbid && isLiveNow(program, time))

/** The next time at which a programme begins or ends; midnight at the latest. */
export function nextStatusBoundary(programs: TvProgram[], time: Date) {
  const times = programs.flatMap(({ scheduleStart, scheduleEnd }) => [+scheduleStart, +scheduleEnd])
  return new Date(Math.min(+dayOf(time, 1), ...times.filter((boundary) => boundary > +time)))
}

/**
 * The time, for observers of a schedule: they run again just after a programme begins or ends. Timers stand still
 * while a phone sleeps, so also when the user comes back, and every two minutes.
 */
export function scheduleNow(programs: TvProgram[]) {
  const now = new Date()
  const delay = Math.min(+nextStatusBoundary(programs, now) - +now + 400, 120_000)
  const tick = () => clock.reportChanged()
  let timer: ReturnType<typeof setTimeout>
  let unlisten: () => void
  const clock = createAtom(
    'schedule clock',
    () => {
      timer = setTimeout(tick, delay)
      unlisten = AppLifecycle.listen((state) => state === 'resumed' && tick())
    },
    () => {
      clearTimeout(timer)
      unlisten()
    },
  )
  clock.reportObserved()
  return now
}
