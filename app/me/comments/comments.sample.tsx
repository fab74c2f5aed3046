/*
 * Offers a button that opens the comments page with the catalogue as its content.
 */
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { pause } from '../../phone/waiting.ts'
import { TextButton } from '../../ui/status/page-note.tsx'
import { commentCatalogue } from './comment-catalogue.ts'
import type { FetchComments } from './comment-list.ts'
import { MineCommentsPage } from './comments-page.tsx'

/**
 * Waits 600 ms so that the skeleton can be seen, then applies the filter itself; the page number
 * is ignored, as there is one page.
 */
const fetch: FetchComments = async (_page, filter) => {
  await pause(600)
  return {
    items: commentCatalogue().filter(({ status }) => filter === 'all' || status === filter),
    hasMore: false,
  }
}

/** The page as it will be once a server lists the comments. */
export const WithComments = () => (
  <TextButton onTap={() => QvNavigator.pushPage(<MineCommentsPage fetch={fetch} />)}>我的评论</TextButton>
)
