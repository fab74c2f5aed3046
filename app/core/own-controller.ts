import { useState } from 'react'
import { PerSignIn } from './per-sign-in.ts'
import { useLifeOf, type Controller } from './registry.ts'

/** An observer's controller of the signed-in user's things. When the user changes under the page, a new one takes over. */
export function useOwnController<T extends Controller>(make: () => T): T {
  const [controllers] = useState(() => new PerSignIn(make))
  const controller = controllers.current
  useLifeOf(controller)
  return controller
}
