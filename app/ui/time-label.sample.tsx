import { useState } from 'react'
import { QvDate } from '../core/formats/date.ts'
import { TimeLabel } from './time-label.tsx'

export function Ages() {
  const [start] = useState(Date.now)
  return [0, 45, 3600, 90_000].map((ago) => (
    <p key={ago}>
      <TimeLabel>{() => QvDate.friendlyTime(new Date(start - ago * 1000))}</TimeLabel>
    </p>
  ))
}
