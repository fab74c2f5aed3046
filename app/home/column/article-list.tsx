import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { editionText } from '../../core/home-edition.ts'
import type { PagedList } from '../../core/paged-list.ts'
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
}

/** All articles of a channel or column, with what its page puts before them. */
export const ChannelArticleList = observer(function ChannelArticleList({ articles, ...list }: Props) {
  const { items = [] } = articles
  const paging = usePaging(articles)
  return (
    <HomeChannelRefreshBody
      {...paging}
      {...list}
      itemCount={items.length}
      itemBuilder={(i) => (
        <div key={items[i]!.id} className={css.article}>
          <HomeArticleEntry article={items[i]!} />
        </div>
      )}
      trailing={!items.length && <p className={css.empty}>{editionText('暂无内容', 'Nothing here yet')}</p>}
    />
  )
})
