/** The entry on which the page stands, and the spare one above the others where it belongs. */
let level = 0
let top = 0

function addSpare() {
  top = ++level
  history.pushState({ level }, '')
}

/**
 * The browser's back is the phone's system back. The page keeps spare history entries beneath the one it
 * stands on: a back lands on a spare, is told to the app, and the page steps forward again.
 * The answer ends this: from then on the browser's back leaves the page.
 */
export function followSystemBack(onBack: () => void) {
  const ended = new AbortController()
  const { signal } = ended
  top = level = history.state?.level ?? 0
  if (!level) {
    history.replaceState({ level }, '')
    addSpare()
  }
  // Browsers skip entries that were made without a touch.
  for (const touch of ['pointerup', 'keydown'])
    addEventListener(touch, addSpareOnce, { capture: true, signal })
  addEventListener('popstate', stepped, { signal })

  function addSpareOnce() {
    for (const touch of ['pointerup', 'keydown']) removeEventListener(touch, addSpareOnce, { capture: true })
    addSpare()
  }

  function stepped({ state }: PopStateEvent) {
    const backs = level - (state?.level ?? 0)
    level -= backs
    // A quick second back may come before this has happened.
    if (level < top) history.go(top - level)
    for (let i = 0; i < backs; i++) onBack()
  }

  return () => {
    ended.abort()
    // Where the browser doesn't tell its entries, it takes a few backs to leave the page.
    if (!('navigation' in window)) return
    // Steps of closed frames lie between the spares; `history.go` would count them.
    const start = navigation.entries()[navigation.currentEntry!.index - history.state.level]
    if (start) navigation.traverseTo(start.key)
  }
}

/** A closed frame leaves its steps in the history; a new spare above them keeps the next back from getting lost. */
export const coverFrameHistory = addSpare
