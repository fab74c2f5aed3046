import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { fieldText } from '../../core/server/fields.ts'
import { BluePage } from '../../ui/page/blue-page.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { RetryNote } from '../../ui/status/page-note.tsx'
import { Rows } from '../../ui/refresh-list/rows.tsx'
import { SnapshotFeedPostCard } from '../posts/card/post-card.tsx'
import type { CirclePost } from '../posts/circle-post.ts'
import { TavrinRepository } from '../posts/tavrin-repository.ts'
import css from './feed.module.css'

/** Every post of one category in a single list. Only links lead here. */
export const CircleFeedListPage = observer(function CircleFeedListPage() {
  const given = useArguments<{ categoryId: unknown; categoryLabel: unknown }>()
  const category = fieldText(given.categoryId) || 'recommend'
  const label = fieldText(given.categoryLabel) || '推荐动态'
  const list: PagedList<CirclePost> = useController(
    () => new PagedList({ fetch: () => fetchAll(category, () => list.loading) }),
  )
  useEffect(() => void list.ensureLoaded(), [list])
  const { items } = list
  return (
    <BluePage title={`圈友动态 · ${label}`} background="#f4f7fa">
      {list.failure ? (
        <RetryNote onRetry={list.refresh} />
      ) : !items ? (
        <QvPageLoading />
      ) : !items.length ? (
        <p className={css.empty}>「{label}」暂无动态</p>
      ) : (
        <div className={css.all}>
          <Rows
            count={items.length}
            builder={(i) => (
              <div key={items[i]!.id} className={css.post}>
                <SnapshotFeedPostCard post={items[i]!} />
              </div>
            )}
          />
        </div>
      )}
    </BluePage>
  )
})

/** Page after page, until the server has no more, or nothing new, or nobody waits any longer. */
async function fetchAll(category: string, isWanted: () => boolean) {
  const posts = new Set<CirclePost>()
  for (let page = 1; isWanted(); page++) {
    const known = posts.size
    const { items, hasMore } = await TavrinRepository.fetchPosts(category, page)
    for (const post of items) posts.add(post)
    if (!hasMore || posts.size === known) break
  }
  return { items: [...posts], hasMore: false }
}
