/*
 * Shows four reservation cards in a column: one live, one upcoming, one ended with a replay and
 * one ended without a replay or cover. They share one Reservations object.
 */
import { useState } from 'react'
import { MineAppointment } from '../../personal/reservations/mine-appointment.ts'
import { sampleAppointment } from '../../personal/reservations/sample-appointment.ts'
import { ReservationCard } from './reservation-card.tsx'
import { Reservations } from './reservations.ts'

const appointments = [
  sampleAppointment('live', -10, { title: '环岛帆船赛决赛日：二十支船队争夺最后一个冠军，全程直播' }),
  sampleAppointment('upcoming', 90),
  new MineAppointment({ ...sampleAppointment('replay', -200), replayUrl: '/media/news/clip-1.mp4' }),
  new MineAppointment({ ...sampleAppointment('ended', -3000), cover: '' }),
]

export function ReservationCards() {
  // Nothing calls onInit here, so no list is loaded and a confirmed cancel stops before it reaches
  // the repository.
  const [reservations] = useState(() => new Reservations())
  return (
    <div style={{ display: 'grid', gap: 12, padding: '0 16px' }}>
      {appointments.map((each) => (
        <ReservationCard key={each.id} appointment={each.withFreshStatus()} reservations={reservations} />
      ))}
    </div>
  )
}
