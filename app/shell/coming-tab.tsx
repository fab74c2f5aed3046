import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { ImmersiveAnnotatedRegion } from '../core/screen/immersive-region.tsx'
import { text } from '../core/language.ts'
import css from '../home/coming.module.css'
import { ComingSoon } from '../home/coming-soon.tsx'

/** A main tab of which only the title, and perhaps its `Head`, is there yet. */
export function comingTab(zh: string, en: string, Head?: ComponentType): ComponentType {
  return observer(function ComingTab() {
    return (
      <ImmersiveAnnotatedRegion brightness="dark">
        <section className={css.tab}>
          <h1>{text(zh, en)}</h1>
          {Head && <Head />}
          <ComingSoon />
        </section>
      </ImmersiveAnnotatedRegion>
    )
  })
}
