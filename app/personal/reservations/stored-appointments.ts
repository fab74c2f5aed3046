import { parseJson } from '../../core/server/fields.ts'
import { QvStorage } from '../../core/storage.ts'
import { appointmentsKey } from './appointments-key.ts'
import { MineAppointment } from './mine-appointment.ts'

let list: readonly MineAppointment[] = []
/** What the storage held when the list last agreed with it. */
let seen: string | undefined

/** The reservations on the device, in the order in which they were made. They belong to no account. */
export const StoredAppointments = {
  /** Looks at the storage every time: it may have opened only now, and the app's other tabs write to it too. */
  read() {
    const stored = QvStorage.get(appointmentsKey, 'text')
    if (stored !== seen) {
      const values = parseJson(stored)
      list = Array.isArray(values) ? values.flatMap((value) => MineAppointment.tryParse(value) ?? []) : []
      seen = stored
    }
    return list
  },

  /** What the storage refuses still holds until the app ends. */
  write(changed: readonly MineAppointment[]) {
    list = changed
    void QvStorage.set(appointmentsKey, JSON.stringify(list.map((appointment) => appointment.toJson())))
    seen = QvStorage.get(appointmentsKey, 'text')
  },
}
