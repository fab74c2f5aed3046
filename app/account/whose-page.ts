import { useState } from 'react'
import { useLayer } from '../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { useLifeOf, useUserChange } from '../core/registry.ts'
import { QvToken } from '../core/server/token.ts'
import { currentUid } from './local-session.ts'

/** A sign-in without an id is known by its token. */
export const currentUser = () => currentUid() || QvToken.getToken()

/**
 * Tells who is signed in now, if anybody, once it isn't who has used the page. What a guest began is that of
 * whoever signs in first.
 */
function useUserGone(gone: (now: string) => void) {
  const [user, setUser] = useState(currentUser)
  useUserChange(() => {
    const now = currentUser()
    setUser(now || user)
    if (user && now !== user) gone(now)
  })
}

/** Calls back when somebody else signs in than who has used the page. Its user may sign in again. */
export const useAnotherUser = (came: () => void) => useUserGone((now) => now && came())

/** The controller of what a user is writing. It waits for them to sign in again; somebody else begins anew. */
export function useWriterController<T extends object>(make: () => T): T {
  const [controller, begin] = useState(make)
  useAnotherUser(() => begin(make))
  useLifeOf(controller)
  return controller
}

/**
 * For a page of the user's own things, which closes when they are signed in no more, unless it `stays`. The pages
 * above go with it, up to one that holds unsent writing.
 */
export function useClosingWithUser(stays = () => false) {
  const layer = useLayer()
  useUserGone(() => layer.leaving || stays() || QvNavigator.closeFrom(layer))
}
