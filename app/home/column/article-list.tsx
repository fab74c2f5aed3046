import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { editionText } from '../../core/home-edition.ts'
import { HomeArticleEntry } from '../feed/article-entry.tsx'
import type { ChannelArticles } from '../feed/channel-articles.ts'
import { HomeChannelRefreshBody } from '../feed/refresh-body.tsx'
import css from './article-list.module.css'

interface Props {
  articles: Pick<ChannelArticles, 'items' | 'hasMore' | 'loadMore'>
  storageKey: string
  onRefresh: () => Promise<void>
  /** Scrolls with the articles. */
  header?: ReactNode
  /** Shows where a pull opens the list. */
  headerBackdrop?: ReactNode
}

/** All articles of a channel or column, with what its page puts before them. */
export const ChannelArticleList = observer(function ChannelArticleList({ articles, ...list }: Props) {
  const { items = [], hasMore, loadMore } = articles
  return (
    <HomeChannelRefreshBody
      {...list}
      onLoadMore={hasMore ? loadMore : undefined}
      noMore={items.length > 0 && !hasMore}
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
