/*
 * Lets a search begin and hands its term to the results page. The field, the history chips and the
 * trending words all end in one search function, which records the term before it opens the
 * results. Earlier terms come from the shared HomeSearchStore, the trending ones from a
 * SearchHints controller. The history folds to two rows, counted from the real layout.
 */
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { homeSearchHintLabel } from './hot-search.ts'
import { openSearchResults, type SearchArguments } from './open-search.ts'
import { SearchBar, searchIcon } from './search-bar.tsx'
import { SearchHints } from './search-hints.ts'
import { HomeSearchStore } from './search-history.ts'
import css from './search-page.module.css'

interface TermsProps {
  terms: readonly string[]
  onSearch: (term: string) => void
}

/** Where a search begins: with a typed word, an earlier one or one that others search for. */
export const HomeSearchPage = observer(function HomeSearchPage() {
  const { hint, scope } = useArguments<SearchArguments>()
  const [typed, setTyped] = useState('')
  // Empty until the request answers, and still empty if it fails; the trending section is then
  // left out.
  const { words } = useController(() => new SearchHints())
  const { terms } = HomeSearchStore

  const search = (term: string) => {
    Keyboard.hide()
    // A tapped chip fills the field as well. The raw term is what is kept and searched, even where
    // the chip shows an English label.
    setTyped(term)
    HomeSearchStore.add(term)
    void openSearchResults(term)
  }
  return (
    <section className={css.page}>
      <SearchBar
        value={typed}
        onValue={setTyped}
        onSearch={search}
        hint={hint || (scope === 'selvora_touch' ? 'Discover Selvora' : undefined)}
        takesFocus
      />
      <div className={css.list} onTouchMove={Keyboard.hideOnDrag}>
        {terms.length > 0 && <History terms={terms} onSearch={search} />}
        {words.length > 0 && <Trending terms={words} onSearch={search} />}
      </div>
    </section>
  )
})

const History = observer(function History({ terms, onSearch }: TermsProps) {
  const [expanded, setExpanded] = useState(false)
  const labels = terms.map(homeSearchHintLabel)
  const { chips, inTwoRows } = useTwoRows(labels)
  return (
    <section className={css.section}>
      <header>
        <h2>{text('搜索历史', 'Search history')}</h2>
        <button aria-label={text('清空搜索历史', 'Clear search history')} onClick={() => void askToClear()}>
          <img src={searchIcon('history_clear')} width={18} height={18} alt="" />
        </button>
      </header>
      <div ref={chips} className={expanded ? css.chips : css.folded}>
        {terms.map((term, i) => (
          <button key={term} inert={!expanded && i >= inTwoRows} onClick={() => onSearch(term)}>
            {labels[i]}
          </button>
        ))}
      </div>
      {(expanded || inTwoRows < terms.length) && (
        <button className={css.fold} aria-expanded={expanded} onClick={() => setExpanded(!expanded)}>
          {expanded ? text('收起', 'Show less') : text('展开', 'Show more')}
          <svg viewBox="0 0 12 12" aria-hidden="true">
            <path d="m2.5 4.5 3.5 3.5 3.5-3.5" />
          </svg>
        </button>
      )}
    </section>
  )
})

/** How many chips the browser has placed before the third row. */
function useTwoRows(labels: string[]) {
  const chips = useRef<HTMLDivElement>(null)
  // Starting from all chips draws them without a fold button; the layout effect then corrects the
  // number before the browser paints.
  const [inTwoRows, setCount] = useState(labels.length)
  useLayoutEffect(() => {
    const box = chips.current!
    const count = () => {
      const tops = [...box.querySelectorAll('button')].map((chip) => chip.offsetTop)
      // A chip's offsetTop tells its row. With tops 0, 0, 0, 40, 40, 80 the third distinct one is
      // 80, first found at index 5, so five chips fit. Without a third row all of them count.
      const thirdRow = [...new Set(tops)][2]
      setCount(thirdRow === undefined ? tops.length : tops.indexOf(thirdRow))
    }
    count()
    // A change of width wraps the chips anew without any label changing, so the box is watched
    // too.
    const watcher = new ResizeObserver(count)
    watcher.observe(box)
    return () => watcher.disconnect()
  }, [labels.join('\n')])
  return { chips, inTwoRows }
}

async function askToClear() {
  // Taken before the dialog opens: if the sign-in changes while it waits, the store's owner
  // changes too, and a yes must still clear the history that was on screen.
  const { owner } = HomeSearchStore
  Keyboard.hide()
  const agreed = await QvDialog.confirm(
    text('清空', 'Clear'),
    text('清空后无法恢复。', "This can't be undone."),
    {
      title: text('清空搜索历史？', 'Clear search history?'),
      cancelText: text('取消', 'Cancel'),
    },
  )
  if (agreed) HomeSearchStore.clear(owner)
}

/**
 * The number is the word's place in the server's order. The words come without duplicates, so each
 * can serve as its key.
 */
const Trending = observer(function Trending({ terms, onSearch }: TermsProps) {
  return (
    <section className={css.section}>
      <header>
        <h2>{text('热门搜索', 'Trending searches')}</h2>
      </header>
      <ol className={css.trending}>
        {terms.map((term, i) => (
          <li key={term}>
            <button onClick={() => onSearch(term)}>
              <b>{i + 1}</b>
              <span>{homeSearchHintLabel(term)}</span>
            </button>
          </li>
        ))}
      </ol>
    </section>
  )
})
