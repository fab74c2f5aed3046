/*
 * Puts together the home tab: backdrops, header, logo row, the area of the channels and the popup
 * ad. HomeTabController holds the state for all of it. While a channel is selected the area shows
 * the pager; otherwise the gate decides between a message and a status view, and their retry
 * buttons lead back to the controller.
 */
import { observer } from 'mobx-react-lite'
import { ImmersiveAnnotatedRegion } from '../core/screen/immersive-region.tsx'
import { text } from '../core/language.ts'
import { lazyView } from '../core/navigator/lazy-view.tsx'
import { Registry } from '../core/registry.ts'
import { CrossFade } from '../ui/cross-fade.tsx'
import { QvTabsView } from '../ui/tabs/tabs-view.tsx'
import { ChannelLogoRow } from './backdrop/channel-logo-row.tsx'
import { HeaderBackdrops } from './backdrop/header-backdrops.tsx'
import { channelPage } from './channel-pages.tsx'
import { ContentEmpty, HomeContentStatus } from '../ui/status/content-status.tsx'
import { HomeHeader } from './header/home-header.tsx'
import { HomeTabController, type HomeChannelGate } from './home-tab-controller.ts'
import css from './home-tab.module.css'

/**
 * The ad's code is imported separately from this page, and the last argument draws nothing in its
 * place.
 */
const PopupAd = lazyView(
  () => import('../ui/ad/ad.tsx'),
  'QvAd',
  () => null,
)

/** The first main tab: the header, and below it one page for each channel. */
export const HomeTab = observer(function HomeTab() {
  const home = Registry.ensure(HomeTabController)
  const { selected, gate } = home
  // CrossFade gets the same value 'channels' whichever channel is selected, so moving between
  // channels is left to the pager, and only a change to or from a gate counts as a new view. The
  // popup's `waits` passes on the condition that started its timer, as that may have ceased to
  // hold since.
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <div className={css.tab}>
        <HeaderBackdrops />
        <HomeHeader />
        {selected && <ChannelLogoRow channel={selected} />}
        <div className={css.channels}>
          <CrossFade show={selected ? 'channels' : gate}>
            {(shown) => <ChannelArea shows={shown} />}
          </CrossFade>
        </div>
        {home.showPopupAd && (
          <PopupAd grpSn="HOME_POPUP" displayMode="popup" waits={() => !home.popupMayCome} />
        )}
      </div>
    </ImmersiveAnnotatedRegion>
  )
})

/**
 * What to draw comes in as a prop instead of being read from the gate, so a view still draws the
 * state it was given after the gate has moved on.
 */
const ChannelArea = observer(function ChannelArea({ shows }: { shows: HomeChannelGate | 'channels' }) {
  const home = Registry.ensure(HomeTabController)
  const { channels, tabsController } = home
  if (shows === 'channels') {
    // The pager may ask for a place the list no longer has, such as index 3 after it shrank from
    // four channels to two; the check then yields nothing instead of failing in channelPage.
    return (
      <QvTabsView
        controller={tabsController}
        itemCount={channels.length}
        itemBuilder={(i) => channels[i] && channelPage(channels[i], i)}
      />
    )
  }
  // These two cases leave 'loading', 'dataFailed' and 'networkFailed' as the kinds for the status
  // view below.
  if (shows === 'empty' || shows === 'ready') {
    return (
      <div className={css.empty}>
        <ContentEmpty onRetry={() => void home.retryChannels()}>
          {text('暂无频道', 'No channels')}
        </ContentEmpty>
      </div>
    )
  }
  return <HomeContentStatus kind={shows} channelMark onRetry={() => void home.retryChannels()} />
})
