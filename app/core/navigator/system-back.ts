import { reaction } from 'mobx'
import { QvNavigator } from './navigator.ts'

/*
 * The browser's back is the phone's system back. The page stands on the last of its spare history entries: a back
 * lands on the one beneath, the navigator answers it, and the page steps forward again.
 *
 * Links that are followed in a frame add entries to the same history, above the spares. While the frame is on top, a
 * back steps through them by itself. Before something covers or ends it, new spares are laid above them, so that the
 * navigator hears of the next back first.
 */

/** The number of the spare on which the page stands. A frame's entries bear that of the spare beneath them. */
let level = 0
/** The number of the last spare, to which the page returns. */
let top = 0
/** How long the history is with that spare at its end: any other length tells of a frame's entries. */
let length = 0
/** By the number of a spare: the frame over which it was laid. */
const frames: (Element | null)[] = []
/**
 * How many of the next taps lay spares: browsers skip those that were laid without one, and Firefox also those on which
 * nobody has tapped, hence two at the start.
 */
let tapsDue = 2

/** A frame, or what holds one in its shadow. */
const frameOnTop = () => document.querySelector('[data-top=true] :is(iframe, [data-framed])')

/** Two, as a quick second back may come before the page has stepped forward. */
function addSpares(frame = frameOnTop()) {
  for (let i = 0; i < 2; i++) {
    history.pushState({ level: ++level }, '')
    frames[level] = frame
  }
  top = level
  length = history.length
}

/** To be called before a frame is covered or ends. */
export function coverFrame() {
  // While a back is being answered, whatever it closes has no entries left.
  if (level < top || !frameOnTop()) return
  // Browsers tell no length above 50.
  if (history.length !== length || length >= 50) addSpares()
}

function tapped() {
  // A frame that ends while it steps leaves an entry above the spares, or cuts them off.
  const isAstray = frameOnTop() ? history.length < length : history.length !== length
  if (!tapsDue && !isAstray) return
  tapsDue = Math.max(tapsDue - 1, 0)
  addSpares()
}

/** The answer ends this: from then on the browser's back leaves the page. */
export function followSystemBack() {
  const ended = new AbortController()
  const { signal } = ended
  top = level = history.state?.level ?? 0
  if (!level) {
    history.replaceState({ level }, '')
    addSpares()
  }
  addEventListener('click', tapped, { capture: true, signal })
  addEventListener('popstate', stepped, { signal })
  // The document still shows what was on top before.
  const unwatch = reaction(() => QvNavigator.top, coverFrame)

  function stepped({ state }: PopStateEvent) {
    // WebKit forgets the state beneath an entry that a frame's script has made.
    const reached = state?.level ?? level - 1
    const isBack = reached < level
    const frame = frames[reached + 1]
    level = reached
    // After a frame's steps, WebKit may take the page for standing on another entry, and would load the app anew on
    // the way there. A new entry puts that right.
    if (history.state?.level !== state?.level) {
      addSpares(frame)
      tapsDue ||= 1
    }

    if (isBack && frame?.closest('[data-top=true]')) {
      // What covered the frame is gone, so the back is meant for it: its own entries come next.
      history.go(reached - level - 1)
      top = level = reached
      length = 0
      return
    }
    if (level < top) history.go(top - level)
    if (isBack) QvNavigator.maybePop()
  }

  return () => {
    ended.abort()
    unwatch()
    // Where the browser doesn't tell its entries, it takes a few backs to leave the page.
    if (!('navigation' in window)) return
    // Entries of closed frames lie between the spares; `history.go` would count them. Browsers drop the first of many.
    const start = navigation.entries()[Math.max(0, navigation.currentEntry!.index - history.state.level)]
    if (start) navigation.traverseTo(start.key)
  }
}
