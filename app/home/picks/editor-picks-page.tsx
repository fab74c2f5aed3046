/*
 * Shows one block of recommended items as a waterfall that loads page by page. The page takes its
 * title and block from the navigation arguments, builds a PagedList over that block and asks for
 * the first page in an effect. Picks observes the list and chooses between loading, retry, cards
 * and the empty note.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { HomeInlineBanner } from '../../content/inline-banner.ts'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { fieldText } from '../../core/server/fields.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { RetryNote } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { usePaging } from '../../ui/refresh-list/paged-list-view.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { HomeHotFeed } from '../news/hot-feed.ts'
import type { WaterfallItem } from '../waterfall/waterfall-card.tsx'
import { Waterfall } from '../waterfall/waterfall.tsx'
import { editorPicksBlock, openHomeEditorPickItem, type EditorPicksArguments } from './open-editor-pick.ts'

/**
 * Carries both shapes: the waterfall reads the card fields, and a tapped item goes on to
 * openHomeEditorPickItem, which needs the banner fields.
 */
type EditorPick = HomeInlineBanner & WaterfallItem

/** All that the editors recommend, as a waterfall. */
export const HomeEditorPicksPage = observer(function HomeEditorPicksPage() {
  const { title, sn } = useArguments<EditorPicksArguments>()
  // Arguments without a usable `sn` fall back to the default block.
  const block = fieldText(sn) || editorPicksBlock
  const picks = useController(() => new PagedList({ fetch: (page) => fetchPicks(block, page) }))
  useEffect(() => void picks.ensureLoaded(), [picks])
  return (
    <Page title={fieldText(title) || text('编辑精选', "Editor's Picks")}>
      <Picks picks={picks} />
    </Page>
  )
})

/**
 * Copies `image` and `pubDate` to the names the card expects. The block is encoded first, so 'a&b'
 * is handed on as 'a%26b'.
 */
async function fetchPicks(block: string, page: number) {
  const { items, hasMore } = await HomeHotFeed.editorPicksPage(page, encodeURIComponent(block))
  return {
    items: items.map((pick): EditorPick => ({ ...pick, cover: pick.image, timeText: pick.pubDate })),
    hasMore,
  }
}

const Picks = observer(function Picks({ picks }: { picks: PagedList<EditorPick> }) {
  const paging = usePaging(picks)
  const { items, failure, renewals, hasMore } = picks
  // A failure takes the whole page only while there are no items at all. An empty array counts as
  // loaded: with `hasMore` it still gets the waterfall, and without it the empty note.
  if (!items) return failure ? <RetryNote onRetry={picks.refresh} /> : <QvPageLoading />
  return (
    <QvRefreshList {...paging} loadMoreDistance={160} insets="0 0 env(safe-area-inset-bottom)">
      {items.length || hasMore ? (
        <Waterfall items={items} renewal={renewals} onOpen={openHomeEditorPickItem} />
      ) : (
        <ContentEmpty />
      )}
    </QvRefreshList>
  )
})
