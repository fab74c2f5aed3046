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
    if (innerWidth !== width) full = 0
    width = innerWidth
    full = Math.max(full, height())
    const taken = writes() ? full - height() : 0
    return taken < smallest ? 0 : taken
  },

  hide() {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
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
