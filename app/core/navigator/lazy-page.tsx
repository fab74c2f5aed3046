import { useEffect, useState, type ComponentType } from 'react'
import { text } from '../language.ts'
import css from './lazy-page.module.css'
import { QvNavigator } from './navigator.ts'

type Load<Name extends string, Props> = () => Promise<Record<Name, ComponentType<Props>>>

/** What shows in place of a view while its code isn't there. */
export interface Waiting {
  failed: boolean
  retry: () => void
}

/** A page, by its module and its name there, whose code is loaded when it is first opened. */
export const lazyPage = <Name extends string, Props extends object>(load: Load<Name, Props>, name: Name) =>
  lazyView(load, name, PageWaiting)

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

    const open = (otherwise: () => void) => preload().then(() => setLoaded(true), otherwise)
    const giveUp = () => setFailed(true)
    const retry = () => {
      setFailed(false)
      void open(() => startAnew().catch(giveUp))
    }
    useEffect(() => void (View ?? open(giveUp)), [])

    return View ? <View {...props} /> : <Waits failed={failed} retry={retry} />
  }
  return Object.assign(LazyView, { preload })
}

/** Code that is missing while the rest is served belongs to an older build: the new one brings its own. */
async function startAnew() {
  const { ok } = await fetch('/')
  if (!ok) throw new Error('The app is not served')
  location.reload()
}

function PageWaiting({ failed, retry }: Waiting) {
  if (!failed) return null
  return (
    <div className={css.failed} role="alert">
      <p>{text('页面加载失败，请重试', 'The page could not be loaded')}</p>
      <button onClick={retry}>{text('重试', 'Try again')}</button>
      <button onClick={() => QvNavigator.maybePop()}>{text('返回', 'Back')}</button>
    </div>
  )
}
