import { useEffect } from 'react'
import { useLayer } from '../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { AuthSession } from '../core/server/auth-session.ts'

/** For a page of the user's own things. The pages above go with it, up to one that holds unsent writing. */
export function useClosingAtSignOut() {
  const page = useLayer()
  useEffect(() => AuthSession.addListener(() => page.leaving || QvNavigator.closeFrom(page)), [page])
}
