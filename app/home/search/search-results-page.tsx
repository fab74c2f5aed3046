/*
 * Shows the hits for a keyword and lets the next search run in place. The keyword comes from the
 * route and starts a SearchResults controller; later searches go to that same controller instead
 * of opening another page. The typed text is state apart from results.keyword, so editing the
 * field leaves the title and the hits alone until a search is sent.
 */
import { observer } from 'mobx-react-lite'
import { memo, useState } from 'react'
import { text } from '../../core/language.ts'
import { useArguments, useLayer } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { QvArticleItem } from '../../ui/article/article-item.tsx'
import { UnseenTitle } from '../../ui/page/unseen-title.tsx'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { RetryNote } from '../../ui/status/page-note.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import type { SearchResultsArguments } from './open-search.ts'
import { homeSearchTitleSpans, type HomeSearchArticle } from './search-articles.ts'
import { SearchBar } from './search-bar.tsx'
import { HomeSearchStore } from './search-history.ts'
import css from './search-results-page.module.css'
import { SearchResults } from './search-results.ts'

/** The articles that match a keyword, below a field for the next one. */
export const HomeSearchResultsPage = observer(function HomeSearchResultsPage() {
  const given = useGivenKeyword()
  const results = useController(() => new SearchResults(given))
  const [typed, setTyped] = useState(results.keyword)

  const search = (term: string) => {
    Keyboard.hide()
    setTyped(term)
    HomeSearchStore.add(term)
    void results.search(term)
  }
  return (
    <section className={css.page}>
      <UnseenTitle>{text(`“${results.keyword}”的搜索结果`, `Results for “${results.keyword}”`)}</UnseenTitle>
      <SearchBar value={typed} onValue={setTyped} onSearch={search} />
      <Hits results={results} />
    </section>
  )
})

/** The keyword may also come by itself. */
function useGivenKeyword() {
  // An object with the keyword 海龟 is settled by the first entry. If the route was given the bare
  // string, that entry is undefined and the second one is taken. With neither, the keyword is
  // empty.
  const given = [useArguments<SearchResultsArguments>().keyword, useLayer().arguments]
  return given.find((keyword) => typeof keyword === 'string') ?? ''
}

const Hits = observer(function Hits({ results }: { results: SearchResults }) {
  const { keyword, hits } = results
  const none = <ContentEmpty>{text('暂无相关资讯', 'No matching news')}</ContentEmpty>
  // search does nothing for an empty keyword, so no request would fill the list.
  if (!keyword) return none
  // Hit gets a boolean and not this object: as memo compares props, a new last hit need not redraw
  // rows whose divider stays.
  const last = hits.items?.at(-1)
  return (
    <PagedListView
      list={hits}
      insets="0 0 calc(env(safe-area-inset-bottom) + 24px)"
      waiting={<QvPageLoading />}
      failed={<RetryNote onRetry={() => results.search(keyword)} />}
      empty={none}
    >
      {(hit) => <Hit hit={hit} showDivider={hit !== last} />}
    </PagedListView>
  )
})

const Hit = memo(function Hit({ hit, showDivider }: { hit: HomeSearchArticle; showDivider: boolean }) {
  // A raw title with 海龟 in a font tag and 回家 after it gives a marked run and a plain one. React
  // inserts the runs as text, so brackets left in them don't turn into elements.
  const title = homeSearchTitleSpans(hit.rawTitle).map(({ text: run, matches }, i) =>
    matches ? <mark key={i}>{run}</mark> : run,
  )
  return <QvArticleItem item={hit.raw} titleView={title} showDivider={showDivider} />
})
