/*
 * Shows the posts of one topic, page by page, under a heading with the topic's name. The id from
 * the page's arguments drives a PagedList, and the page shows a retry note, a loading sign, an
 * empty note or the cards, according to that list. A title handed over by the opener is remembered
 * for its id, so that a later visit with the bare id can still show a name.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { useArguments } from '../../../core/navigator/navigator-view.tsx'
import { PagedList } from '../../../core/paged-list.ts'
import { useController } from '../../../core/registry.ts'
import { fieldText } from '../../../core/server/fields.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { Rows } from '../../../ui/refresh-list/rows.tsx'
import { SnapshotFeedPostCard } from '../../posts/card/post-card.tsx'
import type { TopicFeedArguments } from '../../posts/open-post.ts'
import { normalizeSnapshotTopicKeyword } from '../../posts/store/topics.ts'
import { TavrinRepository } from '../../posts/tavrin-repository.ts'
import { WhitePage } from '../../white-page.tsx'
import { LoadMoreButton } from '../load-more-button.tsx'
import { useIdArgument } from '../open-snapshot-pages.ts'
import css from './topics.module.css'

/** The snapshots of one topic, newest first. */
export const SnapshotTopicFeedPage = observer(function SnapshotTopicFeedPage() {
  const topicId = useIdArgument()
  const given = fieldText(useArguments<TopicFeedArguments>().title)
  const posts = useController(() => new PagedList({ fetch: (page) => fetchPage(topicId, page) }))
  // Set when loading a further page fails. The retry note then takes the place of the whole feed,
  // cards included, and retrying restarts the list.
  const [brokeOff, setBrokeOff] = useState(false)
  useEffect(() => {
    TavrinRepository.rememberSnapshotTopicTitle(topicId, given)
    void posts.ensureLoaded()
  }, [posts])
  const retry = () => {
    setBrokeOff(false)
    void posts.restart()
  }
  const { items } = posts
  // The opener's title comes first, then the remembered one, then a general word. The keyword is
  // normalized before the hash is put in front, so '#海#' becomes '# 海'.
  const title = given || TavrinRepository.snapshotTopicTitle(topicId) || '话题'
  return (
    <WhitePage title={`# ${normalizeSnapshotTopicKeyword(title)}`}>
      {posts.failure || brokeOff ? (
        <RetryNote onRetry={retry} />
      ) : !items ? (
        <QvPageLoading />
      ) : !items.length ? (
        <PageNote>这个话题还没有动态</PageNote>
      ) : (
        <div className={css.feed}>
          <Rows
            count={items.length}
            builder={(i) => (
              <div key={items[i]!.id} className={css.post}>
                <SnapshotFeedPostCard post={items[i]!} />
              </div>
            )}
          />
          {posts.hasMore && <LoadMoreButton load={posts.loadMore} onFailure={() => setBrokeOff(true)} />}
        </div>
      )}
    </WhitePage>
  )
})

/**
 * Throwing makes a missing id an ordinary failed load, so the page offers its retry note and sends
 * no request.
 */
async function fetchPage(topicId: string, page: number) {
  // Without one, the server would answer the posts of all topics.
  if (!topicId) throw new Error('No topic was named')
  return TavrinRepository.fetchPosts('snapshot', page, { topicId })
}
