/*
 * Draws the community tab as a head with channel tabs above a pager. Both share one
 * QvTabsController: the head reads its index and selects on a tap, and the pager is handed the
 * same object. The pages get showCategory instead, which goes through the pager's ref, so a page
 * can send the user to a sibling without knowing the controller.
 */
import { observer } from 'mobx-react-lite'
import { useCallback, useRef, useState } from 'react'
import { text } from '../core/language.ts'
import { ImmersiveAnnotatedRegion } from '../core/screen/immersive-region.tsx'
import blue from '../ui/tab-head/blue-head.module.css'
import { HomeTabHeadChannelTab } from '../ui/tab-head/channel-tab.tsx'
import { homeTabHead } from '../ui/tab-head/tab-head.ts'
import { QvTabsController } from '../ui/tabs/tabs-controller.ts'
import { QvTabsView, type QvTabsViewState } from '../ui/tabs/tabs-view.tsx'
import { tavrinCategories, type TavrinCategory } from './tavrin-categories.ts'
import { tavrinPages } from './tavrin-pages.tsx'
import { TabList } from '../ui/tabs/tab-list.tsx'
import { tradeCategoryLabel } from './trade-copy.ts'

/** The third main tab: the community, on four pages under a blue head. */
export function TavrinTab() {
  // The initializer form builds one controller per mounted tab; a new one on a later render would
  // cut the head off from the pager.
  const [tabs] = useState(() => new QvTabsController())
  const pager = useRef<QvTabsViewState>(null)
  // The place in tavrinCategories is the page number, so 'tip' glides to index 2. While no pager
  // is mounted the call does nothing. The empty dependency list keeps the function the same across
  // renders.
  const showCategory = useCallback(
    (category: TavrinCategory) => void pager.current?.animateToIndex(tavrinCategories.indexOf(category)),
    [],
  )
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <div className={blue.tab}>
        <TavrinHeader tabs={tabs} />
        <div className={blue.room}>
          <QvTabsView
            ref={pager}
            controller={tabs}
            itemCount={tavrinCategories.length}
            itemBuilder={(i) => {
              // The assertion holds because i stays below itemCount, which is the length of this
              // same array.
              const Page = tavrinPages[tavrinCategories[i]!]
              return <Page showCategory={showCategory} />
            }}
          />
        </div>
      </div>
    </ImmersiveAnnotatedRegion>
  )
}

/**
 * An observer of its own, so a new tabs.index redraws the head and not the whole tab, which
 * doesn't read the index.
 */
const TavrinHeader = observer(function TavrinHeader({ tabs }: { tabs: QvTabsController }) {
  return (
    <header className={blue.head} style={{ height: homeTabHead.totalHeight }}>
      <h1 className={blue.title}>{text('Tavrin圈', 'Trade')}</h1>
      <TabList className={blue.tabs}>
        {tavrinCategories.map((category, index) => (
          <HomeTabHeadChannelTab
            key={category}
            label={tradeCategoryLabel(category)}
            selected={index === tabs.index}
            unselectedOpacity={0.7843}
            height="100%"
            onTap={() => tabs.select(index)}
          />
        ))}
      </TabList>
    </header>
  )
})
