/*
 * Draws the top of the home tab: a row with the brand picture, the search bar and the quick
 * buttons, and below it the strip of channels. It keeps no state of its own. The channels, the
 * gate and the tabs controller come from HomeTabController, and home-tab.tsx hands that same tabs
 * controller to the pager, which ties the strip to the pages. Being an observer, it draws again
 * when the list or the gate changes.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry } from '../../core/registry.ts'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { QvTabs } from '../../ui/tabs/tabs.tsx'
import { homeChannelDisplayName, type HomeChannel } from '../channels/channel-map.ts'
import { homeChannelLabel } from '../channels/channel-names.ts'
import { HomeEditionButton } from '../edition/home-edition-button.tsx'
import { HomeEditionController } from '../../core/home-edition.ts'
import { HomeFeatureGuideAnchors } from '../guide/guide-anchors.ts'
import { HomeTabController } from '../home-tab-controller.ts'
import css from './home-header.module.css'
import { HomeSearchBar } from './home-search-bar.tsx'

/**
 * The pictures are named by text alone and nothing imports them, so a renamed file shows up only
 * as an image that fails to load.
 */
const icons = '/assets/home_redesign/icons'

/** The brand, the search, the quick actions and the strip of channels. */
export const HomeHeader = observer(function HomeHeader() {
  const home = Registry.ensure(HomeTabController)
  // The strip's div is there even without tabs in it. With no channels and the gate at 'loading'
  // or 'dataFailed' it stays empty; at 'empty' QvTabs is drawn with no tabs but still with its
  // menu.
  return (
    <header className={css.header}>
      <div className={css.brandRow}>
        <span className={css.mark}>
          <img src={`${icons}/brand_palm.png`} width={32} height={32} alt="" />
        </span>
        <HomeSearchBar />
        <div ref={HomeFeatureGuideAnchors.quickActions} className={css.actions}>
          <button
            className={css.mark}
            aria-label={text('打开看电视', 'Watch TV')}
            onClick={() => WatchEntryRequest.openWatchTvFromHome()}
          >
            <img src={`${icons}/orvek_watch_tv.gif`} width={30} height={23} alt="" />
          </button>
          <button
            className={css.mark}
            aria-label={text('AI 助手', 'Assistant')}
            onClick={() => void QvNavigator.push('/ai-assistant')}
          >
            <img src={`${icons}/mascot_monkey.png`} width={32} height={32} alt="" />
          </button>
          <HomeEditionButton label="EN" onTap={HomeEditionController.showEnglish} />
        </div>
      </div>
      <div className={css.strip}>
        {/* Without a channel, the way to the manager is the way to get one back. */}
        {(home.channels.length > 0 || home.gate === 'empty') && (
          <QvTabs
            ref={HomeFeatureGuideAnchors.channelTabs}
            tabs={home.channels}
            labelOf={(channel: HomeChannel) => homeChannelLabel(homeChannelDisplayName(channel))}
            controller={home.tabsController}
            onMenuTap={() => void home.openCategoryManager()}
          />
        )}
      </div>
    </header>
  )
})
