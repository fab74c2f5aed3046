/*
 * Shows the lives of one group, page by page, under that group's title. The group picks the
 * category to ask the server for and also the kind of card, and the two can differ.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useController } from '../../core/registry.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { TapToRetry } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { BluePage } from '../../ui/page/blue-page.tsx'
import type { FourKContentGroup, FourKHomeCategory } from './four-k-item.ts'
import { FourKListView } from './four-k-list-view.tsx'
import { FourKList } from './four-k-list.ts'

/** Previews are asked for as lives that wait, and replays as lives that have ended. */
const lists: Record<FourKContentGroup, [asks: FourKHomeCategory, zh: string, en: string]> = {
  live: ['live', '正在直播', 'Live now'],
  notStarted: ['notStarted', '未开始', 'Not started'],
  upcoming: ['notStarted', '直播预告', 'Upcoming'],
  replay: ['ended', '直播回放', 'Replays'],
  ended: ['ended', '直播结束', 'Ended'],
}

/** All lives of one group. */
export const FourKLiveListPage = observer(function FourKLiveListPage({
  group,
}: {
  group: FourKContentGroup
}) {
  // replay and ended both ask for 'ended', yet the group handed to the list view gives the first
  // replay cards and the second ended ones.
  const [category, zh, en] = lists[group]
  const list = useController(() => new FourKList(category))
  // Items are tested before the failure, so rows that are there stay on screen whatever failed
  // later. An empty array counts as loaded and shows the empty notice inside the list.
  return (
    <BluePage title={text(zh, en)}>
      {list.items ? (
        <FourKListView list={list} group={group} instead={!list.items.length && <ContentEmpty />} />
      ) : list.failure ? (
        <TapToRetry onRetry={() => list.refresh()} />
      ) : (
        <QvPageLoading />
      )}
    </BluePage>
  )
})
