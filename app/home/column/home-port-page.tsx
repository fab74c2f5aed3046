/*
 * Shows a whole column channel: a status until the carousel and the articles are both there, then
 * one scrolling list with the head and child columns as its header. HomePortPage only chooses the
 * identity, while ColumnChannel owns the HomeChannelLive that loads, refreshes and retries. Logos,
 * margins and dividers follow the look found for the channel.
 */
import { observer } from 'mobx-react-lite'
import { useController } from '../../core/registry.ts'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { PulledBackdrop } from '../backdrop/channel-backdrops.tsx'
import type { ChannelPageProps } from '../channel-pages.tsx'
import { HomeContentStatus } from '../../ui/status/content-status.tsx'
import { ChannelArticleList } from './article-list.tsx'
import { ChildColumns, homeChannelChildEntries, openHomeChildColumn } from './child-columns.tsx'
import { ColumnHead } from './column-head.tsx'
import { columnLookOf } from './column-looks.ts'
import { HomeChannelLive } from './home-channel-live.ts'

/** The page of a channel that shows a carousel, its columns and its articles, in the look of its theme. */
export function HomePortPage({ channel }: ChannelPageProps) {
  // HomeChannelLive reads these three once, in its constructor. As the key they force a remount
  // when one changes; otherwise the page would go on asking the old sources.
  const { catid, miSubIdRoute, miSubIdRouteLabel } = channel
  // A channel whose sources have changed begins anew.
  return <ColumnChannel key={[catid, miSubIdRoute, miSubIdRouteLabel].join('|')} channel={channel} />
}

const ColumnChannel = observer(function ColumnChannel({ channel }: ChannelPageProps) {
  const live = useController(() => new HomeChannelLive(channel))
  // Loading waits until the page becomes active. Repeated activations do no harm, since
  // ensureLoaded starts only once.
  usePageBecameActive(() => live.ensureLoaded())

  const { failure, articles, banners } = live
  const look = columnLookOf(channel)
  // Reached only before the first screen has shown. A later refresh that fails keeps the old
  // items, so the reader isn't thrown back to this status.
  if (!live.screenShown) {
    // A failure of 'network' becomes 'networkFailed' and 'data' becomes 'dataFailed'; while a part
    // is still under way there is no failure and the kind is 'loading'.
    const kind = failure ? (`${failure}Failed` as const) : 'loading'
    return <HomeContentStatus kind={kind} channelMark onRetry={() => live.retryFailed()} />
  }
  return (
    <ChannelArticleList
      articles={articles}
      storageKey={`home_channel_${channel.catid}`}
      onRefresh={() => live.refresh()}
      lastDivider={look.lastDivider}
      headerBackdrop={<PulledBackdrop channel={channel} />}
      header={
        <>
          <ColumnHead channel={channel} banners={banners} />
          <ChildColumns
            columns={homeChannelChildEntries(channel)}
            look={look.entry}
            onTap={(column) => openHomeChildColumn(channel, column)}
          />
        </>
      }
    />
  )
})
