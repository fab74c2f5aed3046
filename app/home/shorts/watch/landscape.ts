import { makeAutoObservable } from 'mobx'
import type { AppVideoState } from '../../../media/engine/video-engine.ts'
import { Fullscreen } from '../../../phone/fullscreen.ts'
import { pause } from '../../../phone/waiting.ts'

/** How long the phone may take to turn back. */
const longestTurn = 450

export const isWide = ({ width = 0, height = 0 }: Pick<AppVideoState, 'width' | 'height'>) =>
  height > 0 && height < width

/** A wide film across the whole screen. */
export class Landscape {
  /** Full screen has ended, but the upright page isn't drawn before the screen is upright too. */
  private turningBack = false
  #fullscreen = new Fullscreen(() => void this.turnBack())

  constructor() {
    makeAutoObservable(this)
  }

  get active() {
    return this.#fullscreen.active || this.turningBack
  }

  /** Within the tap. */
  enter(box: HTMLElement, video: AppVideoState) {
    if (!this.active && isWide(video)) this.#fullscreen.enter(box, video)
  }

  exit() {
    this.#fullscreen.exit()
  }

  private async turnBack() {
    const limit = performance.now() + longestTurn
    this.turningBack = true
    while (innerWidth > innerHeight && performance.now() < limit) await pause(16)
    this.turningBack = false
  }
}
