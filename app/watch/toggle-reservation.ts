import { MineAppointmentRepository } from '../personal/reservations/appointment-repository.ts'
import type { MineAppointment } from '../personal/reservations/mine-appointment.ts'

const underWay = new Set<string>()

/**
 * Reserves, or cancels what is reserved; answers whether it is reserved now. A tap that comes while the last one
 * for the same content is still at work answers nothing.
 */
export async function toggleReservation(appointment: MineAppointment) {
  const { contentId } = appointment
  if (underWay.has(contentId)) return undefined
  underWay.add(contentId)
  try {
    const reserve = !MineAppointmentRepository.isReserved(contentId)
    if (reserve) await MineAppointmentRepository.upsert(appointment)
    else await MineAppointmentRepository.cancelByContentId(contentId)
    return reserve
  } finally {
    underWay.delete(contentId)
  }
}
