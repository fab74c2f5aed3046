/*
 * Shows one of two lists of circles on the same page: those to discover, as cards in two columns,
 * or the joined ones, as plain rows in one. The mode from the page's arguments picks the wording,
 * the layout and the `CircleList` behind them. That list fetches the circles, opens them, and
 * drops one whose membership no longer fits the mode.
 */
import { observer } from 'mobx-react-lite'
import { useArguments } from '../../../core/navigator/navigator-view.tsx'
import { useController } from '../../../core/registry.ts'
import { ContentEmpty } from '../../../ui/status/content-status.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { InterestMediaImage } from '../../posts/card/post-pictures.tsx'
import { DiscoverCircleCard } from '../cards/circle-cards.tsx'
import { RetryNote } from '../../../ui/status/page-note.tsx'
import { memberLabel, postCountLabel, type InterestCircle } from '../interest-circle.ts'
import type { CircleListArguments } from '../open-circle.ts'
import css from './circle-list-page.module.css'
import { CircleList } from './circle-list.ts'

/** Every circle that there is to discover; for links also the joined ones, as plain rows. */
export const InterestCircleListPage = observer(function InterestCircleListPage() {
  // Any mode but 'discover', a missing one included, shows the joined circles.
  const discovers = useArguments<CircleListArguments>().mode === 'discover'
  // The mode sets more than the fetch: in 'discover' a circle that gets joined leaves the list, in
  // 'my' one that is left does.
  const list = useController(() => new CircleList(discovers ? 'discover' : 'my'))
  return (
    <Page title={discovers ? '发现圈子' : '我的圈子'} foregroundColor="#333" background="#f4f7fa">
      <PagedListView
        list={list}
        storageKey={discovers ? 'tavrin_interest_all_circles' : 'tavrin_interest_my_circles_list'}
        columns={discovers ? 2 : 1}
        columnGap="calc(12 * var(--px))"
        insets="calc(16 * var(--px)) calc(16 * var(--px)) env(safe-area-inset-bottom)"
        loadMoreDistance={120}
        waiting={<QvPageLoading />}
        failed={<RetryNote onRetry={list.refresh}>加载失败，点击重试</RetryNote>}
        empty={<ContentEmpty>暂无圈子</ContentEmpty>}
      >
        {(circle) => (
          <div className={css.cell}>
            {discovers ? (
              <DiscoverCircleCard circle={circle} onOpen={list.openCircle} />
            ) : (
              <JoinedRow circle={circle} onOpen={() => list.openCircle(circle)} />
            )}
          </div>
        )}
      </PagedListView>
    </Page>
  )
})

/**
 * The button passes its click event to `onOpen`, so the page wraps `openCircle` in a function that
 * supplies the circle. The founder's tag needs `createdByMe`, which `parseInterestCircleRow`
 * leaves false: it has to be set on the record after parsing.
 */
const JoinedRow = ({ circle, onOpen }: { circle: InterestCircle; onOpen: () => unknown }) => (
  <button className={css.row} onClick={onOpen}>
    <InterestMediaImage path={circle.coverUrl} width={56} height={56} className={css.cover} />
    <span className={css.words}>
      <b>{circle.name}</b>
      {memberLabel(circle)} · {postCountLabel(circle)}
    </span>
    {circle.createdByMe && <span className={css.own}>我创建的</span>}
  </button>
)
