import { observer } from 'mobx-react-lite'
import { useController } from '../../core/registry.ts'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { PageBackdrop, PulledBackdrop } from '../backdrop/channel-backdrops.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import { ChannelCarousel } from '../column/channel-carousel.tsx'
import { ContentEmpty, HomeContentStatus } from '../../ui/status/content-status.tsx'
import { HomeChannelRefreshBody } from '../feed/refresh-body.tsx'
import { EnglishIndex } from './english-index.ts'
import css from './english-index-page.module.css'
import { EnglishIndexSection } from './english-index-section.tsx'

interface Props {
  channel: HomeChannel
  /** All channels beside which it stands. */
  channels: HomeChannel[]
  onViewAll: (channel: HomeChannel) => void
}

/** The English front page: a carousel, and the newest articles of each other channel. */
export const HomeEnglishIndexPage = observer(function HomeEnglishIndexPage(props: Props) {
  const { channel, channels, onViewAll } = props
  const index = useController(() => new EnglishIndex(channel, channels))
  usePageBecameActive(() => void index.ensureLoaded())

  const { gate, sections, banners } = index
  if (gate !== 'ready') return <HomeContentStatus kind={gate} channelMark onRetry={index.retryFailed} />
  return (
    <HomeChannelRefreshBody
      storageKey={`home_english_index_${channel.catid}`}
      onRefresh={() => index.refresh()}
      headerBackdrop={<PulledBackdrop channel={channel} />}
    >
      <div className={css.head}>
        <PageBackdrop channel={channel} hasCarousel={banners.hasPlace} />
        <ChannelCarousel banners={banners} />
      </div>
      {sections.map((section) => (
        <EnglishIndexSection
          key={section.channel.catid}
          section={section}
          onRetry={index.retryFailed}
          onViewAll={() => onViewAll(section.channel)}
        />
      ))}
      {!sections.length && <ContentEmpty>No channels available.</ContentEmpty>}
    </HomeChannelRefreshBody>
  )
})
