/*
 * Draws the head, the filter band and the swiped pages from one WatchPager, which LiveTab creates
 * and hands to all of them. Head and Filters keep no choice of their own: a tap calls openChannel
 * or go on the pager, and what they show is read back from its channel and page. The whole header
 * goes inert while the pager says that the schedule is pinned.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import { useController } from '../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../core/screen/immersive-region.tsx'
import { HomeTabHeadChannelTab } from '../ui/tab-head/channel-tab.tsx'
import { homeTabHead } from '../ui/tab-head/tab-head.ts'
import { QvTabsView } from '../ui/tabs/tabs-view.tsx'
import { Tab, TabList } from '../ui/tabs/tab-list.tsx'
import blue from '../ui/tab-head/blue-head.module.css'
import css from './live-tab.module.css'
import { shareWatchTv } from './share-watch-tv.ts'
import { liveChannels, liveFilters, watchPageNames, WatchPager, type WatchPageProps } from './watch-pager.ts'
import { watchPages } from './watch-pages.tsx'

/**
 * Functions rather than strings, so the language is looked up at each drawing and not fixed when
 * the module loads. One table names both the channels of the head and the filters under them.
 */
const labels = {
  allLive: () => text('全部直播', 'All Live'),
  tv: () => text('看电视', 'TV'),
  radio: () => text('听广播', 'Radio'),
  vr: () => text('全景VR', 'VR'),
  recommend: () => text('推荐', 'Recommended'),
  fourK: () => text('直播', 'Live'),
  slow: () => text('慢直播', 'Slow Live'),
}

/** The second main tab: all that is live, on six pages under a blue head. */
export const LiveTab = observer(function LiveTab() {
  const pager = useController(() => new WatchPager())
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <div className={css.tab}>
        <header className={css.fold} inert={pager.schedulePinned}>
          <div>
            <Head pager={pager} />
            <Filters pager={pager} />
          </div>
        </header>
        <div className={css.pages}>
          <QvTabsView
            controller={pager.tabs}
            itemCount={watchPageNames.length}
            itemBuilder={(i) => {
              // The tabs view knows pages by index only, so the order of watchPageNames is the
              // order of swiping. The index stays below itemCount, which is what the `!` relies
              // on. The capital in `Page` matters: JSX takes a lower-case name for an HTML tag.
              const Page = watchPages[watchPageNames[i]!]
              return <Page pager={pager} />
            }}
          />
        </div>
      </div>
    </ImmersiveAnnotatedRegion>
  )
})

/**
 * The share button follows the page but the selected tab follows the channel, because 'allLive'
 * stays selected while its filters turn from page to page. Being an observer itself, Head redraws
 * on these changes without LiveTab having to.
 */
const Head = observer(function Head({ pager }: WatchPageProps) {
  return (
    <div className={css.head} style={{ height: homeTabHead.totalHeight }}>
      <div className={css.titleRow} style={{ height: homeTabHead.titleRowHeight }}>
        <h1 className={css.title}>{text('视听', 'Watch')}</h1>
        {pager.page === 'tv' && (
          <button className={css.share} aria-label={text('分享', 'Share')} onClick={shareWatchTv}>
            <img src="/assets/live/tv/ic_share_white.png" alt="" />
          </button>
        )}
      </div>
      <TabList className={blue.tabs}>
        {liveChannels.map((channel) => (
          <HomeTabHeadChannelTab
            key={channel}
            label={labels[channel]()}
            selected={channel === pager.channel}
            unselectedOpacity={0.72}
            height="100%"
            onTap={() => pager.openChannel(channel)}
          />
        ))}
      </TabList>
    </div>
  )
})

/**
 * The band stays in the tree under the other channels; `inert` keeps its chips from focus and taps
 * there.
 */
const Filters = observer(function Filters({ pager }: WatchPageProps) {
  return (
    <div className={css.band} inert={pager.channel !== 'allLive'}>
      <div>
        <TabList className={css.chips}>
          {liveFilters.map((filter) => (
            <Tab key={filter} selected={filter === pager.page} onClick={() => pager.go(filter)}>
              <span>{labels[filter]()}</span>
            </Tab>
          ))}
        </TabList>
      </div>
    </div>
  )
})
