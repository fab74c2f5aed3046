import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { editionText } from '../../core/home-edition.ts'
import { useController } from '../../core/registry.ts'
import { PlayerIcon } from '../../media/controls/player-icon.tsx'
import { HomeContentStatus } from '../../ui/status/content-status.tsx'
import { usePaging } from '../../ui/refresh-list/paged-list-view.tsx'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { PulledBackdrop } from '../backdrop/channel-backdrops.tsx'
import type { ChannelPageProps } from '../channel-pages.tsx'
import { homeChannelConfigText, homeChannelUsesInListDecor } from '../channels/channel-map.ts'
import { ColumnHead } from '../column/column-head.tsx'
import { HomeChannelRefreshBody } from '../feed/refresh-body.tsx'
import { Waterfall } from '../waterfall/waterfall.tsx'
import type { HomeVideoClip } from './home-video-clip.ts'
import { useListPreview } from './list-preview.ts'
import { VideoChannel } from './video-channel.ts'
import { HomeVideoDurations } from './video-durations.ts'
import css from './video-page.module.css'

/** The page of a channel of short videos: two columns of cards, each of which opens the watch page. */
export const HomeVideoPage = observer(function HomeVideoPage({ channel }: ChannelPageProps) {
  const videos = useController(() => new VideoChannel(channel.catid))
  usePageBecameActive(() => void videos.ensureLoaded())

  if (videos.items) return <VideoList channel={channel} videos={videos} clips={videos.items} />
  const kind = videos.failure ? (`${videos.failure}Failed` as const) : 'loading'
  return <HomeContentStatus kind={kind} channelMark onRetry={() => void videos.ensureLoaded()} />
})

interface ListProps extends ChannelPageProps {
  videos: VideoChannel
  clips: HomeVideoClip[]
}

const VideoList = observer(function VideoList({ channel, videos, clips }: ListProps) {
  const scroller = useRef<HTMLDivElement>(null)
  const paging = usePaging(videos)
  useListPreview(scroller, clips)
  // The page that every card leads to is then there at the tap.
  useEffect(() => void import('./watch/watch-page.tsx').catch(() => {}), [])
  const hasHead = homeChannelUsesInListDecor(channel.config)
  const hasCover = hasHead && homeChannelConfigText(channel.config, 'cover')
  return (
    <div className={hasCover ? css.page : css.plain}>
      <HomeChannelRefreshBody
        {...paging}
        scroller={scroller}
        storageKey={`home_channel_${channel.catid}`}
        headerBackdrop={hasHead && <PulledBackdrop channel={channel} />}
      >
        {hasHead && <ColumnHead channel={channel} />}
        {clips.length || videos.hasMore ? (
          <Waterfall items={clips} renewal={videos.renewals} onOpen={videos.open} badge={durationBadge} />
        ) : (
          <p className={css.empty}>{editionText('暂无视频', 'No videos yet')}</p>
        )}
      </HomeChannelRefreshBody>
    </div>
  )
})

function durationBadge(clip: HomeVideoClip) {
  const label = HomeVideoDurations.labelFor(clip.id) ?? clip.durationText
  return (
    label && (
      <span className={css.duration}>
        <PlayerIcon name="play" size={12} />
        {label}
      </span>
    )
  )
}
