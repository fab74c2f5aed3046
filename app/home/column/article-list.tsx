import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { PagedList } from '../../core/paged-list.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { usePaging } from '../../ui/refresh-list/paged-list-view.tsx'
import { HomeArticleEntry } from '../feed/article-entry.tsx'
import type { HomeArticle } from '../feed/home-article.ts'
import { HomeChannelRefreshBody } from '../feed/refresh-body.tsx'
import css from './article-list.module.css'

interface Props {
  articles: PagedList<HomeArticle>
  storageKey: string
  /** Where a pull asks for more than the articles. */
  onRefresh?: () => Promise<unknown>
  /** Scrolls with the articles. */
  header?: ReactNode
  /** Shows where a pull opens the list. */
  headerBackdrop?: ReactNode
  lastDivider?: boolean
  /** Why there are no articles, unless there simply are none. */
  status?: ReactNode
}

/** All articles of a channel or column, with what its page puts before them. */
export const ChannelArticleList = observer(function ChannelArticleList(props: Props) {
  const { articles, lastDivider = true, status, ...list } = props
  const { items = [] } = articles
  const paging = usePaging(articles)
  return (
    <HomeChannelRefreshBody
      {...paging}
      {...list}
      itemCount={items.length}
      itemBuilder={(i) => (
        <div key={items[i]!.id} className={css.article}>
          <HomeArticleEntry article={items[i]!} showDivider={lastDivider || i < items.length - 1} />
        </div>
      )}
      trailing={!items.length && (status || <ContentEmpty />)}
    />
  )
})
