import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { text } from '../core/language.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import css from './plain-page.module.css'

/** A page of which only the title is known yet. */
export function plainPage(zh: string, en: string): ComponentType {
  return observer(function PlainPage() {
    return (
      <>
        <header className={css.bar}>
          <button
            className={css.back}
            aria-label={text('返回', 'Back')}
            onClick={() => QvNavigator.maybePop()}
          >
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path d="m15 5-7 7 7 7" />
            </svg>
          </button>
          <h1 className={css.title}>{text(zh, en)}</h1>
        </header>
        <p className={css.note}>{text('敬请期待', 'Coming soon')}</p>
      </>
    )
  })
}
