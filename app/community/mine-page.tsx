import { observer } from 'mobx-react-lite'
import { useEffect, type ReactNode } from 'react'
import { retrySignedIn } from '../account/retry-signed-in.ts'
import { QvPageLoading } from '../ui/status/page-loading.tsx'
import { RetryNote } from '../ui/status/page-note.tsx'
import { PagedListView } from '../ui/refresh-list/paged-list-view.tsx'
import { Tab, TabList } from '../ui/tabs/tab-list.tsx'
import css from './mine-page.module.css'
import type { CountedList } from './posts/counted-list.ts'
import { WhitePage } from './white-page.tsx'

interface Props<Row, Status> {
  /** What the user has sent in, such as "随手拍": the title, the count and the last line name it. */
  noun: string
  /** At the right of the top bar. */
  action: { label: string; onTap: () => unknown }
  /** Without a status, all of them. */
  tabs: readonly { label: string; status?: Status }[]
  list: CountedList<Row, Status | undefined>
  storageKey: string
  /** Above the rows, also while there are none. */
  entry?: ReactNode
  empty: ReactNode
  children: (row: Row) => ReactNode
}

/** What the user has sent in, by its status. It starts its list. */
export const MinePage = observer(function MinePage<Row, Status>(props: Props<Row, Status>) {
  const { noun, action, tabs, list, children: card } = props
  useEffect(() => void list.ensureLoaded(), [list])
  return (
    <WhitePage
      title={`我的${noun}`}
      height={56}
      trailingWidth={80}
      actions={
        <button className={css.action} onClick={() => action.onTap()}>
          {action.label}
        </button>
      }
    >
      <TabList className={css.tabs}>
        {tabs.map(({ label, status }) => (
          <Tab key={label} selected={status === list.filter} onClick={() => list.choose(status)}>
            {label}
          </Tab>
        ))}
      </TabList>
      <p className={css.count}>
        {(list.items || (list.renewals > 0 && !list.failure)) && `共 ${list.total} 条${noun}`}
      </p>
      {props.entry}
      {list.items?.length === 0 && !list.hasMore ? (
        props.empty
      ) : (
        <PagedListView
          list={list}
          storageKey={props.storageKey}
          loadMoreDistance={120}
          noMore={false}
          insets="0 0 env(safe-area-inset-bottom)"
          waiting={<QvPageLoading />}
          failed={<RetryNote onRetry={() => retrySignedIn(list.refresh)} />}
          trailing={!list.hasMore && <p className={css.end}>{`已显示全部${noun}`}</p>}
        >
          {(row) => <div className={css.row}>{card(row)}</div>}
        </PagedListView>
      )}
    </WhitePage>
  )
})
