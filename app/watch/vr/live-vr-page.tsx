import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { text } from '../../core/language.ts'
import { Loaded } from '../../core/loaded.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { ContentEmpty, HomeContentStatus } from '../../ui/status/content-status.tsx'
import { TapToRetry } from '../../ui/status/load-failure.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { LiveVrListPage } from './live-vr-list-page.tsx'
import { LiveVrRepository, type VrCategory } from './live-vr-repository.ts'
import { openVrItem } from './open-vr.tsx'
import { CategoryRow, HeroCarousel, PickCard } from './vr-cards.tsx'
import css from './vr-pages.module.css'

/** The Watch tab's page of panoramas: the heroes, the categories and the featured ones. */
export const LiveVrPage = observer(function LiveVrPage() {
  const home = useController(() => new Loaded(() => LiveVrRepository.fetchHome()))
  useEffect(() => void home.refresh(), [home])
  const openList = (category?: VrCategory) => QvNavigator.pushPage(<LiveVrListPage category={category} />)

  const reload = async () => {
    const result = await home.refresh()
    if (home.failure) QvToast.show(text('内容加载失败', "Couldn't load"))
    return result
  }

  if (!home.value)
    return <HomeContentStatus kind={home.failure ? 'dataFailed' : 'loading'} onRetry={home.refresh} />
  const { top, categories, featured } = home.value
  return (
    <div className={css.home}>
      <QvRefreshList onRefresh={reload}>
        <div className={css.content}>
          {top.length > 0 && <HeroCarousel items={top} onTap={openVrItem} />}
          {categories.length > 0 && <CategoryRow categories={categories} onTap={openList} />}
          <header className={css.head}>
            <h2>{text('精选全景', 'Featured')}</h2>
            <button onClick={() => openList()}>
              {text('全部', 'All')}
              <svg viewBox="0 0 16 16" aria-hidden="true">
                <path d="m6 4 4 4-4 4" />
              </svg>
            </button>
          </header>
          {!featured && <TapToRetry onRetry={reload} />}
          {featured?.length === 0 && <ContentEmpty>{text('暂无全景', 'No panoramas')}</ContentEmpty>}
          <div className={css.grid}>
            {featured?.map((item, place) => (
              <PickCard key={place} item={item} onTap={() => openVrItem(item)} />
            ))}
          </div>
        </div>
      </QvRefreshList>
    </div>
  )
})
