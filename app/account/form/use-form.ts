import { useState } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'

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
