import { useState } from 'react'
import { PerSignIn } from './per-sign-in.ts'
import { useLifeOf, type Controller } from './registry.ts'

/**
 * An observer's controller of the signed-in user's things. When the user changes under the page, a new one takes over.
 * It may begin with the tab that was chosen before, but with nothing of what the user had.
 */
export function useOwnController<T extends Controller>(make: (before?: T) => T): T {
  const [controllers] = useState(() => {
    let last: T | undefined
    return new PerSignIn(() => (last = make(last)))
  })
  const controller = controllers.current
  useLifeOf(controller)
  return controller
}
