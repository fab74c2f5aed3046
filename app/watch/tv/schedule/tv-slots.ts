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
