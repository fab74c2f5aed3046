/*
 * Lists the topics on a page of their own, with separate views for waiting, failure and an empty
 * answer; each one opened asks the server anew.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import { fieldText } from '../../core/server/fields.ts'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { RetryNote } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import type { TopicsMoreArguments } from './open-topics.ts'
import { HomeTopicListCard, NoTopics } from './topic-card.tsx'
import { HomeTopicList } from './topic-list.ts'

/** All topics, behind the hot page's strip of them. The last list shows until the server has answered. */
export const HomeTopicsMorePage = observer(function HomeTopicsMorePage() {
  const { title } = useArguments<TopicsMoreArguments>()
  // The key keeps this page's progress apart from that of lists under other keys.
  const topics = useController(() => new HomeTopicList('more', { quiet: true, fresh: true }))
  // It calls `refresh` rather than `ensureLoaded`, so a list that already has rows is asked for
  // again too. `void` drops the promise, which an effect must not return.
  useEffect(() => void topics.refresh(), [topics])
  return (
    <Page title={fieldText(title) || text('专题', 'Topics')}>
      <PagedListView
        list={topics}
        waiting={<QvPageLoading />}
        failed={<RetryNote onRetry={topics.refresh} />}
        empty={<NoTopics />}
        insets="0 0 env(safe-area-inset-bottom)"
      >
        {(entry) => <HomeTopicListCard entry={entry} />}
      </PagedListView>
    </Page>
  )
})
