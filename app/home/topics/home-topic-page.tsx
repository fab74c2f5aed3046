/*
 * Shows a channel's topics as cards in a list that can be refreshed and paged. The channel id is
 * checked first, and only a good one gets a HomeTopicList. Until that list has items, a status
 * panel takes the place of the whole page; afterwards the refresh body draws header, cards and the
 * empty note from it.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { useController } from '../../core/registry.ts'
import { HomeContentStatus } from '../../ui/status/content-status.tsx'
import { usePaging } from '../../ui/refresh-list/paged-list-view.tsx'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { PageBackdrop, PulledBackdrop } from '../backdrop/channel-backdrops.tsx'
import type { ChannelPageProps } from '../channel-pages.tsx'
import { homeChannelIdOk, homeChannelUsesInListDecor } from '../channels/channel-map.ts'
import { HomeChannelReveal } from '../channels/channel-signals.ts'
import { ColumnHead } from '../column/column-head.tsx'
import { HomeChannelRefreshBody } from '../feed/refresh-body.tsx'
import { HomeTopicListCard, NoTopics } from './topic-card.tsx'
import { HomeTopicList } from './topic-list.ts'

/** The page of the topics channel. */
export function HomeTopicPage({ channel }: ChannelPageProps) {
  if (!homeChannelIdOk(channel.catid)) return <HomeContentStatus kind="dataFailed" />
  // The key remounts the component when the id changes, so no state made for one `catid` is
  // carried over to another.
  return <ChannelTopics key={channel.catid} channel={channel} />
}

const ChannelTopics = observer(function ChannelTopics({ channel }: ChannelPageProps) {
  const { catid } = channel
  const topics = useController(() => new HomeTopicList(catid))
  // While a failure stands, becoming active does not load again by itself; that is left to the
  // panel's retry.
  usePageBecameActive(() => void (topics.failure || topics.ensureLoaded()))
  const paging = usePaging(topics)
  const { items, failure } = topics
  const shown = Boolean(items)
  // An empty array counts as shown, since `Boolean([])` is true: a channel without topics is
  // revealed too, and only missing items hold it.
  useEffect(() => HomeChannelReveal[shown ? 'show' : 'hold'](catid), [catid, shown])

  if (!items) {
    // The kind is put together from the failure's name, so `data` would give `dataFailed`.
    const kind = failure ? (`${failure}Failed` as const) : 'loading'
    return <HomeContentStatus kind={kind} channelMark onRetry={topics.refresh} />
  }
  return (
    <HomeChannelRefreshBody
      {...paging}
      storageKey={`home_channel_${catid}`}
      headerBackdrop={<PulledBackdrop channel={channel} />}
      header={<Head channel={channel} hasCards={items.length > 0} />}
      itemCount={items.length}
      itemBuilder={(i) => <HomeTopicListCard key={items[i]!.id} entry={items[i]!} />}
      trailing={!items.length && !topics.hasMore && <NoTopics />}
    />
  )
})

/** The backdrop ends behind the first card, which has the shape of other channels' carousels. */
function Head({ channel, hasCards }: ChannelPageProps & { hasCards: boolean }) {
  if (homeChannelUsesInListDecor(channel.config)) return <ColumnHead channel={channel} />
  return (
    <div style={{ position: 'relative', isolation: 'isolate' }}>
      <PageBackdrop channel={channel} hasCarousel={hasCards} />
    </div>
  )
}
