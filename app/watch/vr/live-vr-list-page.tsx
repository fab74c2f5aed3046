import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import { defaultFooter } from '../../ui/refresh-list/refresh-footer.tsx'
import { TapToRetry } from '../../ui/status/load-failure.tsx'
import { LiveVrRepository, type VrCategory } from './live-vr-repository.ts'
import { openVrItem } from './open-vr.tsx'
import { PickCard } from './vr-cards.tsx'
import { VrPage } from './vr-page.tsx'
import css from './vr-pages.module.css'

const toastFailure = () => QvToast.show(text('加载失败，请重试', "Couldn't load. Try again"))

/** All entries of a category; without one, all that are featured. */
export const LiveVrListPage = observer(function LiveVrListPage({ category }: { category?: VrCategory }) {
  const fetch = (page: number) =>
    category
      ? LiveVrRepository.fetchCategory(category.id, page, category.routeId)
      : LiveVrRepository.fetchAll(page)
  const list = useController(() => new PagedList({ fetch, onKeptRows: toastFailure }))
  useEffect(() => void list.ensureLoaded(), [list])
  const loadMore = async () => {
    const result = await list.loadMore()
    if (result === 'failed') toastFailure()
    return result
  }
  return (
    <VrPage title={category ? <TranslatedText text={category.name} /> : text('精选全景', 'Featured')}>
      <PagedListView
        list={list}
        onLoadMore={list.hasMore ? loadMore : undefined}
        loadMoreDistance={240}
        insets="calc(12 * var(--px)) calc(16 * var(--px)) calc(16 * var(--px) + env(safe-area-inset-bottom))"
        footerBuilder={defaultFooter(text('没有更多了', 'No more posts'))}
        failed={<TapToRetry onRetry={list.refresh} />}
        empty={<ContentEmpty>{text('暂无全景', 'No panoramas')}</ContentEmpty>}
      >
        {(item) => (
          <div className={css.row}>
            <PickCard item={item} onTap={() => openVrItem(item)} />
          </div>
        )}
      </PagedListView>
    </VrPage>
  )
})
