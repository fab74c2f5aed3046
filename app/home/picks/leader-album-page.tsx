/*
 * Lists the articles of one column, page by page. The column id comes from the navigation
 * arguments and is checked when a page is fetched, not when the screen is drawn, so a bad id
 * appears as an ordinary load failure.
 */
import { useEffect } from 'react'
import { ArticleService } from '../../content/article-service.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { fieldText, isServerId } from '../../core/server/fields.ts'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { Page } from '../../ui/page/page.tsx'
import { PlainArticleList } from '../feed/plain-article-list.tsx'
import type { LeaderAlbumArguments } from './open-leader-album.ts'

/** The articles of one leader's column. */
export function HomeLeaderAlbumPage() {
  const { title, id } = useArguments<LeaderAlbumArguments>()
  const articles = useController(() => new PagedList({ fetch: (page) => albumPage(id, page) }))
  useEffect(() => void articles.ensureLoaded(), [articles])
  return (
    <Page title={fieldText(title)}>
      <PlainArticleList list={articles} waiting={<QvPageLoading />} />
    </Page>
  )
}

async function albumPage(id: unknown, page: number) {
  const column = fieldText(id)
  // Throwing, rather than returning an empty page, gives the reader a retry button; no request is
  // sent.
  if (!isServerId(column)) throw new Error('The album has no column')
  const records = await ArticleService.articleList(column, page)
  // A record without `miId` gets its place as id: the third row of page 2 becomes '2.2'.
  return {
    items: records.map((raw, i) => ({ id: fieldText(raw.miId) || `${page}.${i}`, raw })),
    hasMore: records.length >= 10,
  }
}
