import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { ArticleRecord } from '../../content/article-service.ts'
import type { PagedList } from '../../core/paged-list.ts'
import { QvArticleItem } from '../../ui/article/article-item.tsx'
import { RetryNote } from '../../ui/status/page-note.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'

interface Props<Row> {
  list: PagedList<Row>
  waiting: ReactNode
  /** Without it, the list can't be pulled. */
  onRefresh?: () => unknown
}

/** The body of a page that holds articles and nothing else. */
export const PlainArticleList = observer(function PlainArticleList<Row extends { raw: ArticleRecord }>(
  props: Props<Row>,
) {
  const { list, waiting, onRefresh } = props
  return (
    <PagedListView
      list={list}
      waiting={waiting}
      failed={<RetryNote short onRetry={list.refresh} />}
      onRefresh={onRefresh}
      insets="0 0 calc(env(safe-area-inset-bottom) + 16px)"
      loadMoreDistance={240}
      retryNearEnd
      noMoreText=""
    >
      {({ raw }, i) => (
        <QvArticleItem item={raw} insets={articleInsets} showDivider={i < list.items!.length - 1} />
      )}
    </PagedListView>
  )
})

/** Lines a row up with the titles of its page. */
export const articleInsets = '15px 16px 0'
