import { observable } from 'mobx'
import { formatClock } from '../../core/formats/clock.ts'

const labels = observable.map<string, string>()

/** The server's lists don't tell how long a clip is: the cards learn it from the players. Observable. */
export const HomeVideoDurations = {
  labelFor: (id: string) => labels.get(id),

  remember(id: string, duration: number) {
    if (duration > 0) labels.set(id, formatClock(duration, 'padded'))
  },
}
