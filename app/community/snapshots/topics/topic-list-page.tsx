/*
 * Lists the hot topics in pages of twenty and opens a topic's feed at a tap. A PagedList fetches
 * them and PagedListView chooses between the waiting, failed and empty views and the rows. The
 * title, mark and number of participants in a row come from the topic itself.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { PagedList } from '../../../core/paged-list.ts'
import { useController } from '../../../core/registry.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { openTopicFeed } from '../../posts/open-post.ts'
import { TavrinRepository } from '../../posts/tavrin-repository.ts'
import { Chevron } from '../../section-title.tsx'
import { WhitePage } from '../../white-page.tsx'
import { Participants, TopicMark } from './topic-mark.tsx'
import css from './topics.module.css'

/** All hot topics. */
export const SnapshotTopicListPage = observer(function SnapshotTopicListPage() {
  // The list is made in a factory, so that useController decides when one is needed instead of
  // every render building its own.
  const topics = useController(
    () => new PagedList({ fetch: (page) => TavrinRepository.fetchSnapshotTopicsPage(page, 20) }),
  )
  // void discards the promise, because React takes what an effect returns for its cleanup
  // function.
  useEffect(() => void topics.ensureLoaded(), [topics])
  return (
    <WhitePage title="全部话题">
      <PagedListView
        list={topics}
        storageKey="tavrin_snapshot_topics"
        insets="0 0 calc(16 * var(--px) + env(safe-area-inset-bottom))"
        waiting={<QvPageLoading />}
        failed={<RetryNote onRetry={topics.refresh} />}
        empty={<PageNote>暂无话题</PageNote>}
      >
        {(topic) => (
          <button className={css.topic} onClick={() => openTopicFeed(topic)}>
            <TopicMark topic={topic} size={36} />
            <span className={css.names}>
              <b>{topic.title}</b>
              <Participants topic={topic} />
            </span>
            <Chevron size={22} />
          </button>
        )}
      </PagedListView>
    </WhitePage>
  )
})
