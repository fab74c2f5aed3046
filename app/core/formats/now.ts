import { createAtom } from 'mobx'
import { AppLifecycle } from '../../phone/lifecycle.ts'

/** Tells its observers of every full step of the clock, and when the user comes back. It may rest while nobody looks. */
function clockHand(step: number, rests: boolean) {
  let timer: ReturnType<typeof setTimeout>
  let unlisten: () => void
  const isResting = () => rests && document.hidden
  const wait = () => {
    clearTimeout(timer)
    if (!isResting()) timer = setTimeout(move, step - (Date.now() % step) + 20)
  }
  const move = () => {
    wait()
    // Last, since it may lose its observers by it, and then stops.
    if (!isResting()) hand.reportChanged()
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

const clock = (rests: boolean) => ({ minute: clockHand(60_000, rests), second: clockHand(1000, rests) })
const [resting, restless] = [clock(true), clock(false)]

type Precision = keyof typeof resting

/**
 * The time. Observers run again whenever it has moved on by a minute, or by a second where they need that. They rest
 * while the app is hidden, unless they serve what plays on there.
 */
export function now(precision: Precision = 'minute', alsoHidden = false) {
  const hands = alsoHidden ? restless : resting
  hands[precision].reportObserved()
  return new Date()
}

/** How long ago a time was, in milliseconds. */
export const ageOf = (time: Date, precision?: Precision) => +now(precision) - +time
