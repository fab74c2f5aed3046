import { makeAutoObservable, reaction } from 'mobx'

const delay = 3000

/** Whether a player's controls show: they go 3 s after the last touch. */
export class AutoHide {
  visible = true
  #mayHide: () => boolean
  #timer?: ReturnType<typeof setTimeout>
  #unfollow?: () => void

  /** `mayHide` reads observables: the video plays, nothing is dragged, no menu is open. */
  constructor(mayHide: () => boolean) {
    this.#mayHide = mayHide
    makeAutoObservable(this)
  }

  /** Begins to follow `mayHide`: whenever that ends the controls come back, and the time starts anew after it. */
  start() {
    this.#unfollow = reaction(this.#mayHide, this.show, { fireImmediately: true })
  }

  stop() {
    this.#unfollow?.()
    clearTimeout(this.#timer)
  }

  show = () => {
    clearTimeout(this.#timer)
    this.visible = true
    if (this.#mayHide()) this.#timer = setTimeout(this.hide, delay)
  }

  hide = () => {
    clearTimeout(this.#timer)
    this.visible = false
  }

  toggle = () => (this.visible ? this.hide() : this.show())
}
