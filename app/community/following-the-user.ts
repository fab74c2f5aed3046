import { useEffect } from 'react'
import { useLayer } from '../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { AuthSession } from '../core/server/auth-session.ts'
import { QvToken } from '../core/server/token.ts'

/** For a page of the user's own things. The pages above go with it, up to one that holds unsent writing. */
export function useClosingAtSignOut() {
  const page = useLayer()
  useEffect(() => AuthSession.addListener(() => page.leaving || QvNavigator.closeFrom(page)), [page])
}

/** For a page that stays open, with what was loaded for whoever was signed in. */
export function useRestartingWithUser(list: { restart(): unknown; refresh(): unknown }) {
  useEffect(() => {
    let token = QvToken.getToken()
    return AuthSession.addUidListener(() => {
      // Each refusal of a guest ends the session once more.
      if (token === QvToken.getToken()) return
      // A guest's rows are nobody's secret: who signs in to join a circle sees them meanwhile.
      void (token ? list.restart() : list.refresh())
      token = QvToken.getToken()
    })
  }, [list])
}
