/*
 * Shows one 4K item in full: a player or a still cover, the title, a line of facts, and below them
 * a reserve button or a note that there is nothing to play. The play address decides between
 * player and cover, the item's status between button and note. One visit object tells whether this
 * is a replay, gives the player its starting position and takes back how far it got. What lies
 * over the picture follows the player's own state.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { BufferingBadge, PlayButton, PlayerButton } from '../../media/controls/player-buttons.tsx'
import type { LiveStreamPlayerState } from '../../media/live/live-stream-player-state.ts'
import { LiveStreamPlayer } from '../../media/live/live-stream-player.tsx'
import { PlaybackFailureOverlay } from '../../media/live/playback-failure-overlay.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { BluePage } from '../../ui/page/blue-page.tsx'
import { LiveCover } from '../cards/live-cover.tsx'
import { watchPlayCount, watchUpcomingTime, watchViewCount } from '../watch-copy.ts'
import { FilmMark } from '../../ui/film-mark.tsx'
import { FourKBell } from './four-k-cards.tsx'
import css from './four-k-detail-page.module.css'
import { formatFourKDuration, type FourKLiveItem } from './four-k-item.ts'
import { FourKReservations } from './four-k-reservations.ts'
import { FourKVisit } from './four-k-visit.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

interface Props {
  item: FourKLiveItem
}

/** One item of the built-in catalogue: it plays, can be reserved, or says that it has nothing to play. */
export const FourKLiveDetailPage = observer(function FourKLiveDetailPage({ item }: Props) {
  const layer = useLayer()
  // The same visit goes down to the player, so the page title, the starting position and the
  // reported progress all follow one isReplay.
  const visit = useController(() => new FourKVisit(item, layer))
  // The note and the player exclude each other, since both hang on playUrl. An upcoming item gets
  // the reserve button whether it has an address or not.
  return (
    <BluePage title={visit.isReplay ? text('直播回放', 'Replay') : text('4K直播', '4K Live')}>
      <div className={css.body}>
        <div className={css.picture}>
          {item.playUrl ? (
            <Player item={item} url={item.playUrl} visit={visit} />
          ) : (
            <>
              <LiveCover address={item.coverUrl} />
              {visit.isReplay && <FilmMark />}
            </>
          )}
        </div>
        <h2 className={css.title}>{item.title}</h2>
        <p className={css.metadata}>
          <TimeLabel>{() => metadataOf(item).filter(Boolean).join(' · ')}</TimeLabel>
        </p>
        {item.status === 'upcoming' ? (
          <ReserveButton item={item} />
        ) : (
          !item.hasPlayableResource && <NoResource isReplay={visit.isReplay} />
        )}
      </div>
    </BluePage>
  )
})

/**
 * The caller filters out empty parts before joining them, so a missing start time, length or
 * source leaves no stray separator: a live item with quality "4K" and no source reads just "4K". A
 * missing view count is taken as 0 and still shown.
 */
function metadataOf({ group, startTime, source, viewCount = 0, duration, quality }: FourKLiveItem) {
  if (group === 'live') return [quality, source]
  if (group === 'ended') return [watchViewCount(viewCount), source]
  if (group === 'replay') return [watchPlayCount(viewCount), duration && formatFourKDuration(duration)]
  // Left are notStarted and upcoming, which read the same.
  return [startTime && watchUpcomingTime(startTime), source]
}

const Player = observer(function Player({ item, url, visit }: Props & { url: string; visit: FourKVisit }) {
  const { isReplay } = visit
  // The player's state object arrives through the ref once the player has mounted. It is kept in
  // React state so that its arrival renders again; until then neither the overlay nor the buttons
  // show.
  const [player, setPlayer] = useState<LiveStreamPlayerState | null>(null)
  // Lives here because full screen reports its mute changes through the descriptor, and the player
  // gets them back through its prop.
  const [muted, setMuted] = useState(false)
  const layer = useLayer()
  // Another page lies on top when the last page's id is greater than this layer's, which relies on
  // later pages having greater ids. Then the player pauses. Without any page the 0 keeps this
  // false.
  const covered = (QvNavigator.pages.at(-1)?.id ?? 0) > layer.id
  // Only a replay reports its position, as a live has no place to go back to. A failure replaces
  // all the buttons, and full screen hides them. The play button needs a status of 'playing' while
  // the engine stands still; it stays away on a covered page, where the pause comes from the page
  // itself.
  return (
    <>
      <LiveStreamPlayer
        ref={setPlayer}
        url={url}
        coverUrl={item.coverUrl}
        isReplay={isReplay}
        paused={covered}
        muted={muted}
        initialPosition={visit.position}
        onPosition={isReplay ? visit.onPosition : undefined}
        fullscreenDescriptor={{
          source: 'liveRoom',
          mode: isReplay ? 'replay' : 'live',
          title: item.title,
          seekable: isReplay,
          qualities: [{ id: item.quality, label: item.quality }],
          selectedQualityId: item.quality,
          onMuteChanged: setMuted,
        }}
      />
      {player?.failure && (
        <PlaybackFailureOverlay
          failure={player.failure}
          coverUrl={item.coverUrl}
          onRetry={() => player.retry()}
        />
      )}
      {player && !player.failure && !player.fullscreen.active && (
        <>
          {player.status !== 'playing' && <BufferingBadge />}
          {/* Paused in full screen, at its end, or not let start by the browser. */}
          {player.status === 'playing' && !player.engine.state.playing && !covered && (
            <PlayButton
              className={css.play}
              playing={false}
              size={28}
              box={52}
              onClick={() => player.playMedia()}
            />
          )}
          <PlayerButton
            className={css.fullscreen}
            icon="fullscreen"
            label={text('全屏播放', 'Play in full screen')}
            size={18}
            box={44}
            onClick={() => player.openFullscreen()}
          />
        </>
      )}
    </>
  )
})

const ReserveButton = observer(function ReserveButton({ item }: Props) {
  // This object is made without the demo option that the list view passes. The real disabled
  // attribute blocks taps while a change is under way, so the handler can stay in place.
  const { reserved, busy, onReserve } = useController(() => new FourKReservations()).of(item)
  return (
    <button className={css.reserve} disabled={busy} onClick={onReserve}>
      {busy ? <ProgressRing /> : <FourKBell filled={reserved} />}
      {reserved ? text('取消预约', 'Cancel reservation') : text('预约', 'Reserve')}
    </button>
  )
})

/**
 * The last sentence follows in either case and names playUrl, the field whose absence brings up
 * this note.
 */
const NoResource = observer(function NoResource({ isReplay }: { isReplay: boolean }) {
  return (
    <p className={css.notice}>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M12 3a9 9 0 1 0 .01 0M12 11v5.5M12 7.6v.1" />
      </svg>
      {isReplay
        ? text('回放资源未配置', 'No replay is set up')
        : text('直播资源未配置', 'No stream is set up')}
      {text(
        '。当前为演示数据，接入接口后由 playUrl 提供真实资源。',
        '. This is sample data; once the service is connected, playUrl provides the real one.',
      )}
    </p>
  )
})
