import { useEffect, useEffectEvent, useState } from 'react'
import { useLifeOf } from '../core/registry.ts'
import { AuthSession } from '../core/server/auth-session.ts'
import { currentUid } from './local-session.ts'

/**
 * Calls back when somebody else signs in than who has used the page. Its user may sign in again, and what
 * a guest began is that of whoever signs in first.
 */
export function useAnotherUser(came: () => void) {
  const tell = useEffectEvent(came)
  useEffect(() => {
    let user = currentUid()
    return AuthSession.addUidListener(() => {
      const [before, now] = [user, currentUid()]
      user = now || before
      if (before && user !== before) tell()
    })
  }, [])
}

/** The controller of what a user is writing. It waits for them to sign in again; somebody else begins anew. */
export function useWriterController<T extends object>(make: () => T): T {
  const [controller, begin] = useState(make)
  useAnotherUser(() => begin(make))
  useLifeOf(controller)
  return controller
}
