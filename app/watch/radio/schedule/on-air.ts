import type { ScheduledProgram } from '../../channels/schedule.ts'

export type RadioProgram = ScheduledProgram
export type RadioProgramStatus = 'upcoming' | 'live' | 'ended'

/** The server's word holds until that programme has ended; from then on the clock decides. */
const markedOnAir = (programs: RadioProgram[], now: Date) =>
  programs.find(({ isLive, end }) => isLive === 1 && now < end)

export const onAirFrom = (programs: RadioProgram[], now: Date) =>
  markedOnAir(programs, now) ?? programs.find(({ start, end }) => start <= now && now < end)

export function nextAfter(programs: RadioProgram[], program?: RadioProgram) {
  const place = programs.findIndex(({ menuId }) => menuId === program?.menuId)
  return place < 0 ? undefined : programs[place + 1]
}

/** Of one among a day's programmes. */
export function statusAmong(programs: RadioProgram[], program: RadioProgram, now: Date): RadioProgramStatus {
  if (now < program.start || (program.isLive === 2 && markedOnAir(programs, now))) return 'upcoming'
  return now < program.end ? 'live' : 'ended'
}
