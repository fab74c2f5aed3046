import { makeAutoObservable, observableRef } from 'mobx'
import type { ReactNode } from 'react'

export type Motion = 'none' | 'right' | 'up' | 'zoom' | 'fade' | 'grow'

export interface Barrier {
  color: string
  /** Whether a tap outside closes the layer. */
  dismissible: boolean
}

interface LayerOptions {
  /** The route's name; overlays have none. */
  name?: string
  arguments?: unknown
  view: ReactNode
  motion: Motion
  duration?: number
  barrier?: Barrier
}

let count = 0

/** One page or overlay of the navigator, from its push until its way out has ended. */
export class Layer {
  readonly id = ++count
  readonly name?: string
  readonly arguments: unknown
  readonly view: ReactNode
  readonly motion: Motion
  readonly duration: number
  readonly barrier?: Barrier
  /** Settles with what the page hands back when it closes. */
  readonly result: Promise<any>
  arrived = false
  leaving = false
  #settle!: (result: unknown) => void
  #guards: (() => boolean)[] = []
  #writing?: () => boolean
  #onEscape?: () => void

  constructor(options: LayerOptions) {
    this.name = options.name
    this.arguments = options.arguments
    this.view = options.view
    this.motion = options.motion
    this.duration = options.duration ?? 300
    this.barrier = options.barrier
    this.result = new Promise((settle) => (this.#settle = settle))
    makeAutoObservable(this, { view: observableRef, arguments: observableRef, result: false, barrier: false })
  }

  get isPage() {
    return this.name !== undefined
  }

  arrive() {
    this.arrived = true
  }

  leave(result: unknown) {
    this.leaving = true
    this.#settle(result)
  }

  /** A guard answers true when it keeps the layer open; the newest is asked first. */
  guard(guard: () => boolean) {
    this.#guards.unshift(guard)
    return () => void this.#guards.splice(this.#guards.indexOf(guard), 1)
  }

  hearEscape(act: (() => void) | undefined) {
    this.#onEscape = act
    return () => void (this.#onEscape = undefined)
  }

  answersEscape() {
    this.#onEscape?.()
    return this.#onEscape !== undefined
  }

  watchWriting(holds: () => boolean) {
    this.#writing = holds
  }

  /** Whether something that the user wrote or picked would go with it. */
  holdsWriting() {
    return this.#writing?.() ?? false
  }

  /** Asks the guards, which may act on the wish to close in their own way. */
  refusesToClose() {
    return this.#guards.some((guard) => guard())
  }
}
