import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, type ReactNode } from 'react'
import { useLayer } from '../navigator/navigator-view.tsx'
import css from './root-back-guard.module.css'
import { RootBackSession } from './root-back-session.ts'

/** Keeps the root page open and gives its backs their meaning. Views inside are asked first (`useBackGuard`). */
export const RootBackGuard = observer(function RootBackGuard({ children }: { children: ReactNode }) {
  const layer = useLayer()
  // Before the effects of the views inside, whose guards are the newer ones.
  useLayoutEffect(() => layer.guard(takeBack), [layer])
  useEffect(() => RootBackSession.follow(), [])
  return (
    <>
      {children}
      <div className={css.place} role="status">
        {RootBackSession.hint && <p className={css.hint}>{RootBackSession.hint}</p>}
      </div>
    </>
  )
})

function takeBack() {
  RootBackSession.onBack()
  return true
}
