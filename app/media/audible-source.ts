import { OrderedSteps } from '../core/ordered-steps.ts'
import { withLimit } from '../phone/waiting.ts'

type Silence = () => unknown

const sources = new OrderedSteps('television', 'radio')
let stopTelevision: Silence | undefined

/** Only one thing sounds at a time. TV and radio plug in here, when they are first used, how they give way. */
export const AudibleSource = {
  onStopTelevision(stop: Silence) {
    stopTelevision = stop
    sources.plug('television', stop)
  },

  onPauseRadio: (pause: Silence) => sources.plug('radio', pause),

  /** Stops TV and pauses the radio, for a video that is about to start. Neither can hold it up for long. */
  claim: () => withLimit(sources.run(), 1000).catch(() => {}),
}

/** For a player that leaves the radio alone, and for the radio itself. */
export async function stopTvPlaybackForExternalVideo() {
  await stopTelevision?.()
}
