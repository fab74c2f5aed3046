/** Longer than any transition of the app. */
const patience = 1000

/**
 * A transition whose page is hidden in the middle of it (`content-visibility`) never ends for the browser,
 * which may then draw sixty frames a second for nothing. Those whose end isn't told are ended here.
 */
export function endCutOffTransitions() {
  const running = new Map<EventTarget | null, ReturnType<typeof setTimeout>>()
  const forget = (target: EventTarget | null) => {
    clearTimeout(running.get(target))
    running.delete(target)
  }
  const end = (element: Element) => {
    forget(element)
    for (const animation of element.getAnimations({ subtree: true }))
      if (animation instanceof CSSTransition && animation.playState === 'finished') animation.cancel()
  }
  const watch = ({ target }: Event) => {
    forget(target)
    running.set(target, setTimeout(end, patience, target as Element))
  }
  const ended = ({ target }: Event) => forget(target)

  addEventListener('transitionrun', watch, true)
  addEventListener('transitionend', ended, true)
}
