import { makeAutoObservable } from 'mobx'

type ToastPosition = 'bottom' | 'center'
type ToastIconType = 'none' | 'warning'

export interface Toast {
  /** Tells a new toast from one with the same text. */
  number: number
  text: string
  position: ToastPosition
  bgColor?: string
  iconType: ToastIconType
}

interface ToastOptions extends Partial<Pick<Toast, 'position' | 'bgColor' | 'iconType'>> {
  /** Lets a toast that is on screen end first, and comes again if another cuts it short before it can be read. */
  afterwards?: boolean
}

const readingTime = 1000

/** One short message above all pages, for two seconds; a new one replaces it. */
class ToastBox {
  current?: Toast
  #next?: Toast
  /** The one on screen, where it gives way to others, and since when it shows. */
  #patient?: { toast: Toast; since: number }
  #timer?: ReturnType<typeof setTimeout>
  #count = 0

  constructor() {
    makeAutoObservable(this)
  }

  show = (text: string, { afterwards = false, ...options }: ToastOptions = {}) => {
    const trimmed = text.trim()
    if (!trimmed) return
    const toast: Toast = {
      position: 'bottom',
      iconType: 'none',
      ...options,
      text: trimmed,
      number: ++this.#count,
    }
    if (afterwards && this.current) return void (this.#next = toast)
    if (this.#patient && Date.now() - this.#patient.since < readingTime) this.#next ??= this.#patient.toast
    this.#present(toast, afterwards)
  }

  #present(toast: Toast | undefined, isPatient: boolean) {
    clearTimeout(this.#timer)
    this.current = toast
    this.#patient = toast && isPatient ? { toast, since: Date.now() } : undefined
    if (!toast) return
    this.#timer = setTimeout(() => {
      const next = this.#next
      this.#next = undefined
      this.#present(next, true)
    }, 2000)
  }
}

/** The app's own toast. */
export const QvToast = new ToastBox()

/** The toast of the connection's own troubles, beside `QvToast`, so that neither hides the other. */
export const PlainToast = new ToastBox()

export const showPlainToast = (text: string) => PlainToast.show(text)
