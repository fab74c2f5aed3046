import { useEffect, useState, type ComponentType } from 'react'
import { painted } from '../../phone/waiting.ts'

export type Load<Name extends string, Props> = () => Promise<Record<Name, ComponentType<Props>>>

/** What shows in place of a view while its code isn't there. */
export interface Waiting {
  failed: boolean
  retry: () => void
}

/** Any view whose code is loaded when it first shows, or before with `preload`. */
export function lazyView<Name extends string, Props extends object>(
  load: Load<Name, Props>,
  name: Name,
  Waits: ComponentType<Waiting>,
): ComponentType<Props> & { preload: () => Promise<void> } {
  let View: ComponentType<Props> | undefined
  const preload = async () => void (View = (await load())[name])

  function LazyView(props: Props) {
    const [failed, setFailed] = useState(false)
    const [, setLoaded] = useState(false)
    const isWaiting = !View

    const open = (otherwise: () => void) => preload().then(() => setLoaded(true), otherwise)
    const giveUp = () => setFailed(true)
    const retry = () => {
      setFailed(false)
      void open(() => startAnew().catch(giveUp))
    }
    // Asking for a view's many files costs as much as drawing its frame, so the frame goes first.
    useEffect(() => void (isWaiting && painted().then(() => open(giveUp))), [])

    return View ? <View {...props} /> : <Waits failed={failed} retry={retry} />
  }
  return Object.assign(LazyView, { preload })
}

/** Code that is missing while the rest is served belongs to an older build: the new one brings its own. */
async function startAnew() {
  const { ok } = await fetch('/', { signal: AbortSignal.timeout(10_000) })
  if (!ok) throw new Error('The app is not served')
  location.reload()
}
