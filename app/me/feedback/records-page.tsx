import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { retrySignedIn } from '../../account/retry-signed-in.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { PageNote, TextButton } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { usePaging } from '../../ui/refresh-list/paged-list-view.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { FilterTabs, type FilterTab } from '../lists/filter-tabs.tsx'
import { ListFailure } from '../lists/mine-list-view.tsx'
import { FeedbackRecords, type FeedbackFilter } from './feedback-records.ts'
import { MineFeedbackRepository } from './feedback-repository.ts'
import { feedbackRoute, openFeedback } from './open-feedback.ts'
import { RecordCard } from './record-card.tsx'
import css from './records-page.module.css'

const emptyTexts: Record<FeedbackFilter, [string, string]> = {
  all: ['暂无反馈记录', 'No feedback yet'],
  pending: ['暂无待回复的反馈', 'No pending feedback'],
  replied: ['暂无已回复的反馈', 'No replied feedback'],
}

/** The user's own feedback, with the replies. */
export const MineFeedbackRecordsPage = observer(function MineFeedbackRecordsPage() {
  const layer = useLayer()
  const records = useController(() => new FeedbackRecords())
  const isOnTop = QvNavigator.pages.at(-1) === layer
  // A message may still be on its way from the form underneath.
  const isStale = MineFeedbackRepository.feedbackRecordsStale
  useEffect(() => void (isOnTop && records.refreshIfOutdated()), [isOnTop, isStale, records])

  const tabs: FilterTab<FeedbackFilter>[] = [
    { key: 'all', label: text('全部', 'All') },
    { key: 'pending', label: text('待回复', 'Pending') },
    { key: 'replied', label: text('已回复', 'Replied') },
  ]
  const write = () => {
    if (QvNavigator.pages.at(-2)?.name === feedbackRoute) QvNavigator.close(layer)
    else void openFeedback()
  }
  return (
    <Page title={text('我的反馈', 'My feedback')}>
      <FilterTabs
        tabs={tabs}
        selected={records.filter}
        onSelect={(filter) => (records.filter = filter)}
        color="#8d98a7"
        bar={[24, 3]}
      />
      <div className={css.body}>
        <RecordList key={records.filter} records={records} />
      </div>
      <div className={css.bar}>
        <button className={css.write} onClick={write}>
          {text('写反馈', 'Write feedback')}
        </button>
      </div>
    </Page>
  )
})

const RecordList = observer(function RecordList({ records }: { records: FeedbackRecords }) {
  const { list, visible } = records
  const paging = usePaging(list)
  if (!list.items && !list.failure) return <QvPageLoading />
  if (!list.items) {
    return (
      <ListFailure onRetry={() => retrySignedIn(list.refresh)} retryText={text('重试', 'Retry')}>
        {text('加载失败，请重试', "Couldn't load. Try again")}
      </ListFailure>
    )
  }
  const more = list.hasMore && (
    <TextButton onTap={records.loadMore}>{text('继续加载', 'Load more')}</TextButton>
  )
  return (
    <QvRefreshList
      {...paging}
      onLoadMore={list.hasMore && list.items.length ? records.loadMore : undefined}
      // A filter asks for nothing by itself: where it leaves few rows, the user is offered more.
      loadWhileShort={false}
      manualLoadWhenShort={visible.length > 0}
      insets="calc(12 * var(--px)) calc(16 * var(--px)) 0"
      itemCount={visible.length}
      itemBuilder={(i) => (
        <div key={visible[i]!.id} className={css.row}>
          <RecordCard record={visible[i]!} />
        </div>
      )}
      trailing={
        !visible.length && (
          <div className={css.empty}>
            <PageNote action={more}>{text(...emptyTexts[records.filter])}</PageNote>
          </div>
        )
      }
    />
  )
})
