import { AndroidRootBack } from '../../phone/android-root-back.ts'
import { QvHttp } from '../server/http.ts'
import { OrderedSteps } from '../ordered-steps.ts'
import { QvStorage, storageNotOpened } from '../storage.ts'
import { AppExit } from './app-exit.ts'
import { VideoPlaybackHub } from './video-playback-hub.ts'

const key = 'explicit_app_exit'
/** Unknown until the start has cleared what the last exit left in the storage. */
let exiting: boolean | undefined

export const AppExitGate = {
  /** True from the exit on: then nothing may begin to play, load or answer. */
  get blocksStart() {
    return exiting ?? QvStorage.get(key, 'boolean') ?? false
  },
}

/** Everything that must fall silent when the user leaves the app. Whoever makes sound or traffic plugs in. */
export const exitCleanUp = new OrderedSteps(
  'television',
  'live streams',
  'players',
  'assistant',
  'network',
  'picture in picture',
  'message inbox',
)
exitCleanUp.plug('players', VideoPlaybackHub.stopAll)
exitCleanUp.plug('network', QvHttp.suspend)

async function store(value: boolean) {
  if (!(await QvStorage.set(key, value))) throw new Error(storageNotOpened)
}

const engine = new AppExit({
  uiEpoch: AndroidRootBack.uiEpoch,
  finish: AndroidRootBack.finishExplicitExit,
  cleanUp: () => exitCleanUp.run(),
  mark: (value) => void (exiting = value),
  store,
})

export const AppExitRuntime = {
  async perform() {
    const result = await engine.perform()
    if (result.reasons.length) console.info(`Leaving the app met with: ${result.reasons.join(', ')}`)
    // The user stays after all, and needs the network that the clean-up cut.
    if (!result.success && !AppExitGate.blocksStart) await QvHttp.init().catch(() => {})
    return result
  },

  /** The app is on the screen again: what an earlier exit marked counts no longer. */
  async noteUiOpened() {
    exiting = false
    if (QvStorage.isOpen) await QvStorage.set(key, false)
    await QvHttp.init().catch(() => {})
  },
}
