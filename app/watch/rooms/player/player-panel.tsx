/*
 * Stacks what a room shows in its player area and wires it to the room's playback state. That
 * state flows down as props to the stream player and the controls; clicks, status changes and
 * failures go back as calls on the same RoomPlayback, which makes the observers render again.
 * Poster and player exclude each other, and a failure replaces the controls and the waiting sign
 * with an overlay that offers a retry.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { watchAudienceFigure, type LiveProgram } from '../../../content/live-program.ts'
import { text } from '../../../core/language.ts'
import { QvSize } from '../../../core/screen/size.ts'
import type { FullscreenPlayerDescriptor } from '../../../media/controls/fullscreen-descriptor.ts'
import { FullscreenButton, MuteButton, PlayButton } from '../../../media/controls/player-buttons.tsx'
import { PlayerClock } from '../../../media/controls/player-clock.tsx'
import { SeekBar } from '../../../media/controls/seek-bar.tsx'
import { LiveStreamPlayer } from '../../../media/live/live-stream-player.tsx'
import { PlaybackFailureOverlay } from '../../../media/live/playback-failure-overlay.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import type { LiveRoomController } from '../live-room-controller.ts'
import type { LiveRoomDetail } from '../room-detail.ts'
import { LiveRoomDanmakuLayer } from './danmaku-layer.tsx'
import css from './player-panel.module.css'
import type { RoomPlayback } from './room-playback.ts'
import { StatusPoster } from './status-poster.tsx'

type Props = { room: LiveRoomController; detail: LiveRoomDetail }
type PlaybackProps = { playback: RoomPlayback }

/** The black block of a room: its stream or replay with the controls, or a poster where nothing plays. */
export const LiveRoomPlayerPanel = observer(function LiveRoomPlayerPanel({ room, detail }: Props) {
  const { playback, canPlay } = room
  // The overlay below depends on this alone, not on canPlay.
  const { playbackFailure: failure } = playback
  const { program, stats } = detail
  return (
    <div className={css.panel}>
      <div className={css.stage}>
        {canPlay ? (
          <Player room={room} detail={detail} />
        ) : (
          <StatusPoster program={program} onWaitEnded={() => room.refreshDetailOnWaitEnded()} />
        )}
        {program.playbackKind !== 'endedPoster' && (
          <>
            <div className={css.shade} />
            <ViewerBadge count={stats.watcherCount} />
          </>
        )}
        {canPlay && !failure && (
          <>
            <ControlBar playback={playback} seekable={program.isSeekablePlayback} />
            <Waiting playback={playback} />
          </>
        )}
        {failure && (
          <PlaybackFailureOverlay
            failure={failure}
            coverUrl={program.cover}
            onRetry={() => playback.retryPlayback()}
          />
        )}
      </div>
    </div>
  )
})

const Player = observer(function Player({ room, detail: { program, playUrl } }: Props) {
  const { playback, pageVisible, danmakuOn, chat } = room
  // A hidden page pauses the stream unless it plays in fullscreen. The user's own pause is kept
  // apart from this, so on return the stream goes on only if the user had not paused it.
  const forcePaused = !pageVisible && !playback.fullscreenActive
  // Once this turns false the layer drops its lines, and chat that arrives meanwhile does not fly
  // later.
  const flying = pageVisible && danmakuOn && !playback.fullscreenActive
  return (
    <LiveStreamPlayer
      ref={playback.playerKey}
      session={playback.playerSession}
      url={playUrl}
      coverUrl={program.cover}
      isReplay={program.isSeekablePlayback}
      paused={forcePaused || playback.userPaused}
      muted={!playback.audible}
      keepScreenOn
      danmakuLayer={<LiveRoomDanmakuLayer enabled={flying} feed={chat.danmakuMessageFeed} />}
      fullscreenDescriptor={fullscreenDescriptor(program, playback)}
      onStatusChanged={(status) => playback.onPlaybackStatus(status)}
      onFailure={(failure) => playback.onPlaybackFailure(failure)}
    />
  )
})

/**
 * Describes the programme to the fullscreen player. The two callbacks write into the same
 * RoomPlayback that the page reads, so a change of sound made there still holds after leaving.
 */
function fullscreenDescriptor(program: LiveProgram, playback: RoomPlayback): FullscreenPlayerDescriptor {
  const { title, quality, isSeekablePlayback: seekable } = program
  // The list of qualities has just this one entry, and its id must equal selectedQualityId. A
  // programme without a quality gets the id 'source'.
  const only = { id: quality ?? 'source', label: quality ?? text('原画', 'Original') }
  return {
    source: 'liveRoom',
    mode: seekable ? 'replay' : 'live',
    title,
    seekable,
    qualities: [only],
    selectedQualityId: only.id,
    onMuteChanged: (muted) => playback.setMuted(muted),
    onActiveChanged: (active) => playback.setFullscreenActive(active),
  }
}

/**
 * The panel passes the count of all who have watched, not of those online, and the label of the
 * icon says so to screen readers.
 */
const ViewerBadge = observer(function ViewerBadge({ count }: { count: number }) {
  return (
    <div className={css.viewers}>
      <svg viewBox="0 0 24 24" role="img" aria-label={text('累计观看', 'Views')}>
        <path d="M2 12s3.6-7 10-7 10 7 10 7-3.6 7-10 7S2 12 2 12Z" />
        <circle cx="12" cy="12" r="3" />
      </svg>
      {watchAudienceFigure(count)}
    </div>
  )
})

/**
 * The play button follows playback.paused, not userPaused, so it also offers play when a replay
 * has ended or the browser refused to start. togglePlay reverses that same value, which keeps the
 * picture and the effect of a click together. The seek bar appears only for seekable programmes.
 */
const ControlBar = observer(function ControlBar({
  playback,
  seekable,
}: PlaybackProps & { seekable: boolean }) {
  const [box, size] = [QvSize.px(36), QvSize.px(20)]
  return (
    <div className={css.controls}>
      <PlayButton
        playing={!playback.paused}
        box={box}
        size={QvSize.px(24)}
        onClick={() => playback.togglePlay()}
      />
      {seekable && <Progress playback={playback} />}
      <MuteButton
        className={css.mute}
        muted={!playback.audible}
        box={box}
        size={size}
        onClick={() => playback.toggleMute()}
      />
      <FullscreenButton box={box} size={size} onClick={() => playback.enterFullscreen()} />
    </div>
  )
})

const Progress = observer(function Progress({ playback }: PlaybackProps) {
  // Read here and not in ControlBar, so that the buttons need not render again as the position
  // moves.
  const { position, duration } = playback.playerSession.engine.state
  // Undefined means that nobody is dragging. While a drag goes on, the clock shows the target and
  // the stream stays where it is; a target of 0 counts too, thanks to the ?? below.
  const [seekPreview, setSeekPreview] = useState<number>()
  const seek = (target: number) => {
    playback.seekTo(target)
    // Hands the clock back to the engine's position.
    setSeekPreview(undefined)
  }
  return (
    <>
      <SeekBar
        className={css.seek}
        position={position}
        duration={duration}
        onDrag={setSeekPreview}
        onSeek={seek}
      />
      <PlayerClock position={seekPreview ?? position} duration={duration} fontSize={QvSize.px(11)} />
    </>
  )
})

const Waiting = observer(function Waiting({ playback: { playbackStatus, reconnecting } }: PlaybackProps) {
  // Other statuses show no sign. After a retry, reconnecting stays true until the status is
  // 'playing' or 'failed', so a spell of 'buffering' in between still reads as reconnecting.
  if (playbackStatus !== 'loading' && playbackStatus !== 'buffering') return null
  const plain = playbackStatus === 'buffering' ? text('缓冲中…', 'Buffering…') : text('加载中…', 'Loading…')
  return (
    <div className={css.waiting} role="status">
      <ProgressRing size={26} />
      {reconnecting ? text('正在重新连接…', 'Reconnecting…') : plain}
    </div>
  )
})
