/*
 * Fills the search box of the header with a carousel of suggested words and decides what the
 * search page is told. The words come from a SearchHints controller, while searchScope is passed
 * on uncalled, so that it reads the channel selected at that moment and not the one at the last
 * render.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry, useController } from '../../core/registry.ts'
import { HomeTabController } from '../home-tab-controller.ts'
import { homeSearchHintLabel } from '../search/hot-search.ts'
import type { SearchArguments } from '../search/open-search.ts'
import { HomeSearchHintCarousel } from '../search/search-hint-carousel.tsx'
import { SearchHints } from '../search/search-hints.ts'
import { SearchEntry } from './search-entry.tsx'

/** Suggests what others search for and opens the search. */
export const HomeSearchBar = observer(function HomeSearchBar() {
  const hints = useController(() => new SearchHints())
  // Reading mainTabIndex inside the observer makes a change of main tab draw this again, which
  // turns the carousel's `active` on or off.
  return (
    <SearchEntry label={text('搜索', 'Search')} arguments={searchScope}>
      <HomeSearchHintCarousel
        words={hints.words.map(homeSearchHintLabel)}
        placeholder={text('搜索资讯', 'Search news')}
        active={QvNavigator.mainTabIndex === 0}
      />
    </SearchEntry>
  )
})

/** In the international channel the search has a hint of its own. */
function searchScope(): SearchArguments {
  const channel = Registry.find(HomeTabController)?.selected
  // Either sign is enough: a channel with catid '9' and the layout 'discover' gets the scope too.
  // Without a controller or a selected channel both comparisons are false, and the arguments are
  // an empty object.
  const isTouch = channel?.config?.layout === 'discover' || channel?.catid === 'channel_selvora_touch'
  return isTouch ? { scope: 'selvora_touch' } : {}
}
