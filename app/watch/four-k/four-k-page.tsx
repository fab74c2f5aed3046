/*
 * Shows the lives of all categories with the chips above the cards. A status fills the whole page
 * until the list first has items; after that, loading and emptiness appear below the chips, which
 * stay in reach.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useController } from '../../core/registry.ts'
import { ContentEmpty, HomeContentStatus } from '../../ui/status/content-status.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { FourKCategoryBar } from './four-k-layout.tsx'
import { FourKListView } from './four-k-list-view.tsx'
import { FourKList } from './four-k-list.ts'
import css from './four-k-pages.module.css'

/** The Watch tab's page of all lives, with a chip for each category. */
export const FourKLivePage = observer(function FourKLivePage() {
  const list = useController(() => new FourKList('all'))
  const { items, failure, loading } = list
  // Only missing items stop here; an empty array goes on to the notice below the chips.
  if (!items)
    return <HomeContentStatus kind={failure ? `${failure}Failed` : 'loading'} onRetry={list.refresh} />
  // While the list is loading the ring takes the place of the cards. Otherwise, with at least one
  // item, instead is false and the cards show.
  return (
    <FourKListView
      list={list}
      header={
        <div className={css.categories}>
          <FourKCategoryBar selected={list.filter} onSelected={list.select} />
        </div>
      }
      instead={
        loading ? (
          <div className={css.waiting} role="progressbar" aria-label={text('正在加载', 'Loading')}>
            <ProgressRing size={28} stroke={2.5} />
          </div>
        ) : (
          !items.length && (
            <ContentEmpty>{text('该分类暂无内容', 'Nothing in this category yet')}</ContentEmpty>
          )
        )
      }
    />
  )
})
