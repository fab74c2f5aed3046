import { createAtom } from 'mobx'
import { dayOf } from '../../core/formats/days.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import type { ScheduledProgram } from './schedule.ts'

/** The next time at which a programme begins or ends; midnight at the latest. */
function nextStatusBoundary(programs: ScheduledProgram[], time: Date) {
  const times = programs.flatMap((each) => [+each.scheduleStart, +each.scheduleEnd, +each.start, +each.end])
  return new Date(Math.min(+dayOf(time, 1), ...times.filter((boundary) => boundary > +time)))
}

/**
 * The time, for observers of a schedule: they run again just after a programme begins or ends. Timers stand still
 * while a phone sleeps, so also when the user comes back, and every two minutes.
 */
export function scheduleNow(programs: ScheduledProgram[]) {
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
