import { observer } from 'mobx-react-lite'
import { Fragment, useEffect, useRef, useState, type ComponentProps, type ReactNode } from 'react'
import type { PagedList } from '../../core/paged-list.ts'
import { ContentEmpty, HomeContentStatus } from '../status/content-status.tsx'
import { QvRefreshController } from './refresh-controller.ts'
import { QvRefreshList } from './refresh-list.tsx'

type ListProps = ComponentProps<typeof QvRefreshList>

/** What a refresh list needs to follow a paged one; for observers. A page that pulls for more gives its own `onRefresh`. */
export function usePaging<Row, Filter>(list: PagedList<Row, Filter> | undefined) {
  const [controller] = useState(() => new QvRefreshController())
  useEffect(() => controller.reset(), [list, list?.renewals])
  return {
    controller,
    onRefresh: list?.refresh,
    onLoadMore: list?.hasMore ? list.loadMore : undefined,
    noMore: Boolean(list?.items?.length) && !list?.hasMore,
    page: list?.page,
    outdated: list?.isOutdated,
    loadWhileShort: true,
  } satisfies ListProps
}

interface Props<Row, Filter> extends Omit<ListProps, 'children' | 'itemCount' | 'itemBuilder'> {
  list: PagedList<Row, Filter>
  /** One row, or with `columns` one cell. */
  children: (row: Row, index: number) => ReactNode
  columns?: number
  /** Between the cells of a row, as a style length. */
  columnGap?: string
  /** In place of the usual views for the first load, its failure, and a list without rows. */
  waiting?: ReactNode
  failed?: ReactNode
  empty?: ReactNode
}

/** A paged list in all its states. Its owner starts it, with `ensureLoaded`. */
export const PagedListView = observer(function PagedListView<Row, Filter>(props: Props<Row, Filter>) {
  const { list, children: cell, columns = 1, columnGap, waiting, failed, empty, trailing, ...rest } = props
  const paging = usePaging(list)
  const own = useRef<HTMLDivElement>(null)
  const scroller = props.scroller ?? own
  useTopOnChange(scroller, list.loadedFilter)

  const { items, failure } = list
  if (!items) {
    const kind = failure ? (`${failure}Failed` as const) : 'loading'
    return (failure ? failed : waiting) ?? <HomeContentStatus kind={kind} onRetry={list.refresh} />
  }
  const line = { display: 'grid', gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`, columnGap }
  return (
    <QvRefreshList
      {...paging}
      {...rest}
      scroller={scroller}
      itemCount={Math.ceil(items.length / columns)}
      itemBuilder={(i) => {
        const rows = items.slice(i * columns, (i + 1) * columns)
        return (
          <div key={String(list.idOf(rows[0]!))} style={line}>
            {rows.map((row, place) => (
              <Fragment key={String(list.idOf(row))}>{cell(row, i * columns + place)}</Fragment>
            ))}
          </div>
        )
      }}
      trailing={items.length || list.hasMore ? trailing : (empty ?? <ContentEmpty />)}
    />
  )
})

/** The rows of another filter are read from their beginning. */
function useTopOnChange(scroller: NonNullable<ListProps['scroller']>, filter: unknown) {
  const before = useRef(filter)
  useEffect(() => {
    if (before.current !== filter) scroller.current?.scrollTo({ top: 0 })
    before.current = filter
  }, [filter])
}
