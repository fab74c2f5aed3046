import type { EngineState } from '../../gateway/media-engine/engine-messages.ts'

/** A player of the media engine. Opening starts playback; what goes wrong later arrives as an error message. */
export interface EnginePlayer extends Readonly<EngineState> {
  /** Tunes the engine; fails for a property or value that it doesn't take. */
  setProperty(name: string, value: string): Promise<void>
  /** From 0 to 100. */
  setVolume(volume: number): Promise<void>
  open(url: string): Promise<void>
  play(): Promise<void>
  pause(): Promise<void>
  stop(): Promise<void>
  onPlaying(listener: (playing: boolean) => void): () => void
  onBuffering(listener: (buffering: boolean) => void): () => void
  onCompleted(listener: (completed: boolean) => void): () => void
  onError(listener: (message: string) => void): () => void
  dispose(): Promise<void>
}

interface EngineEvents extends EngineState {
  error: string
}

/** What every player has: its state, and those who follow it. */
export abstract class FollowedPlayer {
  #state: EngineState = { playing: false, buffering: false, completed: false }
  #listeners = new Set<[keyof EngineEvents, (value: never) => void]>()

  get playing() {
    return this.#state.playing
  }
  get buffering() {
    return this.#state.buffering
  }
  get completed() {
    return this.#state.completed
  }

  onPlaying = (listener: (playing: boolean) => void) => this.#on('playing', listener)
  onBuffering = (listener: (buffering: boolean) => void) => this.#on('buffering', listener)
  onCompleted = (listener: (completed: boolean) => void) => this.#on('completed', listener)
  onError = (listener: (message: string) => void) => this.#on('error', listener)

  #on<Name extends keyof EngineEvents>(name: Name, listener: (value: EngineEvents[Name]) => void) {
    const entry: [Name, typeof listener] = [name, listener]
    this.#listeners.add(entry)
    return () => void this.#listeners.delete(entry)
  }

  /** The whole state changes before anyone hears of it, so that no listener sees half of a change. */
  protected change(changes: Partial<EngineState>) {
    const before = this.#state
    this.#state = { ...before, ...changes }
    for (const name of ['playing', 'buffering', 'completed'] as const)
      if (this.#state[name] !== before[name]) this.#notify(name, this.#state[name])
  }

  protected fail(message: string) {
    this.change({ playing: false, buffering: false })
    this.#notify('error', message)
  }

  protected forgetListeners() {
    this.#listeners.clear()
  }

  #notify<Name extends keyof EngineEvents>(name: Name, value: EngineEvents[Name]) {
    for (const [wanted, listener] of [...this.#listeners])
      if (wanted === name) (listener as (value: EngineEvents[Name]) => void)(value)
  }
}
