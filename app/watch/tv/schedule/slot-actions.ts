import { text } from '../../../core/language.ts'
import { MineAppointmentRepository } from '../../../personal/reservations/appointment-repository.ts'
import { MineAppointment } from '../../../personal/reservations/mine-appointment.ts'
import { toggleReservation } from '../../toggle-reservation.ts'
import type { TvProgram } from './tv-slots.ts'

/** What a row of a schedule says at its end, and what a tap on it does. */
export interface Slot {
  label: string
  onTap?: () => void
  /** Grey although it can be tapped. */
  muted?: boolean
}

export function replaySlot(program: TvProgram, play: () => void): Slot {
  if (!program.hasReplay) return { label: text('已结束', 'Ended') }
  return { label: text('回放', 'Replay'), onTap: program.clickForbid ? undefined : play }
}

export function reservationSlot(program: TvProgram, channelName: string): Slot {
  const reserved = MineAppointmentRepository.isReserved(program.menuId)
  return {
    label: reserved ? text('已预约', 'Reserved') : text('预约', 'Reserve'),
    muted: reserved,
    onTap: () => void toggleReservation(MineAppointment.fromTv(program, channelName)).catch(console.error),
  }
}
