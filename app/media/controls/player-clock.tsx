import { formatClock, type ClockHours } from '../../core/formats/clock.ts'
import css from './player-clock.module.css'

interface Props {
  position: number
  duration: number
  hours?: ClockHours
  fontSize?: number
}

/** "00:12 / 01:30", in digits that keep their places. */
export function PlayerClock({ position, duration, hours, fontSize = 11 }: Props) {
  return (
    <span className={css.clock} style={{ fontSize }}>
      {`${formatClock(position, hours)} / ${formatClock(duration, hours)}`}
    </span>
  )
}
