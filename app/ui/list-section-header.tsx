import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../core/language.ts'
import css from './list-section-header.module.css'

/** The title above a strip of cards, with the way to all of them. */
export const HomeListSectionHeader = observer(function HomeListSectionHeader(props: {
  title: string
  onMore?: () => void
  /** Stands before the link. */
  trailing?: ReactNode
  /** A blue bar before the title, a blue link, and margins of its own at the sides. */
  accent?: boolean
}) {
  return (
    <header className={css.header} data-accent={props.accent}>
      <h2 className={css.title}>{props.title}</h2>
      {props.trailing}
      <button className={css.more} onClick={props.onMore}>
        {text('更多', 'More')}
        <svg viewBox="0 0 16 16" aria-hidden="true">
          <path d="M6 3.5 10.5 8 6 12.5" />
        </svg>
      </button>
    </header>
  )
})
