import { observer } from 'mobx-react-lite'
import type { LiveProgram } from '../../content/live-program.ts'
import { text } from '../../core/language.ts'
import {
  ReplayWatchProgressRepository,
  type ReplayWatchProgress,
} from '../../media/live/replay-watch-progress.ts'
import { LiveGridContentCard } from '../cards/live-grid-content-card.tsx'
import { FilmMark } from '../../ui/film-mark.tsx'
import { FourKLiveBadge } from '../four-k/four-k-cards.tsx'
import { formatFourKDuration, type FourKLiveItem } from '../four-k/four-k-item.ts'
import { SlowLiveLiveBadge } from '../slow/slow-live-badge.tsx'
import type { SlowLiveTourItem } from '../slow/slow-live-tour-item.ts'
import { watchPeopleWatching, watchPlayCount, watchReadCount, watchStatusLabel } from '../watch-copy.ts'
import css from './recommend-cards.module.css'

interface Props {
  onTap: () => void
}

export const RecommendHotCard = observer(function RecommendHotCard(props: Props & { program: LiveProgram }) {
  const { program, onTap } = props
  const graphic = program.contentType === 'graphic'
  return (
    <LiveGridContentCard
      cover={program.cover}
      title={program.title}
      metricText={
        graphic ? watchReadCount(program.readCount ?? 0) : watchPeopleWatching(program.viewerCount ?? 0)
      }
      topLeftBadge={
        graphic ? <span className={css.status}>{watchStatusLabel(program)}</span> : <FourKLiveBadge />
      }
      onTap={onTap}
    />
  )
})

export const RecommendSlowCard = observer(function RecommendSlowCard(
  props: Props & { channel: SlowLiveTourItem },
) {
  const { channel, onTap } = props
  return (
    <LiveGridContentCard
      cover={channel.coverUrl}
      title={channel.title}
      metricText={watchPeopleWatching(channel.displayViewCount ?? 0)}
      topLeftBadge={channel.liveStatus === 'live' && <SlowLiveLiveBadge />}
      onTap={onTap}
    />
  )
})

export const RecommendReplayCard = observer(function RecommendReplayCard(
  props: Props & { item: FourKLiveItem; progress?: ReplayWatchProgress },
) {
  const { item, onTap } = props
  const { duration } = item
  const progress = duration === undefined ? undefined : props.progress
  const watched = progress && progressLabel(progress)
  return (
    <LiveGridContentCard
      cover={item.coverUrl}
      title={item.title}
      metricText={watchPlayCount(item.viewCount ?? 0)}
      metricIcon={<PlayCircle />}
      centerOverlay={<FilmMark />}
      bottomRight={
        duration !== undefined && <span className={css.pill}>{formatFourKDuration(duration)}</span>
      }
      bottomLeft={watched && <span className={css.pill}>{watched}</span>}
      progress={progress?.completed ? 0 : progress?.fraction}
      onTap={onTap}
    />
  )
})

function progressLabel(progress: ReplayWatchProgress) {
  if (progress.completed) return text('已看完', 'Finished')
  return progress.positionMs < 1 ? undefined : ReplayWatchProgressRepository.formatProgressLabel(progress)
}

const PlayCircle = () => (
  <svg viewBox="0 0 24 24" aria-hidden="true">
    <path d="M12 2a10 10 0 1 0 .01 0M10 8.5v7l5.5-3.5z" />
  </svg>
)
