import { isIPhone } from './web-kit.ts'

/** Less than this is the browser's own bars coming and going. */
const smallest = 100

const height = () => (visualViewport ? visualViewport.height * visualViewport.scale : innerHeight)
const writes = () => !!document.activeElement?.matches('input, textarea, [contenteditable]')

let width = 0
let full = 0

/** The keyboard on the screen. Browsers only tell that the page got lower while someone writes. */
export const Keyboard = {
  /** How much room it takes; 0 while it is away. */
  get height() {
    // An iPhone's keyboard leaves these as they are, and so do two fingers that zoom in.
    const { clientWidth, clientHeight } = document.documentElement
    if (clientWidth !== width) full = clientHeight
    width = clientWidth
    full = Math.max(full, height())
    const taken = writes() ? full - height() : 0
    return taken < smallest ? 0 : taken
  },

  /** How much it hides of what reaches down to `bottom`: iPhones make no room for it. */
  covers(bottom: number) {
    const hidden = Keyboard.height && bottom - height()
    return hidden < smallest ? 0 : hidden
  },

  hide() {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  },

  /** Hears the touches that move. One in the field that is being written scrolls its text or selects words. */
  hideOnDrag({ target }: { target: EventTarget | null }) {
    if (target !== document.activeElement) Keyboard.hide()
  },

  /** A caret that stays behind in a covered or closed page makes Chromium search the document with every frame. */
  dropIdleCaret() {
    if (!writes()) getSelection()?.removeAllRanges()
  },

  onChange(listener: () => void) {
    let last = Keyboard.height
    const compare = () => {
      const now = Keyboard.height
      if (now === last) return
      last = now
      listener()
    }
    const viewport = visualViewport ?? window
    viewport.addEventListener('resize', compare)
    return () => viewport.removeEventListener('resize', compare)
  },
}

/**
 * An iPhone enlarges the page for whoever writes letters below 16 px, and leaves it so. Two fingers still zoom there
 * whatever this says, unlike on other phones.
 */
export function keepZoomFromFields() {
  if (isIPhone) document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1'
}
