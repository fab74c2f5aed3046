import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../core/language.ts'
import type { TypedSearch } from '../../core/typed-search.ts'
import css from './search-field.module.css'
import { TextField } from './text-field.tsx'

interface Props {
  search: TypedSearch
  hint: string
  icon: ReactNode
  /** Gives it its height, corners and colour. */
  className: string
}

/** A field that searches while the user types, with a button that clears it. */
export const SearchField = observer(function SearchField({ search, hint, icon, className }: Props) {
  return (
    <label className={`${css.field} ${className}`}>
      {icon}
      <TextField
        enterKeyHint="search"
        aria-label={hint}
        placeholder={hint}
        value={search.typed}
        onValue={search.type}
        onEnter={(field) => {
          search.submit()
          field.blur()
        }}
      />
      {search.typed && (
        <button
          aria-label={text('清除', 'Clear')}
          onPointerDown={(event) => event.preventDefault()}
          onClick={search.clear}
        >
          <svg viewBox="0 0 20 20" aria-hidden="true">
            <path d="m6.5 6.5 7 7m0-7-7 7" />
          </svg>
        </button>
      )}
    </label>
  )
})
