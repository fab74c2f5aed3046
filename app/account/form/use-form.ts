import { useEffect, useState } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AuthSession } from '../../core/server/auth-session.ts'

/**
 * The form of the calling page or sheet, which it can close with a result.
 * It ends the moment it is left, not only once it has slid away: a late answer must find it closed.
 */
export function useForm<Form extends { onClose(): void }>(make: (close: (result?: unknown) => void) => Form) {
  const layer = useLayer()
  const [form] = useState(() => {
    const made = make((result) => QvNavigator.close(layer, result))
    void layer.result.then(() => made.onClose())
    return made
  })
  return form
}

/** A page that shows the user's own number closes when that user is signed in no more, unless it `stays`. */
export function useClosingWithSignIn(stays: () => boolean) {
  const layer = useLayer()
  useEffect(() => AuthSession.addUidListener(() => stays() || QvNavigator.close(layer)), [layer, stays])
}
