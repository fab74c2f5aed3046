/** In the phone's words: before the user's eyes, covered by something, out of sight, put to sleep. */
export type LifecycleState = 'resumed' | 'inactive' | 'hidden' | 'paused'

type Listener = (state: LifecycleState) => void

const listeners = new Set<Listener>()
let started = false
let state: LifecycleState | undefined

function follow({ type }: Event) {
  const asleep = type === 'pagehide' || type === 'freeze'
  // A frame inside the page may hold the focus: `hasFocus` counts it, the window's blur doesn't.
  const seen = document.hasFocus() ? 'resumed' : 'inactive'
  const next = asleep ? 'paused' : document.hidden ? 'hidden' : seen
  if (next === state) return
  state = next
  // One of them may remove another.
  for (const listener of [...listeners]) if (listeners.has(listener)) listener(next)
}

function start() {
  started = true
  for (const type of ['focus', 'blur', 'pagehide', 'pageshow']) addEventListener(type, follow)
  for (const type of ['visibilitychange', 'freeze', 'resume']) document.addEventListener(type, follow)
}

/** Tells when the user leaves the app and comes back. */
export const AppLifecycle = {
  /** Nothing until the first change. */
  get state() {
    return state
  },

  get inForeground() {
    return state === undefined || state === 'resumed'
  },

  listen(listener: Listener) {
    if (!started) start()
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}
