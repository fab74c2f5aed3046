import type { ReactNode } from 'react'
import { openSearch, type SearchArguments } from '../search/open-search.ts'
import css from './search-entry.module.css'

interface Props {
  label: string
  /** What the search page is told, asked at the tap. */
  arguments: () => SearchArguments
  /** What the box suggests. */
  children: ReactNode
}

/** The rounded box in a header that opens the search. */
export function SearchEntry(props: Props) {
  return (
    <button className={css.entry} onClick={() => void openSearch(props.arguments())}>
      <svg viewBox="0 0 16 16" role="img" aria-label={props.label}>
        <path d="M11.2 11.2L14 14M12.3 7.3a5 5 0 1 1-10 0 5 5 0 0 1 10 0z" />
      </svg>
      <div aria-hidden="true">{props.children}</div>
    </button>
  )
}
