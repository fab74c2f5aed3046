import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry, useController } from '../../core/registry.ts'
import { HomeTabController } from '../home-tab-controller.ts'
import { homeSearchHintLabel } from '../search/hot-search.ts'
import { HomeSearchHintCarousel } from '../search/search-hint-carousel.tsx'
import { SearchHints } from '../search/search-hints.ts'
import css from './home-search-bar.module.css'

/** Suggests what others search for and opens the search. */
export const HomeSearchBar = observer(function HomeSearchBar() {
  const hints = useController(() => new SearchHints())
  const opening = useRef(false)
  const open = async () => {
    if (opening.current) return
    opening.current = true
    await QvNavigator.push('/home-search', searchScope()).finally(() => (opening.current = false))
  }
  return (
    <button className={css.bar} aria-label={text('搜索', 'Search')} onClick={() => void open()}>
      <svg viewBox="0 0 16 16" aria-hidden="true">
        <path d="M11.2 11.2L14 14M12.3 7.3a5 5 0 1 1-10 0 5 5 0 0 1 10 0z" />
      </svg>
      <HomeSearchHintCarousel
        words={hints.words.map(homeSearchHintLabel)}
        placeholder={text('搜索资讯', 'Search news')}
        active={QvNavigator.mainTabIndex === 0}
      />
    </button>
  )
})

/** In the international channel the search stays within it. */
function searchScope() {
  const channel = Registry.find(HomeTabController)?.selected
  const isTouch = channel?.config?.layout === 'discover' || channel?.catid === 'channel_selvora_touch'
  return isTouch ? { scope: 'selvora_touch' } : undefined
}
