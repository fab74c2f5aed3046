import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import css from './list-section-header.module.css'

/** The title above a strip of cards, with the way to all of them. */
export const HomeListSectionHeader = observer(function HomeListSectionHeader(props: {
  title: string
  onMore?: () => void
}) {
  return (
    <header className={css.header}>
      <h2 className={css.title}>{props.title}</h2>
      <button className={css.more} onClick={props.onMore}>
        {text('更多', 'More')}
        <svg viewBox="0 0 16 16" aria-hidden="true">
          <path d="M6 3.5 10.5 8 6 12.5" />
        </svg>
      </button>
    </header>
  )
})
