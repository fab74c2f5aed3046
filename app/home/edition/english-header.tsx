import { observer } from 'mobx-react-lite'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry } from '../../core/registry.ts'
import { QvTabs } from '../../ui/tabs/tabs.tsx'
import { SearchEntry } from '../header/search-entry.tsx'
import { HomeTabController } from '../home-tab-controller.ts'
import type { EnglishChannels } from './english-channels.ts'
import css from './english-header.module.css'
import { HomeEditionButton } from './home-edition-button.tsx'
import { HomeEditionController } from '../../core/home-edition.ts'

const icons = '/assets/home_redesign/icons'
const searchArguments = () => ({ hint: 'Search' })

/** The brand, the search, the way back to the Chinese edition and the strip of English channels. */
export const EnglishHeader = observer(function EnglishHeader({ channels }: { channels: EnglishChannels }) {
  return (
    <header className={css.header}>
      <div className={css.brandRow}>
        <img className={css.brand} src={`${icons}/brand_selvora_touch_tab.png`} alt="Selvora Touch" />
        <SearchEntry label="Search" arguments={searchArguments}>
          Search
        </SearchEntry>
        <button
          className={css.mark}
          aria-label="Lumio"
          onClick={() => void QvNavigator.push('/ai-assistant')}
        >
          <img src={`${icons}/mascot_monkey.png`} width={32} height={32} alt="" />
        </button>
        <HomeEditionButton label="中文" onTap={HomeEditionController.showChinese} />
      </div>
      <div className={css.strip}>
        <QvTabs
          tabs={channels.names}
          labelOf={(name: string) => name}
          controller={channels.tabsController}
          onMenuTap={() => void Registry.ensure(HomeTabController).openCategoryManager()}
        />
      </div>
    </header>
  )
})
