import { useEffect, useState, type ComponentType } from 'react'
import { text } from '../language.ts'
import css from './lazy-page.module.css'
import { QvNavigator } from './navigator.ts'

/** A page, by its module and its name there, whose code is loaded when it is first opened. */
export function lazyPage<Name extends string>(
  load: () => Promise<Record<Name, ComponentType>>,
  name: Name,
): ComponentType {
  let Page: ComponentType | undefined

  return function LazyPage() {
    const [failed, setFailed] = useState(false)
    const [, setLoaded] = useState(false)

    const open = () => {
      setFailed(false)
      load().then(
        (module) => {
          Page = module[name]
          setLoaded(true)
        },
        () => setFailed(true),
      )
    }
    useEffect(() => void (Page ?? open()), [])

    if (Page) return <Page />
    if (!failed) return null
    return (
      <div className={css.failed} role="alert">
        <p>{text('页面加载失败，请重试', 'The page could not be loaded')}</p>
        <button onClick={open}>{text('重试', 'Try again')}</button>
        <button onClick={() => QvNavigator.maybePop()}>{text('返回', 'Back')}</button>
      </div>
    )
  }
}
