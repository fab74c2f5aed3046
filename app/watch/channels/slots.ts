import { Kept, texts } from '../../core/kept.ts'
import { text } from '../../core/language.ts'
import { MineAppointmentRepository } from '../../personal/reservations/appointment-repository.ts'
import type { MineAppointment, MineAppointmentSource } from '../../personal/reservations/mine-appointment.ts'
import { toggleReservation } from '../toggle-reservation.ts'

/** What a row of a schedule says at its end, and what a tap on it does. */
export interface Slot {
  label: string
  onTap?: () => void
  /** Grey although it can be tapped. */
  muted?: boolean
}

export function slotToReserve(appointment: MineAppointment): Slot {
  const reserved = MineAppointmentRepository.isReserved(appointment.contentId)
  return {
    label: reserved ? text('已预约', 'Reserved') : text('预约', 'Reserve'),
    muted: reserved,
    onTap: () => void toggleReservation(appointment).catch(console.error),
  }
}

/** Lists a source's reserved programmes under their own key too. What is reserved, only the store decides. */
export function keepReservedFlags(source: MineAppointmentSource, key: string) {
  const kept = new Kept(key, 'phone', texts)
  MineAppointmentRepository.registerSource(source, () => {
    const reserved = MineAppointmentRepository.debugAllCached.filter((stored) => stored.source === source)
    const ids = reserved.map(({ contentId }) => contentId)
    kept.change(() => ids)
  })
}
