import { makeAutoObservable } from 'mobx'

export type ToastPosition = 'bottom' | 'center'
export type ToastIconType = 'none' | 'warning'

export interface Toast {
  /** Tells a new toast from one with the same text. */
  number: number
  text: string
  position: ToastPosition
  bgColor?: string
  iconType: ToastIconType
}

/** One short message above all pages, for two seconds; a new one replaces it. */
class ToastBox {
  current?: Toast
  #timer?: ReturnType<typeof setTimeout>
  #count = 0

  constructor() {
    makeAutoObservable(this)
  }

  show = (text: string, options: Partial<Pick<Toast, 'position' | 'bgColor' | 'iconType'>> = {}) => {
    const trimmed = text.trim()
    if (!trimmed) return
    clearTimeout(this.#timer)
    this.current = { position: 'bottom', iconType: 'none', ...options, text: trimmed, number: ++this.#count }
    this.#timer = setTimeout(() => (this.current = undefined), 2000)
  }
}

/** The app's own toast. */
export const QvToast = new ToastBox()

/** The toast of the connection's own troubles, beside `QvToast`, so that neither hides the other. */
export const PlainToast = new ToastBox()

export const showPlainToast = (text: string) => PlainToast.show(text)
