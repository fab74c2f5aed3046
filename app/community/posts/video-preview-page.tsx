import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { currentPage } from '../../core/page-files.ts'
import { useController } from '../../core/registry.ts'
import { GestureSurface } from '../../media/controls/gesture-surface.tsx'
import {
  BufferingBadge,
  FullscreenButton,
  PlayButton,
  PlayerBackButton,
  PlayOrb,
} from '../../media/controls/player-buttons.tsx'
import { PlayerClock } from '../../media/controls/player-clock.tsx'
import { SeekBar } from '../../media/controls/seek-bar.tsx'
import type { AppVideoEngine } from '../../media/engine/video-engine.ts'
import { AppVideoView } from '../../media/engine/video-view.tsx'
import { useFullscreenBack } from '../../media/use-fullscreen-back.ts'
import { VodPlayback } from '../../media/vod/vod-playback.ts'
import { BlackPage } from '../../ui/pictures/black-page.tsx'
import css from './video-preview-page.module.css'

/** Plays one video of the community: a web address, or a file that was just picked. */
export const SnapshotVideoPreviewPage = observer(function SnapshotVideoPreviewPage(props: {
  source: string
}) {
  const player = useController(() => new VodPlayback())
  const isCovered = currentPage().id > useLayer().id
  const failed = useBreakdown(player.engine) || player.phase === 'failed'
  useEffect(() => player.setAway('page', isCovered), [isCovered])
  useEffect(() => void player.open(props.source.trim(), true), [props.source])
  useEffect(() => void (failed && player.fullscreen.exit()), [failed])
  useFullscreenBack(player.fullscreen.active, player.fullscreen.exit)
  return (
    <BlackPage title="视频预览">
      {failed ? (
        <p className={css.failure} role="alert">
          无法播放该视频
        </p>
      ) : (
        <Stage player={player} />
      )}
    </BlackPage>
  )
})

/** Whether the video broke off or has no picture, until it goes on after all. */
function useBreakdown(engine: AppVideoEngine) {
  const [broken, setBroken] = useState(false)
  useEffect(() => {
    const { element, streams, state } = engine
    let brokeAt = -Infinity
    const isWhereItBroke = (position: number) => Math.abs(position - brokeAt) <= 500
    const breakOff = () => {
      // It is loaded again by itself, so only a second failure at the same place is told.
      if (isWhereItBroke(state.position)) setBroken(true)
      brokeAt = state.position
    }
    // Of a film that it can't decode, a browser plays the sound and reports nothing.
    const checkPicture = () => {
      if (element.videoWidth) return
      engine.pause()
      brokeAt = state.position
      setBroken(true)
    }
    element.addEventListener('loadeddata', checkPicture)
    const ends = [
      () => element.removeEventListener('loadeddata', checkPicture),
      // One that breaks off while it is paused loads again at the next play.
      streams.error.add(() => state.interrupted && breakOff()),
      // A damaged film is tried again too, but never gets past the place.
      streams.position.add((position) => isWhereItBroke(position) || setBroken(false)),
    ]
    return () => ends.forEach((end) => end())
  }, [engine])
  return broken
}

const Stage = observer(function Stage({ player }: { player: VodPlayback }) {
  const { engine, fullscreen, controls, togglePlay } = player
  const { playing, buffering, duration, buffered, width = 0, height = 0 } = engine.state
  const box = useRef<HTMLDivElement>(null)
  const loading = buffering || !width
  const toggleFullscreen = () => {
    if (fullscreen.active) fullscreen.exit()
    else fullscreen.enter(box.current!, engine.state)
    controls.show()
  }
  const drag = (position: number) => {
    player.slideTo(position)
    engine.scrub(position)
  }
  return (
    <div className={css.place}>
      <div ref={box} className={css.stage}>
        <AppVideoView engine={engine} />
        <GestureSurface onTap={controls.toggle} onDoubleTap={togglePlay} />
        <div className={css.chrome} data-shown={controls.visible || !playing || loading}>
          {fullscreen.active && <PlayerBackButton className={css.back} box={44} onClick={fullscreen.exit} />}
          {!playing && !loading && <PlayOrb size={56} onClick={togglePlay} />}
          <div className={css.bar}>
            <PlayButton playing={playing} box={44} onClick={togglePlay} />
            <PlayerClock position={player.position} duration={duration} hours="none" fontSize={12} />
            <SeekBar
              className={css.seek}
              position={player.position}
              duration={duration}
              buffered={buffered}
              onDrag={drag}
              onSeek={player.seekTo}
            />
            <FullscreenButton
              active={fullscreen.active}
              box={44}
              disabled={!height || width < height}
              onClick={toggleFullscreen}
            />
          </div>
        </div>
        {loading && <BufferingBadge />}
      </div>
    </div>
  )
})
