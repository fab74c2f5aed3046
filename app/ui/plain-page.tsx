import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { text } from '../core/language.ts'
import { Page } from './page.tsx'
import css from './plain-page.module.css'

/** A page of which only the title is known yet. */
export function plainPage(zh: string, en: string): ComponentType {
  return observer(function PlainPage() {
    return (
      <Page title={text(zh, en)}>
        <p className={css.note}>{text('敬请期待', 'Coming soon')}</p>
      </Page>
    )
  })
}
