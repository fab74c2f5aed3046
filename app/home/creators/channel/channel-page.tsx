/*
 * Puts the creators' channel on the home screen and tells its controller when the channel is in
 * view. The page starts the loading, then Body shows either the feed or the follow side, with tabs
 * and carousel in the list's header. Controller state drives what is drawn, and the current cover
 * goes to the home tab for its backdrop.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { text } from '../../../core/language.ts'
import { Registry } from '../../../core/registry.ts'
import { HomeContentStatus } from '../../../ui/status/content-status.tsx'
import { usePaging } from '../../../ui/refresh-list/paged-list-view.tsx'
import { usePageIsActive } from '../../../ui/tabs/tabs-page-scope.ts'
import { PageBackdrop, PulledBackdrop } from '../../backdrop/channel-backdrops.tsx'
import { HomeChannelIntrinsicLogo } from '../../backdrop/channel-big-logo.tsx'
import type { ChannelPageProps } from '../../channel-pages.tsx'
import { homeChannelConfigText, homeChannelUsesInListDecor } from '../../channels/channel-map.ts'
import { HomeChannelLogoSlot, HomeChannelReveal } from '../../channels/channel-signals.ts'
import { HomeChannelRefreshBody } from '../../feed/refresh-body.tsx'
import { HomeTabController } from '../../home-tab-controller.ts'
import { SelvoraHaoFeedTile } from '../views/feed-tile.tsx'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './channel-page.module.css'
import { SelvoraHaoController, type SubTab } from './controller.ts'
import { FollowSide } from './follow-side.tsx'
import { FeedStatus, RecommendSide } from './recommend-side.tsx'

/** The creators' channel: what they publish, and whom to follow. */
export const SelvoraHaoPage = observer(function SelvoraHaoPage({ channel }: ChannelPageProps) {
  const hao = Registry.ensure(SelvoraHaoController)
  // Without a tab scope the answer is undefined, and the page then counts as active.
  const active = usePageIsActive() ?? true
  const { catid } = channel
  useEffect(() => {
    if (!active) return undefined
    // Noted before loading starts, since the controller holds the feed back for as long as it
    // believes the channel is out of sight.
    hao.noteModuleVisible(true)
    hao.ensureLoaded()
    HomeChannelReveal.show(catid)
    // Runs when the tab is left as well as on unmount, so a feed that falls due in between waits
    // for the next visit.
    return () => hao.noteModuleVisible(false)
  }, [hao, active, catid])

  return (
    <>
      {active && <BannerForBackdrop catid={catid} hao={hao} />}
      {hao.started ? <Body channel={channel} hao={hao} /> : <HomeContentStatus kind="loading" channelMark />}
    </>
  )
})

interface Props extends ChannelPageProps {
  hao: SelvoraHaoController
}

/** A view of its own, so that a turn of the carousel builds nothing else. */
const BannerForBackdrop = observer(function BannerForBackdrop(props: {
  catid: string
  hao: SelvoraHaoController
}) {
  const { catid, hao } = props
  const slides = hao.banners.items ?? []
  // The stored index can outlast a longer list: 4 with three slides reads slide 2. With no slides
  // it becomes -1, which finds nothing, so the cover is empty.
  const cover = slides[Math.min(hao.bannerIndex, slides.length - 1)]?.cover ?? ''
  // The empty cover is passed on too, so a former picture isn't kept once the slides are gone.
  // Without a home tab controller nothing happens.
  useEffect(() => Registry.find(HomeTabController)?.rememberBanner(catid, cover), [catid, cover])
  return null
})

const Body = observer(function Body({ channel, hao }: Props) {
  const isFollow = hao.subTab === 'follow'
  // The list that pages on scrolling changes with the sub-tab: the accounts to discover, or the
  // posts.
  const paging = usePaging<unknown, void>(isFollow ? hao.discover.accounts : hao.posts)
  // The follow side is drawn inside the header, so it gives the list no tiles. Posts not loaded
  // yet count as empty too, which brings up FeedStatus in their place.
  const posts = isFollow ? [] : (hao.posts.items ?? [])
  return (
    <HomeChannelRefreshBody
      {...paging}
      onRefresh={() => (isFollow ? hao.discover.refresh() : hao.reload())}
      storageKey={`selvora_hao_${channel.catid}`}
      headerBackdrop={<PulledBackdrop channel={channel} />}
      header={<Head channel={channel} hao={hao} />}
      itemCount={posts.length}
      itemBuilder={(i) => <SelvoraHaoFeedTile key={posts[i]!.id} article={posts[i]!} />}
      trailing={!isFollow && !posts.length && <FeedStatus hao={hao} />}
    />
  )
})

const Head = observer(function Head({ channel, hao }: Props) {
  const { catid, config } = channel
  // False or an empty text both leave the logo out.
  const logo = homeChannelUsesInListDecor(config) && homeChannelConfigText(config, 'bigLogo')
  const subTab = (tab: SubTab, label: string) => (
    <Tab selected={hao.subTab === tab} onClick={() => hao.setSubTab(tab)}>
      {label}
    </Tab>
  )
  // Until the banners have loaded their length is undefined, which is not 0, so the backdrop
  // already counts on a carousel. Only a list known to be empty takes that back, and then only on
  // the recommend side.
  return (
    <div className={css.head}>
      <PageBackdrop
        channel={channel}
        hasCarousel={hao.subTab === 'follow' || hao.banners.items?.length !== 0}
      />
      {logo && (
        <div className={css.logo}>
          <HomeChannelIntrinsicLogo
            key={logo}
            bigLogo={logo}
            onHeight={(height) => HomeChannelLogoSlot.report(catid, height)}
          />
        </div>
      )}
      <TabList className={css.subTabs}>
        {subTab('recommend', text('推荐', 'For you'))}
        {subTab('follow', text('关注', 'Following'))}
      </TabList>
      {hao.subTab === 'follow' ? <FollowSide hao={hao} /> : <RecommendSide hao={hao} />}
    </div>
  )
})
