/*
 * Checks that reading the reservations too early gives an empty list without caching it.
 */
import { expect, test } from 'vitest'
import { QvStorage } from '../../core/storage.ts'
import { sampleAppointment } from './sample-appointment.ts'
import { StoredAppointments } from './stored-appointments.ts'

test('a look before the storage opens doesn’t hide what was saved', async () => {
  const saved = sampleAppointment('1', 10)
  // Encoded twice: the inner text is the kept value, the outer one the storage's own wrapping.
  localStorage.setItem('tidewell.mine_appointments', JSON.stringify(JSON.stringify([saved.toJson()])))
  expect(StoredAppointments.read()).toEqual([])
  await QvStorage.init()
  expect(StoredAppointments.read()).toEqual([saved])
})
