import { createAtom } from 'mobx'
import { AppLifecycle } from '../../phone/lifecycle.ts'

/** Tells its observers of every full step of the clock, and when the user comes back. It may rest while nobody looks. */
function clockHand(step: number, rests = true) {
  let timer: ReturnType<typeof setTimeout>
  let unlisten: () => void
  const isResting = () => rests && document.hidden
  const wait = () => {
    clearTimeout(timer)
    if (!isResting()) timer = setTimeout(move, step - (Date.now() % step) + 20)
  }
  const move = () => {
    if (!isResting()) hand.reportChanged()
    wait()
  }
  const hand = createAtom(
    'clock',
    () => {
      wait()
      unlisten = AppLifecycle.listen(move)
    },
    () => {
      clearTimeout(timer)
      unlisten()
    },
  )
  return hand
}

const hands = {
  minute: clockHand(60_000),
  second: clockHand(1000),
  // For what goes on while the app is hidden.
  restlessMinute: clockHand(60_000, false),
  restlessSecond: clockHand(1000, false),
}

/** The time. Observers run again whenever it has moved on by a minute, or by a second where they need that. */
export function now(precision: keyof typeof hands = 'minute') {
  hands[precision].reportObserved()
  return new Date()
}

/** How long ago a time was, in milliseconds. */
export const ageOf = (time: Date, precision?: keyof typeof hands) => +now(precision) - +time
