/*
 * Shows the selected main tab above a bar of tab buttons. The selection lives in
 * QvNavigator.mainTabIndex, which a tap sets and the observer reads back.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import css from './home-page.module.css'

/** The main screen with its five tabs. */
export const HomePage = observer(function HomePage() {
  // A label's place is its tab's number. Home must stay first, since the search bar, the popup ad
  // and the page view tracker all compare mainTabIndex with 0.
  const tabs = [
    text('首页', 'Home'),
    text('看电视', 'Watch'),
    text('社区', 'Community'),
    text('服务', 'Services'),
    text('我的', 'Me'),
  ]
  const selected = QvNavigator.mainTabIndex
  return (
    <div className={css.home}>
      <main>{tabs[selected]}</main>
      <nav role="tablist">
        {tabs.map((tab, i) => (
          <button
            key={i}
            role="tab"
            aria-selected={i === selected}
            onClick={() => (QvNavigator.mainTabIndex = i)}
          >
            {tab}
          </button>
        ))}
      </nav>
    </div>
  )
})
