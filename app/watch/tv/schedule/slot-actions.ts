/*
 * Turns a programme into the slot of a schedule row, for a replay or a reservation.
 */
import { text } from '../../../core/language.ts'
import { MineAppointment } from '../../../personal/reservations/mine-appointment.ts'
import { slotToReserve, type Slot } from '../../channels/slots.ts'
import type { TvProgram } from './tv-slots.ts'

export function replaySlot(program: TvProgram, play: () => void): Slot {
  // Without a replay there is only a label. A forbidden replay keeps its label but has no tap, so
  // the rows disable it.
  if (!program.hasReplay) return { label: text('已结束', 'Ended') }
  return { label: text('回放', 'Replay'), onTap: program.clickForbid ? undefined : play }
}

export const reservationSlot = (program: TvProgram, channelName: string) =>
  slotToReserve(MineAppointment.fromTv(program, channelName))
