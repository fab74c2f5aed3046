/*
 * Draws the bar in which a search is typed, cleared and sent, and keeps no text of its own. The
 * caller owns the value: what is typed goes out through onValue and comes back as a prop. The term
 * is trimmed from it on each render, and both Enter and the search button end in the same search
 * function.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { text } from '../../core/language.ts'
import { useBackGuard, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { keepFocus, type TextElement } from '../../ui/text-field/editing.ts'
import { TextField } from '../../ui/text-field/text-field.tsx'
import css from './search-bar.module.css'

export const searchIcon = (name: string) => `/assets/images/home_search/${name}.png`

interface Props {
  value: string
  onValue: (typed: string) => void
  /** Told a trimmed term, never an empty one. */
  onSearch: (term: string) => void
  hint?: string
  /** The keyboard comes with the page. */
  takesFocus?: boolean
}

/** The top of both search pages. The system's back closes the keyboard first; the arrow leaves at once. */
export const SearchBar = observer(function SearchBar({ value, onValue, onSearch, hint, takesFocus }: Props) {
  const layer = useLayer()
  const field = useRef<TextElement>(null)
  const focus = () => field.current?.focus({ preventScroll: true })
  // void drops the result, since an effect may return nothing but a cleanup function.
  useEffect(() => void (takesFocus && focus()), [takesFocus])
  useBackGuard(() => {
    // Read before hiding, as the answer must tell whether this back was used up. At height 300 the
    // keyboard goes and true keeps the page; at 0 back goes on and leaves it.
    const isTyping = Keyboard.height > 0
    if (isTyping) Keyboard.hide()
    return isTyping
  })

  const term = value.trim()
  // Enter can come with a blank field, where the disabled button can't: term is then empty and
  // onSearch isn't called.
  const search = () => term && onSearch(term)
  const clear = () => {
    onValue('')
    // The clear button vanishes with the text, so the field must hold the focus for typing to go
    // on.
    focus()
  }
  return (
    // The field takes Enter itself: it knows the one that only ends a composition.
    <form className={css.bar} role="search" onSubmit={(event) => event.preventDefault()}>
      <button
        type="button"
        className={css.back}
        aria-label={text('返回', 'Back')}
        onClick={() => QvNavigator.close(layer)}
      >
        <img src={searchIcon('nav_back')} width={22} height={22} alt="" />
      </button>
      <label className={css.field}>
        <img src={searchIcon('input_search')} width={18} height={18} alt="" />
        <TextField
          ref={field}
          type="search"
          enterKeyHint="search"
          autoComplete="off"
          aria-label={text('搜索关键字', 'Search keywords')}
          placeholder={hint || text('请输入搜索关键字', 'Enter search keywords')}
          value={value}
          onValue={onValue}
          onEnter={search}
        />
        {value && (
          <button
            type="button"
            aria-label={text('清除', 'Clear text')}
            onMouseDown={keepFocus}
            onClick={clear}
          >
            <svg viewBox="0 0 18 18" aria-hidden="true">
              <path d="m5 5 8 8m0-8-8 8" />
            </svg>
          </button>
        )}
      </label>
      <button type="button" className={css.search} disabled={!term} onMouseDown={keepFocus} onClick={search}>
        {text('搜索', 'Search')}
      </button>
    </form>
  )
})
