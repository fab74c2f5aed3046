import { BrowserEnginePlayer } from './browser-engine-player.ts'
import type { EnginePlayer } from './engine-player.ts'
import { gatewayOnDevice } from './gateway.ts'
import { NativeEnginePlayer } from './native-engine-player.ts'
import { withLimit } from './waiting.ts'

export type { EnginePlayer } from './engine-player.ts'

/** How long the start of the app may wait for the device's engine. */
const patience = 3000

let initialised: Promise<void> | undefined
let isNative = false

const newNativePlayer = () =>
  new NativeEnginePlayer(new URL('/engine', location.href).href.replace(/^http/, 'ws'))

async function findEngine() {
  if (!gatewayOnDevice()) return
  const player = newNativePlayer()
  try {
    await withLimit(player.connect(), patience)
    isNative = true
  } catch (error) {
    console.info(`The browser plays the radio, not the native engine: ${(error as Error).message}`)
  } finally {
    // The engine takes its room only while somebody listens.
    void player.dispose()
  }
}

/** Plays the radio: the device's native engine where there is one, else the browser's audio. */
export const MediaEngine = {
  /** Looks for the native engine, once; never fails. */
  initialise: () => (initialised ??= findEngine()),

  /** Known once `initialise` has ended. */
  get isNative() {
    return isNative
  },

  async createPlayer(): Promise<EnginePlayer> {
    await MediaEngine.initialise()
    return isNative ? newNativePlayer() : new BrowserEnginePlayer()
  },
}
