import { useEffect, useState } from 'react'
import { PerSignIn } from './per-sign-in.ts'
import type { Controller } from './registry.ts'

/** An observer's controller of the signed-in user's things. When the user changes under the page, a new one takes over. */
export function useOwnController<T extends Controller>(make: () => T): T {
  const [controllers] = useState(() => new PerSignIn(make))
  const controller = controllers.current
  useEffect(() => {
    controller.onInit?.()
    return () => controller.onClose?.()
  }, [controller])
  return controller
}
