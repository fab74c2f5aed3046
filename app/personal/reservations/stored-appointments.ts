import { json, Kept } from '../../core/kept.ts'
import { readRows } from '../../core/server/fields.ts'
import { appointmentsKey } from './appointments-key.ts'
import { MineAppointment } from './mine-appointment.ts'

/** The reservations on the device, in the order in which they were made. They belong to no account. */
export const StoredAppointments = new Kept(
  appointmentsKey,
  'phone',
  json(
    (stored): readonly MineAppointment[] => readRows(stored, MineAppointment.tryParse),
    (appointments) => appointments.map((appointment) => appointment.toJson()),
  ),
)
