import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, type ReactNode } from 'react'
import css from './app.module.css'
import { QvGrayscale } from './grayscale.ts'
import { AppLanguage } from '../language.ts'
import { keepDoubleTapsOff } from '../navigator/double-taps.ts'
import { NavigatorView } from '../navigator/navigator-view.tsx'
import { QvSize } from './size.ts'
import { ToastLayer } from './toast-layer.tsx'

interface Props {
  /** Floats over all pages and keeps its colours: the television. */
  above?: ReactNode
  /** Whether it covers the pages wholly; they stay alive underneath. */
  covered?: boolean
}

/** The whole app on the screen. */
export const QvApp = observer(function QvApp({ above, covered = false }: Props) {
  const screen = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => QvSize.follow(screen.current!), [])
  useLayoutEffect(keepDoubleTapsOff, [])
  useLayoutEffect(() => void (document.documentElement.lang = AppLanguage.locale), [AppLanguage.locale])
  const look = [css.pages, QvGrayscale.enabled && css.grayscale, covered && css.covered]
    .filter(Boolean)
    .join(' ')
  return (
    <div ref={screen} className={css.screen}>
      <div className={look} inert={covered}>
        <NavigatorView covered={covered} />
      </div>
      {above}
      <ToastLayer />
    </div>
  )
})
