/** Longer than any transition of the app. */
const patience = 1000

/**
 * A transition whose page is hidden in the middle of it (`content-visibility`) never ends for the browser,
 * which may then draw sixty frames a second for nothing. So each is let go once its time is over.
 */
export function endCutOffTransitions() {
  addEventListener('transitionrun', ({ target, pseudoElement }) => {
    const animations = (target as Element).getAnimations({ subtree: pseudoElement !== '' })
    setTimeout(() => {
      for (const animation of animations)
        if (animation instanceof CSSTransition && animation.playState === 'finished') animation.cancel()
    }, patience)
  })
}
